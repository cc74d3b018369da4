import { refusalOf, send } from '../cloud/request.ts';
import { serverUrl } from '../device/config.ts';
import type { PermissionEnum } from '../graphql/enums.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';

/** What the server keeps with a link, and tells whoever opens it. */
export interface OpenedLink {
  /** Who made it. */
  user_id: string;
  user_name: string | null;
  link: string;
  type?: 'storybook' | 'ebook';
  /** The journal, or an e-book whose name begins with that of its journal. */
  storyId?: string;
  /** What its holder may do with the journal. */
  permission?: PermissionEnum;
  /** Its name and cover, for visitors whom the link lets in. */
  journal?: { name: string; cover: string | null };
  teamId?: string;
  /** While this team waits for an answer. */
  teamName?: string;
  emailOrPhone?: string;
  /** Whether the person is in this team now. */
  joined?: boolean;
}

/** Asks the server for something beside the records. */
export async function post<Data>(path: string, body: object = {}): Promise<ApiResult<Data>> {
  try {
    const headers = { 'content-type': 'application/json' };
    const response = await send(path, { method: 'POST', headers, body: JSON.stringify(body) });
    if (!response.ok) return _formatData(false, await refusalOf(response));
    return _formatData(true, (await response.json()) as Data);
  } catch (error) {
    return _formatData(false, error);
  }
}

/** Tells where a link leads. To somebody who is signed in it also gives what it grants. */
export const followLink = (code: string): Promise<ApiResult<OpenedLink>> =>
  post(`/v1/links/${encodeURIComponent(code)}`);

async function build(target?: object): Promise<string | undefined> {
  const made = await post<{ link: string }>('/v1/links', target);
  return made.success ? made.data.link : undefined;
}

/** A link by which somebody new comes to the app; it names the person who is signed in. */
export const buildBranchIoLink = (): Promise<string | undefined> => build();

type LinkKind = 'storybook' | 'ebook';

/** A link to a journal or an e-book, for people who may read it already. */
export const buildBranchIoStoryShareLink = (
  storyId: string,
  type: LinkKind = 'storybook',
): Promise<string | undefined> => build({ type, storyId });

/**
 * A link that also lets people in. The server keeps the record that says so, and gives the same link again for the same
 * permission, so nothing has to be looked up or stored here.
 */
export const buildBranchIoStoryShareLinkWithPerm = (
  storyId: string,
  permission: PermissionEnum,
  type: LinkKind = 'storybook',
): Promise<string | undefined> => build({ type, storyId, permission });

/** The journal's own page. */
export const buildDynamicLink = (storyId: string): string => `${serverUrl()}/journals/${encodeURIComponent(storyId)}`;
