import { randomId } from '../device/ids.ts';
import { MainContext, mainReducer, useMain } from '../state/main.ts';
import { usePending, whole, withPending } from '../sync/pending.ts';
import { writes } from '../sync/writes.ts';
import { getCurrentIsoDate } from './dates.ts';

interface Request {
  id?: string | null;
  astatus?: string | null;
  requestType?: string | null;
  _deleted?: boolean | null;
}

interface Asked {
  id: string;
  narevoContributerequests?: { items: readonly Request[] } | null;
}

/**
 * Whether the person has asked to read a journal or to write in it, and waits for the answer. What was granted once and
 * taken back since can be asked for again. Only owners and editors see requests of others, and they have nothing to ask for.
 */
export function useRequest(
  { id: storybookId, narevoContributerequests }: Asked,
  requestType: 'read' | 'contribute' | 'chat',
) {
  const me = useMain(({ awsUser }) => awsUser?.id);
  const { writes: pending } = usePending();
  const items = [...(narevoContributerequests?.items ?? [])];
  const requests = withPending(
    'NarevoContributerequest',
    { storybookId, requestType },
    { items, startedAt: whole },
    pending,
  );
  const asked = requests.some(
    (request) => !request._deleted && request.astatus === 'pending' && request.requestType === requestType,
  );

  /** The owner is told by the server. A request that it doesn't take is taken back, with a message. */
  const ask = () => {
    if (asked || !me) return;
    if (MainContext.get().netState === false) {
      mainReducer({ type: 'SET_MANUAL_NET_STATE', payload: false });
      return;
    }
    const now = getCurrentIsoDate();
    void writes.enqueueOptimisticMutation({
      mutationName: 'createNarevoContributerequest',
      variables: {
        id: randomId(),
        created: now,
        modified: now,
        astatus: 'pending',
        requstedById: me,
        storybookId,
        requestType,
      },
    });
  };
  return { asked, ask };
}
