import type { VisibilityChoice } from '../../api/visibility.ts';
import { useStrings, type TextKey } from '../../i18n/index.ts';
import { chooseAction } from '../../messages/questions.ts';
import { IMAGES, type ImageName } from '../../theme/images.ts';
import { ChoiceRow } from './ChoiceRow.tsx';

const seen: Record<VisibilityChoice, { label: TextKey; info: TextKey; icon: ImageName }> = {
  private: { label: 'onlyMe', info: 'privateStateInfo', icon: 'lock_new_blue' },
  friends: { label: 'shared', info: 'friendsStateInfo', icon: 'person_new_blue' },
  team: { label: 'team', info: 'teamStateInfo', icon: 'team_new_blue' },
  public: { label: 'public', info: 'publicStateInfo', icon: 'globe_new_blue' },
};

interface Props {
  permission: VisibilityChoice;
  setPermission: (choice: VisibilityChoice) => void;
  offered: readonly VisibilityChoice[];
}

/** Who can see a journal, in words, and the way to change it. */
export function StoryStateSelector({ permission, setPermission, offered }: Props) {
  const texts = useStrings();
  const { label, info, icon } = seen[permission];
  const ask = async () => {
    const actions = offered.map((value) => ({
      text: texts[seen[value].label],
      value,
      chosen: value === permission,
      icon: IMAGES[seen[value].icon],
    }));
    const choice = await chooseAction({ title: texts.journalVisibility, actions });
    if (choice) setPermission(choice);
  };
  return <ChoiceRow question={texts.whocansee} note={texts[info]} answer={texts[label]} icon={icon} onPress={ask} />;
}
