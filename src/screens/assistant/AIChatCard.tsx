import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

import { AvatarComponent } from '../../components/avatar/AvatarComponent.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { TextButton } from '../../components/header/TextButton.tsx';
import { Skeleton } from '../../components/loaders/Skeleton.tsx';
import { useStrings } from '../../i18n/index.ts';
import { useMain } from '../../state/main.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { AIImageCard } from './AIImageCard.tsx';
import { Assisted } from './assistedStyles.ts';
import { linesOf, type AssistedJournal, type Option } from './reply.ts';
import type { Conversation, Entry } from './useConversation.ts';

/** What the assistant says, beside its face. */
export function AssistantSays({ children }: { children: ReactNode }) {
  const styles = useStyle(Assisted);
  const { journlAssistant } = useStrings();
  return (
    <View style={styles.message}>
      <Image source={IMAGES.ai_assistant} accessibilityLabel="" style={styles.face} />
      <View style={styles.said}>
        <Text style={styles.name}>{journlAssistant}</Text>
        {children}
      </View>
    </View>
  );
}

interface Props {
  entry: Entry;
  talk: Conversation;
  journalCreated: boolean;
}

/** One message, with what can be chosen in it. */
export function AIChatCard({ entry, talk, journalCreated }: Props) {
  const styles = useStyle(Assisted);
  const texts = useStrings();
  const me = useMain(({ awsUser }) => awsUser);
  const { id, role, text, options = [], covers, ownCover, state } = entry;
  const name = me?.fullName ?? '';
  if (role === 'user')
    return (
      <View style={[styles.message, styles.own]}>
        <AvatarComponent name={name} signed={me?.profilePic} size={styles.face.width} />
        <View style={styles.said}>
          <Text style={styles.name}>{name}</Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      </View>
    );
  return (
    <AssistantSays>
      {linesOf(text, name).map((line, at) => (
        <Text key={at} style={styles.text}>
          {line}
        </Text>
      ))}
      {state === 'waiting' && (
        <View role="status" aria-label={texts.loading} style={{ width: '100%', gap: 8 }}>
          <Skeleton style={styles.ghost} />
          <Skeleton style={styles.shortGhost} />
        </View>
      )}
      {state === 'failed' && (
        <View role="alert" style={styles.options}>
          <Text style={styles.text}>{texts.somethingWrong}</Text>
          <TextButton title={texts.tryAgain} onPress={() => talk.again(id)} />
        </View>
      )}
      {options.length > 0 && (
        <AIOptionCard options={options} journal={talk.journal} onChoose={talk.choose} disabled={journalCreated} />
      )}
      {covers && (
        <AIImageCard
          covers={[...covers, ...(ownCover ? [ownCover] : [])]}
          chosen={talk.journal.cover}
          onChoose={talk.cover}
          onAdd={(cover) => talk.addCover(id, cover)}
          disabled={journalCreated}
        />
      )}
    </AssistantSays>
  );
}

interface OptionProps {
  options: readonly Option[];
  journal: AssistedJournal;
  onChoose: (option: Option) => void;
  disabled: boolean;
}

/** Texts of which one can become the journal's. */
function AIOptionCard({ options, journal, onChoose, disabled }: OptionProps) {
  const styles = useStyle(Assisted);
  return (
    <View role="radiogroup" style={styles.options}>
      {options.map((option) => {
        const { key, value } = option;
        const chosen = journal[key] === value;
        return (
          <Touch
            key={value}
            role="radio"
            aria-checked={chosen}
            disabled={disabled}
            onPress={() => onChoose(option)}
            style={[styles.option, key === 'description' && styles.long, chosen && styles.chosen]}
          >
            <Text style={[styles.optionText, chosen && styles.chosenText]}>{value}</Text>
          </Touch>
        );
      })}
    </View>
  );
}
