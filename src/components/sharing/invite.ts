import { buildBranchIoLink } from '../../api/links.ts';
import { shareText } from '../../messages/share';
import { showFailure } from '../../messages/showFailure.ts';
import { MainContext } from '../../state/main.ts';

/** Sends a link that says who invites, which is how the stars for it find their way. */
export async function invite(words: string, title?: string): Promise<void> {
  const { netState } = MainContext.get();
  const link = await buildBranchIoLink();
  if (!link) return showFailure(netState === false ? 'offline' : 'server');
  return shareText(`${words} ${link}`, title);
}
