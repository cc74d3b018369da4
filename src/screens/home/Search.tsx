import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useFound, type Found } from '../../api/search.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { SearchRow } from '../../components/header/SearchRow.tsx';
import { SmallStoryCard } from '../../components/journals/SmallStoryCard.tsx';
import { PagedList } from '../../components/lists/PagedList.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import { scrollingHidesKeyboard } from '../../device/keyboard';
import { useStrings } from '../../i18n/index.ts';
import { goTo, useParams } from '../../navigation/navigation.ts';
import { useStyle } from '../../theme/index.ts';
import { JournalRow } from '../../theme/sheets/JournalRow.ts';

/** People and journals by name. */
export default function Search() {
  const texts = useStrings();
  const navigation = useNavigation();
  // A reload finds what was looked for.
  const { text: before = '' } = useParams('Search');
  const [text, setText] = useState(before);
  const search = (typed: string) => {
    setText(typed);
    navigation.setParams({ text: typed });
  };
  return (
    <Screen header={<SearchRow before={before} onSearch={search} />}>
      <PagedList
        // What another text finds begins at the top.
        key={text}
        list={useFound(text)}
        renderItem={(found) => <Row found={found} />}
        empty={{ picture: 'no_profiles', message: text ? texts.nothingFound : texts.searchHere }}
        contentStyle={{ paddingBottom: 100 }}
        more={{ keyboardDismissMode: scrollingHidesKeyboard }}
      />
    </Screen>
  );
}

function Row({ found: { person, journal, blocked } }: { found: Found }) {
  if (person) return <UserCard narevoUser={person} blocked={blocked} />;
  if (!journal) return null;
  const { id, signedImage } = journal;
  const localImage = signedImage?.mediumImage ?? signedImage?.smallImage ?? null;
  return (
    <SmallStoryCard
      journal={journal}
      onPress={() => goTo('NewStoryDetailsContainer', { storyId: id, localImage, navPage: 'Search' })}
    />
  );
}

function UserCard({
  narevoUser,
  blocked,
}: {
  narevoUser: NonNullable<Found['person']>;
  blocked?: boolean | undefined;
}) {
  const texts = useStrings();
  const styles = useStyle(JournalRow);
  const { id, fullName, profilePic } = narevoUser;
  return (
    <View style={styles.row}>
      <Touch role="link" onPress={() => goTo('ProfileView', { userId: id })} style={styles.link}>
        <View aria-hidden style={styles.face}>
          <AvatarComponent size={60} name={fullName} signed={profilePic} fontSize={20} />
        </View>
        <Text numberOfLines={1} style={[styles.name, { flexShrink: 1 }]}>
          {fullName}
        </Text>
        {blocked && <Text style={[styles.owner, { marginStart: 'auto' }]}>{texts.unblock}</Text>}
      </Touch>
    </View>
  );
}
