import { useEffect, useState } from 'react';

import { ENV_CONFIG } from '../device/config.ts';
import { _formatData, type ApiResult } from '../lib/records.ts';
import { kept } from '../state/kept.ts';
import { useMain } from '../state/main.ts';
import { post } from './links.ts';
import { apiCall, type PublicJournal, type PublicTemplate } from './public.ts';

/** The templates as they were when they last came. */
export const keptTemplates = async (): Promise<readonly PublicTemplate[]> =>
  (await kept.templates.get<readonly PublicTemplate[]>()) ?? [];

export async function fetchTemplates(): Promise<ApiResult<PublicTemplate[]>> {
  const reply = await apiCall<PublicTemplate[]>('storybooks', { type: 'templates' });
  if (reply.success && reply.data.length) await kept.templates.set(reply.data);
  return reply;
}

/** A journal that everybody may see, without its moments. */
export async function readPublic(id: string): Promise<ApiResult<PublicTemplate>> {
  const template = (await keptTemplates()).find((known) => known.id === id);
  if (template) return _formatData(true, template);
  const reply = await apiCall<PublicJournal>('storybooks', { type: 'storybook-public', sid: id });
  if (!reply.success) return reply;
  // Whoever has seen one template begins among all of them the next time.
  if (reply.data.astate === 'public-template') await fetchTemplates();
  return _formatData(true, { ...reply.data, narevoMoments: null });
}

/** What the journal screen takes to show a template to somebody who isn't signed in. */
export const asGuest = (template: PublicTemplate) => ({
  storyObject: { ...template, signedImage: { mediumImage: template.publicUrl }, isGuestUser: true },
  localImage: template.publicUrl,
  navPage: 'LandingPage',
  guestTemplate: true,
});

/** A template with its moments, as visitors may read it. It is read again whenever there is a network. */
export function useTemplate(sid: string) {
  const online = useMain(({ netState }) => netState !== false);
  const [tries, setTries] = useState(0);
  const [read, setRead] = useState<{ tries: number; journal?: PublicJournal }>();
  useEffect(() => {
    let current = true;
    void apiCall<PublicJournal>('storybooks', { type: 'storybook-public', sid }).then((reply) => {
      if (current) setRead((before) => ({ ...before, tries, ...(reply.success && { journal: reply.data }) }));
    });
    return () => void (current = false);
  }, [sid, tries, online]);
  const loading = read?.tries !== tries;
  return { journal: read?.journal, loading, failed: !loading && !read.journal, again: () => setTries(tries + 1) };
}

/** What somebody wants to be different in their copy of a template. */
export interface CopyChanges {
  /** The new journal's id: with it, a copy that is asked for twice is made once. */
  id?: string;
  name?: string;
  description?: string;
  /** A cover of their own, by the name under which it is stored. */
  filename?: string;
  coverStyle?: string;
  /** The ids of other categories. */
  categories?: readonly string[];
  commenting?: boolean;
}

/** Has the server make the person's own journal of a template, which only they see. */
export const copyTemplate = (
  story: string,
  user: string,
  storyUpdatedData: CopyChanges,
): Promise<ApiResult<{ story: { id: string } }>> =>
  post(ENV_CONFIG.COPY_TEMPLATE_URL, { story, user, storyUpdatedData });
