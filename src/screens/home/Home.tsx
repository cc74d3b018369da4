import { useRoute } from '@react-navigation/native';
import globe from 'lucide-static/dist/esm/icons/globe.mjs';
import layoutTemplate from 'lucide-static/dist/esm/icons/layout-template.mjs';
import notebook from 'lucide-static/dist/esm/icons/notebook.mjs';
import userRoundGroup from 'lucide-static/dist/esm/icons/user-round-group.mjs';
import usersRound from 'lucide-static/dist/esm/icons/users-round.mjs';
import { lazy, Suspense, useState } from 'react';

import { nameOfTeam, useCurrentTeam } from '../../api/teams.ts';
import { HomeRow } from '../../components/header/HomeRow.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { TopTabs, type TopTab } from '../../components/tabs/TopTabs.tsx';
import { lazyImport } from '../../device/lazyImport.ts';
import { recall, remember } from '../../device/tabMemory';
import { useStrings } from '../../i18n/index.ts';
import { firstShown, partOf, screens } from '../../navigation/screens.tsx';
import { useMain } from '../../state/main.ts';
import { HomeTab, type HomeTabId } from './homeTab.ts';
import MyStories from './MyStories.tsx';

const Shared = partOf(() => import('./Shared.tsx'));

/** What a visit begins with besides the journals, and what can wait for them. */
const Visit = lazy(() => firstShown.then(() => lazyImport(() => import('./Visit.tsx'))));

/** The pages of the home screen for this person. Children have their own journals and those of their team. */
function useTabs(): TopTab<HomeTabId>[] {
  const texts = useStrings();
  const kind = useMain(({ awsUser }) => awsUser?.acccountType);
  const { team } = useCurrentTeam();
  const journals = { id: 'journals', title: texts.Journals, glyph: notebook, screen: MyStories } as const;
  const teams = { id: 'teams', title: texts.Teams, glyph: userRoundGroup, screen: screens.TeamsContainer } as const;
  if (kind === 'child') {
    return [
      { ...journals, title: texts.myjournals },
      { ...teams, title: (team && nameOfTeam(team)) ?? texts.teamOpt4 },
    ];
  }
  return [
    journals,
    { id: 'templates', title: texts.templates, glyph: layoutTemplate, screen: screens.TemplatesPage },
    { id: 'public', title: texts.alljournals, glyph: globe, screen: screens.Story },
    ...(kind === 'parent' || team ? [teams] : []),
    { id: 'shared', title: texts.shared, glyph: usersRound, screen: Shared },
  ];
}

/** Where somebody who is signed in begins. */
export default function Home() {
  const tabs = useTabs();
  const given = useRoute().params as { tab?: HomeTabId } | undefined;
  // A reload shows the page on which somebody was.
  const [wanted, setWanted] = useState(() => ({
    given,
    id: given?.tab ?? recall<{ id: HomeTabId }>('home')?.id ?? 'journals',
  }));
  // A message about a team leads to its tab, also when the page is open already.
  if (given !== wanted.given) setWanted({ given, id: given?.tab ?? wanted.id });
  const choose = (id: HomeTabId) => {
    remember('home', { id });
    setWanted({ given, id });
  };
  const chosen = tabs.find(({ id }) => id === wanted.id)?.id ?? 'journals';
  return (
    <Screen header={<HomeRow />}>
      <HomeTab value={choose}>
        <TopTabs tabs={tabs} chosen={chosen} onChoose={choose} />
        <Suspense fallback={null}>
          <Visit />
        </Suspense>
      </HomeTab>
    </Screen>
  );
}
