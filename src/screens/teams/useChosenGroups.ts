import { useState } from 'react';

/** The sub-groups to which a list is narrowed. One that has gone meanwhile no longer counts. */
export function useChosenGroups(groups: readonly { id: string }[]) {
  const [chosen, setChosen] = useState<readonly string[]>([]);
  return [chosen.filter((id) => groups.some((group) => group.id === id)), setChosen] as const;
}
