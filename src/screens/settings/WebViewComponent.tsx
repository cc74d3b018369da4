/*
 * Shows a web address or an HTML text under a title, after adding the theme and the mobile mark to
 * the address where they apply. Opened from 'insufficientModal', it also listens to the page,
 * whose messages open the invitation sheet or lead to EBookSelectionListView. The route component
 * at the end passes in the webData of its parameters.
 */
import { useRef } from 'react';

import { Screen } from '../../components/screen/Screen.tsx';
import { InviteEarn } from '../../components/sharing/InviteEarn.tsx';
import type { SheetHandle } from '../../components/sheets/Sheet.tsx';
import { isHeard } from '../../components/text/pageMessage.ts';
import { WebPage } from '../../components/text/WebPage';
import { serverUrl } from '../../device/config.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import type { WebData } from '../../navigation/routes.ts';
import { useTheme } from '../../theme/index.ts';

/** A page of the web, or a document of the app, under a title. Our own pages are told which theme they appear in. */
export function PageView({ title, url, html, fromMobile, from, storyObject }: WebData) {
  const { darkMode } = useTheme();
  const invite = useRef<SheetHandle>(null);
  // The slash matters: without it another host whose name merely begins like the server's would
  // count as our own.
  const own = url?.startsWith(`${serverUrl()}/`);
  // Both additions start with "&", so the url must already have a query: "page?a=1" becomes
  // "page?a=1&theme=dark". Without a url this stays undefined and html is what remains to show.
  const address = url && `${url}${own && darkMode ? '&theme=dark' : ''}${fromMobile ? '&fromMobile=true' : ''}`;
  // Whatever isHeard turns down is dropped. After that, any message other than 'invite' leads to
  // the selection list.
  const act = (message: string, speaker: string) => {
    if (!isHeard(speaker, url, serverUrl())) return;
    if (message === 'invite') invite.current?.show();
    else goTo('EBookSelectionListView', { storyObject });
  };
  return (
    <Screen title={title}>
      <WebPage title={title} url={address} html={html} {...(from === 'insufficientModal' && { onMessage: act })} />
      <InviteEarn bottomSheet={invite} />
    </Screen>
  );
}

export default function WebViewComponent() {
  return <PageView {...useParams('WebViewComponent').webData} />;
}
