/*
 * Puts one of two forms into a sheet: with a child the one that changes it, with null the one that
 * makes a new member. Both forms finish through the same callback, which reports the save, while
 * dismissing the sheet skips that report.
 */
import type { Child } from '../../api/teamParts.ts';
import type { MyTeam } from '../../api/teams.ts';
import { Sheet } from '../../components/sheets/Sheet.tsx';
import { SheetTop } from '../../components/sheets/SheetTop.tsx';
import type { Group } from '../../graphql/records.ts';
import { useStrings } from '../../i18n/index.ts';
import { AddMember } from './AddMember.tsx';
import { EditMember } from './EditMember.tsx';
import { useLeavingSheet } from './useLeavingSheet.ts';

interface Props {
  team: MyTeam;
  /** The sub-groups that the person sees. */
  groups: readonly Group[];
  /** The child to change; null for a new one. */
  child: Child | null;
  onClose: () => void;
  onSaved: () => void;
}

/** The form for the account of a child. */
export function AddTeamMembers(props: Props) {
  const texts = useStrings();
  const { leave, sheet } = useLeavingSheet(props.onClose);
  const title = props.child ? texts.editMember : texts.addMember;
  // The caller hears of the save before the sheet starts to leave; onClose isn't called here, as
  // it was handed to useLeavingSheet.
  const done = () => {
    props.onSaved();
    leave();
  };
  return (
    <Sheet scrolls {...sheet} label={title} onDismiss={leave}>
      <SheetTop title={title} onClose={leave} />
      {props.child ? (
        <EditMember {...props} child={props.child} onDone={done} />
      ) : (
        <AddMember {...props} onDone={done} />
      )}
    </Sheet>
  );
}
