import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import { useBlock, useHidden } from '../../api/blocks.ts';
import { useCircleKnown } from '../../api/figures.ts';
import { useFollows } from '../../api/follows.ts';
import { useFigures, useJournalsOf, usePerson } from '../../api/people.ts';
import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Plate } from '../../components/background/Plate.tsx';
import { IconButton } from '../../components/buttons/IconButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { HomeScreen } from '../../components/journals/HomeScreen.tsx';
import { offerToBlock } from '../../components/people/offerToBlock.ts';
import { Statistics } from '../../components/people/Statistics.tsx';
import { Screen } from '../../components/screen/Screen.tsx';
import type { Picture } from '../../device/picture.ts';
import { useStrings } from '../../i18n/index.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { fromHere, goTo, useParams } from '../../navigation/navigation.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { Social } from '../../theme/sheets/Social.ts';

/** Somebody as others see them: who they are, and their journals that one may read. */
export default function ProfileView() {
  const { userId, narevoUser } = useParams('ProfileView');
  const id = userId ?? narevoUser?.id ?? '';
  const texts = useStrings();
  const { text } = useTheme();
  const myself = useMain(({ awsUser }) => awsUser?.id) === id;
  const follows = useFollows();
  const block = useBlock(id);
  const strangers = useHidden()(id);
  const journals = useJournalsOf(id);
  const person = usePerson(id);

  const menu = async () => {
    if (!(await offerToBlock(person?.fullName ?? texts.namelessUser, texts.blockTitle))) return;
    if (follows.has(id)) void follows.toggle(id);
    const lead = fromHere();
    const answer = await block.toggle();
    if (answer.success) lead(() => goTo('DashBoard'));
    else showFailure(answer.error);
  };

  return (
    <Screen
      end={
        !myself &&
        !block.blocked && (
          <IconButton icon={IMAGES.chat_more_dark} tintColor={text} label={texts.moreOptions} onPress={menu} />
        )
      }
    >
      <HomeScreen
        list={strangers ? { ...journals, items: [] } : journals}
        shelf={myself ? 'own' : 'shared'}
        empty={{
          picture: 'create_story_ios',
          message: block.blocked ? texts.blockedMsg : texts.thirdPersonNoPublicJournals,
        }}
        header={
          <Plate>
            <Card id={id} person={person} />
          </Plate>
        }
      />
    </Screen>
  );
}

function Card({ id, person }: { id: string; person: ReturnType<typeof usePerson> }) {
  const texts = useStrings();
  const styles = useStyle(Social);
  const { text } = useTheme();
  const me = useMain(({ awsUser }) => awsUser);
  const myself = me?.id === id;
  const follows = useFollows();
  const { blocked, toggle } = useBlock(id);
  const strangers = useHidden()(id);
  // The server counts a follower, and counts for somebody who is no longer blocked, once it has answered.
  const [answers, setAnswers] = useState(0);
  const counted = () => setAnswers((before) => before + 1);
  const follow = () => follows.toggle(id).then(counted);
  const unblock = () => toggle().then(counted);
  const known = useCircleKnown();
  const following = follows.has(id);
  const figures = useFigures(id, `${answers} ${strangers}`);
  const button = (icon: Picture, title: string, onPress: () => unknown) => (
    <Touch onPress={onPress} style={styles.button}>
      <Image source={icon} tintColor={text} accessibilityLabel="" style={styles.icon} />
      <Text style={styles.buttonText}>{title}</Text>
    </Touch>
  );
  return (
    <View style={styles.person}>
      <AvatarComponent name={person?.fullName} signed={person?.profilePic} size={120} fontSize={40} />
      <Text role="heading" aria-level={1} style={styles.name}>
        {/* The name has its line before it comes. */}
        {person?.fullName ?? '\u00a0'}
      </Text>
      {!strangers && (
        <Statistics
          figures={[
            { count: figures?.stories, caption: figures?.stories === 1 ? texts.journal : texts.stories },
            { count: figures?.followers, caption: figures?.followers === 1 ? texts.follower : texts.followers },
            { count: figures?.following, caption: texts.following },
          ]}
        />
      )}
      {!myself && (blocked || !strangers) && (
        <View style={styles.buttons}>
          {blocked ? (
            button(IMAGES.follow_new, texts.unblock, unblock)
          ) : (
            <>
              {person?.username !== 'non-congnito-user' &&
                ![person, me].some((one) => one?.acccountType === 'child') &&
                button(IMAGES.chat_new, texts.chat, () =>
                  goTo('ChatMsgsWrapper', { user: id, narevoUser: { id, fullName: person?.fullName ?? null } }),
                )}
              {(following || person?.may?.follow) &&
                (known ? (
                  button(
                    following ? IMAGES.following_new : IMAGES.follow_new,
                    following ? texts.unFollow : texts.followButton,
                    follow,
                  )
                ) : (
                  // The other button stays where it is when this one comes.
                  <View style={styles.noButton} />
                ))}
            </>
          )}
        </View>
      )}
      <View style={styles.divider} />
    </View>
  );
}
