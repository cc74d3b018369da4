/*
 * Offers the backgrounds of a team as two grids of radio tiles, colours first and then pictures; a
 * team for adults gets the colours alone. A tap marks the tile at once, stores the choice and then
 * hands the marking back to the team's own record.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';

import { __updateTeamFields } from '../../api/teamChanges.ts';
import type { MyTeam } from '../../api/teams.ts';
import { Touch } from '../../components/buttons/Touch.tsx';
import { useStrings } from '../../i18n/index.ts';
import { namesOf } from '../../lib/hue.ts';
import { isTeamForAdults } from '../../lib/teamRoles.ts';
import { showFailure } from '../../messages/showFailure.ts';
import { IMAGES } from '../../theme/images.ts';
import { useStyle, useTheme } from '../../theme/index.ts';
import { storedBackground, TEAM_BACKGROUNDS, teamBackgroundOf, type TeamBackgroundEntry } from '../../theme/pickers.ts';
import { BackgroundChoiceStyles } from './backgroundChoiceStyles.ts';

interface Props {
  team: MyTeam;
  /** The choice is stored. */
  onSaved?: () => void;
}

/**
 * An entry counts as a picture if it has bg, and as a colour otherwise, so each entry lands in
 * exactly one of the two lists.
 */
const colours = TEAM_BACKGROUNDS.filter(({ bg }) => !bg);
const pictures = TEAM_BACKGROUNDS.filter(({ bg }) => bg);

/** The colours and pictures that a team can have behind its cards. */
export function BackgroundChoice({ team, onSaved }: Props) {
  const texts = useStrings();
  const { selectBackground } = texts;
  const styles = useStyle(BackgroundChoiceStyles);
  const { darkMode } = useTheme();
  // It shows at once, and goes back if it can't be saved.
  const [wanted, setWanted] = useState<TeamBackgroundEntry>();
  // The unsaved choice wins over the stored one while it is set.
  const chosen = wanted ?? teamBackgroundOf(team.selectedTeamBackground, isTeamForAdults(team));
  const choose = async (entry: TeamBackgroundEntry) => {
    setWanted(entry);
    const saved = await __updateTeamFields(team.id, { selectedTeamBackground: storedBackground(entry) });
    // Clears only the choice that this call made. If A is tapped and then B before A is answered,
    // the answer for A finds B in now and leaves it marked.
    setWanted((now) => (now === entry ? undefined : now));
    if (saved.success) onSaved?.();
    else showFailure(saved.error);
  };
  const names = namesOf(
    colours.map(({ bgcolor }) => bgcolor),
    texts,
  );
  // The index counts within one grid, so names[at] fits the colours, whose names were made in the
  // same order. Entries with a thumbnail are numbered instead: index 0 is read out as 1.
  const tile = (entry: TeamBackgroundEntry, at: number) => {
    const { thumbnail, bgcolor, dkbgcolor, bgCodes } = entry;
    // Compares objects, not codes: chosen has to be the very entry from TEAM_BACKGROUNDS, since a
    // copy would leave no tile marked.
    const marked = entry === chosen;
    return (
      <Touch
        key={bgCodes}
        role="radio"
        aria-label={thumbnail ? `${texts.photo} ${at + 1}` : names[at]}
        aria-checked={marked}
        onPress={() => choose(entry)}
        style={[
          styles.tile,
          !thumbnail && styles.colour,
          { backgroundColor: darkMode ? dkbgcolor : bgcolor },
          marked && styles.marked,
        ]}
      >
        {thumbnail && <Image source={thumbnail} contentFit="cover" accessibilityLabel="" style={styles.picture} />}
        {marked && <Image source={IMAGES.team_tick} accessibilityLabel="" style={styles.tick} />}
      </Touch>
    );
  };
  return (
    <View role="radiogroup" aria-label={selectBackground} style={styles.grids}>
      <View style={styles.grid}>{colours.map(tile)}</View>
      {!isTeamForAdults(team) && <View style={styles.grid}>{pictures.map(tile)}</View>}
    </View>
  );
}
