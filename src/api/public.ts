import type { NarevoStorybook } from '../../schema/types.ts';
import { refusalOf, send } from '../cloud/request.ts';
import { ENV_CONFIG } from '../device/config.ts';
import type { Moment } from '../graphql/records.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import type { AppConfigReply } from '../state/config.ts';

/** A journal to start from, as everybody may see it. */
export type PublicTemplate = NarevoStorybook & {
  id: string;
  name: string;
  /** The address of its cover. */
  publicUrl: string | null;
};

/** With its moments, as far as a card shows them. */
export type PublicJournal = Omit<PublicTemplate, 'narevoMoments'> & { narevoMoments: { items: Moment[] } };

export async function read<Data>(address: string): Promise<ApiResult<Data>> {
  try {
    const response = await send(address);
    if (response.ok) return _formatData(true, (await response.json()) as Data);
    return _formatData(false, await refusalOf(response));
  } catch (error) {
    return _formatData(false, error);
  }
}

/** What visitors may see, too. */
export const apiCall = <Data>(path: string, parameters: Record<string, string>): Promise<ApiResult<Data>> =>
  read(`${ENV_CONFIG.PUBLIC_API}/${path}?${new URLSearchParams(parameters).toString()}`);

export const getAppConfig = (): Promise<ApiResult<AppConfigReply>> => read(ENV_CONFIG.CONFIG_URL);
