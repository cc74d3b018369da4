/*
 * Asks for the kind of a new team, whether it has sub-groups and, if not, who sees whom in it. The
 * answers are kept in local state until the button hands them to onConfirm as one TeamKind. Before
 * that, the owner has to tick the promise of the chosen kind and answer a question that belongs to
 * it. The sheet leaves by itself only once the team is made.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Text, View } from 'react-native';

import MainButton from '../../components/buttons/MainButton.tsx';
import { Touch } from '../../components/buttons/Touch.tsx';
import { PaperSwitch } from '../../components/forms/Switches.tsx';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { alert } from '../../messages/questions.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { useStyle } from '../../theme/index.ts';
import { TeamsSettingsStyle } from './teamStyles.ts';
import { useLeavingSheet } from './useLeavingSheet.ts';
import { TeamVisibility } from './VisibilitySheet.tsx';

/** What a new team is like. */
export interface TeamKind {
  /** Whom it is for: it stays so. */
  acccountType: string;
  enabledSubGroups: boolean;
  /**
   * Null for a team with sub-groups; otherwise the value picked in TeamVisibility.
   */
  teamMemberVisibility: string | null;
}

interface Kind {
  /**
   * Handed on unchanged as acccountType, and also the key of the tile.
   */
  value: string;
  /** What its owner is asked before there is one. */
  question: TextKey;
  title: TextKey;
  note: TextKey;
  /** What its owner has to confirm. */
  promise: TextKey;
  icon: ImageName;
}

/**
 * The chosen kind is recognised by comparing objects, so the entries must stay the same from
 * render to render; being outside the component keeps them so.
 */
const kinds: readonly Kind[] = [
  {
    value: 'children',
    question: 'enableChildrenTeam',
    title: 'forChildrenTitle',
    note: 'forChildrendes',
    promise: 'confirmChildTeam',
    icon: 'cult_child',
  },
  {
    value: 'adults',
    question: 'enableAdultsTeam',
    title: 'forAdultTitle',
    note: 'forAdultsdes',
    promise: 'confirmAdultTeam',
    icon: 'cult_adult',
  },
];

interface Props {
  /** Makes the team, and tells whether it is there. */
  onConfirm: (kind: TeamKind) => Promise<boolean>;
  onClose: () => void;
}

/** Asks what a new team is to be like. */
export function CultSelection({ onConfirm, onClose }: Props) {
  const texts = useStrings();
  const styles = useStyle(TeamsSettingsStyle);
  const { leave, sheet } = useLeavingSheet(onClose);
  const [kind, setKind] = useState<Kind>();
  const [confirmed, setConfirmed] = useState(false);
  // On at first, so the choice of visibility is hidden until it is switched off.
  const [divided, setDivided] = useState(true);
  const [visibility, setVisibility] = useState<string | null>(null);
  const [saving, setSaving] = useState(false);
  // Each kind has an age of its own to confirm.
  const choose = (next: Kind | undefined) => {
    setKind(next);
    // Here kind is still the one from before, as a state change shows only in the next render.
    // Tapping the chosen tile again therefore keeps the tick, while going from children to adults
    // clears it.
    if (next !== kind) setConfirmed(false);
  };

  const confirm = async () => {
    // Narrows the type for the lines below; the button stays disabled without a kind, because
    // confirmed can only be ticked once one is chosen.
    if (!kind) return;
    const sure = await alert<boolean>({
      title: texts[kind.question],
      cancelable: true,
      buttons: [
        { text: texts.cancel, style: 'cancel', value: false },
        { text: texts.confirm, value: true },
      ],
    });
    // An explicit cancel takes back the kind, and with it the tick. Any other answer short of true
    // only stops at the next line and leaves the form as it was.
    if (sure === false) choose(undefined);
    if (!sure) return;
    setSaving(true);
    // With sub-groups on, the visibility goes out as null. With them off it is the chosen value,
    // which the button waits for before it can be pressed.
    const made = await onConfirm({
      acccountType: kind.value,
      enabledSubGroups: divided,
      teamMemberVisibility: divided ? null : visibility,
    });
    setSaving(false);
    // If the team wasn't made, the sheet stays open with its answers, so that the owner can try
    // again.
    if (made) leave();
  };

  return (
    <Sheet scrolls {...sheet} label={texts.selectTeamType} onDismiss={leave}>
      <SheetTop title={texts.selectTeamType} onClose={leave} />
      <View style={styles.sheet}>
        <View role="radiogroup" aria-label={texts.selectTeamType} style={styles.kinds}>
          {kinds.map((one) => (
            <Touch
              key={one.value}
              role="radio"
              aria-label={texts[one.title]}
              aria-checked={one === kind}
              onPress={() => choose(one)}
              style={[styles.kind, one === kind && styles.chosenKind]}
            >
              <Image source={IMAGES[one.icon]} accessibilityLabel="" contentFit="contain" style={styles.kindIcon} />
              <View style={styles.words}>
                <Text style={styles.enableTeamLabel}>{texts[one.title]}</Text>
                <Text style={styles.menuDescription}>{texts[one.note]}</Text>
              </View>
            </Touch>
          ))}
        </View>
        <View style={styles.settingContainer}>
          <View style={styles.words}>
            <Text style={styles.enableTeamLabel}>{texts.parentCreateSubAccount}</Text>
            <Text style={styles.menuDescription}>{texts.subgroupdes}</Text>
          </View>
          <PaperSwitch
            label={texts.parentCreateSubAccount}
            value={divided}
            onValueChange={(on) => {
              setDivided(on);
              // Either turn of the switch forgets the visibility. Switching on and off again means
              // choosing afresh, and the button is disabled until that is done.
              setVisibility(null);
            }}
          />
        </View>
        {!divided && <TeamVisibility value={visibility} onChange={setVisibility} />}
        {kind && (
          <Touch
            role="checkbox"
            aria-checked={confirmed}
            onPress={() => setConfirmed(!confirmed)}
            style={styles.confirmation}
          >
            <Image
              source={confirmed ? IMAGES.check_blue : IMAGES.checkBox_frame}
              accessibilityLabel=""
              style={styles.tick}
            />
            <Text style={[styles.note, styles.words]}>{texts[kind.promise]}</Text>
          </Touch>
        )}
        <MainButton
          title={texts.confirm}
          loading={saving}
          disabled={!confirmed || (!divided && !visibility)}
          onPress={confirm}
          style={styles.button}
        />
      </View>
    </Sheet>
  );
}
