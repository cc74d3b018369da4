/** The kinds of people who have to do with a team. All but the stranger are in its first sub-group, if it has any. */
export const teamPeople = ['owner', 'admin', 'manager', 'groupAdmin', 'viewer', 'member', 'child', 'stranger'] as const;
export type TeamPerson = (typeof teamPeople)[number];

const read = (table: string) =>
  table
    .trim()
    .split('\n')
    .slice(1)
    .map((line) => {
      const [name, ...cells] = line.trim().split(/\s{2,}/);
      return [name!, Object.fromEntries(teamPeople.map((who, at) => [who, cells[at]!.replace('-', '')]))] as [
        string,
        Record<TeamPerson, string>,
      ];
    });

/**
 * What they may do with a team journal that a child in the first sub-group wrote, and that is open to contributions: Read
 * it, write Moments in it, Edit it. The server is held against this table on every road, and so is what the app shows.
 */
export const teamJournalRights = read(`
  the journal lies in        owner  admin  manager  groupAdmin  viewer  member  child  stranger
  an open team               RME    RME    RME      RME         R       RM      RM     -
  a closed team              RME    RME    -        -           R       -       -      -
  their open sub-group       RME    RME    RME      RME         R       RM      RM     -
  their closed sub-group     RME    RME    -        -           R       -       -      -
  another open sub-group     RME    RME    -        -           R       -       -      -
  no sub-group               RME    RME    -        -           R       -       -      -
`);

/**
 * What they may do with a journal of the team that they may edit and that is not theirs. Who sees it is for its owner to
 * say: a role ends, and must reach nobody outside.
 */
export const withJournalsOfOthers = read(`
  what                         owner  admin  manager  groupAdmin  viewer  member  child  stranger
  show it to everybody         -      -      -        -           -       -       -      -
  show it to friends           -      -      -        -           -       -       -      -
  close it                     -      -      -        -           -       -       -      -
  share it with a stranger     -      -      -        -           -       -       -      -
  share it with a member       -      -      -        -           -       -       -      -
  make a link that lets in     -      -      -        -           -       -       -      -
  make a link for reading      -      -      -        -           -       -       -      -
  read the links of its owner  -      -      -        -           -       -       -      -
  put it into another group    -      -      -        -           -       -       -      -
  put it into their own team   -      -      -        -           -       -       -      -
  take it out of the team      yes    -      -        -           -       -       -      -
  put it into the bin          -      -      -        -           -       -       -      -
`);

/** What they may do with journals that lie in no team of theirs: a member's diary, a child's, and one of another team. */
export const withJournalsElsewhere = read(`
  what                         owner  admin  manager  groupAdmin  viewer  member  child  stranger
  read it                      -      -      -        -           -       -       -      -
  write in it                  -      -      -        -           -       -       -      -
  edit it                      -      -      -        -           -       -       -      -
  answer in it                 -      -      -        -           -       -       -      -
  share it                     -      -      -        -           -       -       -      -
  delete it                    -      -      -        -           -       -       -      -
  take it into their team      -      -      -        -           -       -       -      -
  have a book made of it       -      -      -        -           -       -       -      -
`);

/**
 * What they may do with a child of somebody else that is in the team, but in no sub-group, or that is in another team. People
 * of its teams meet it, and strangers don't.
 */
export const withChildrenElsewhere = read(`
  what                         owner  admin  manager  groupAdmin  viewer  member  child  stranger
  see its login                yes    yes    -        -           -       -       -      -
  rename it                    yes    yes    -        -           -       -       -      -
  set its password             yes    yes    -        -           -       -       -      -
  place it in their sub-group  yes    yes    -        -           -       -       -      -
  remove it from the team      yes    yes    -        -           -       -       -      -
  put it into their own team   -      -      -        -           -       -       -      -
  share a journal with it      yes    yes    yes      yes         yes     yes     -      -
  follow it                    yes    yes    yes      yes         yes     yes     yes    -
  answer in its journal        yes    yes    yes      yes         yes     yes     yes    -
  answer its moment elsewhere  yes    yes    yes      yes         yes     yes     yes    -
  ask to write in its journal  yes    yes    yes      yes         yes     yes     yes    -
  ask it for its journal       yes    yes    yes      yes         yes     yes     yes    -
  say that it invited them     yes    yes    yes      yes         yes     yes     yes    -
  do that in another team      -      -      -        -           -       -       -      -
`);

/** What they may do with grown-ups of another team, and with that team. */
export const withPeopleElsewhere = read(`
  what                         owner  admin  manager  groupAdmin  viewer  member  child  stranger
  see their address            -      -      -        -           -       -       -      -
  rename them                  -      -      -        -           -       -       -      -
  set their password           -      -      -        -           -       -       -      -
  ask them into the team       yes    yes    yes      -           -       -       -      -
  put them into the team       -      -      -        -           -       -       -      -
  place them in a sub-group    -      -      -        -           -       -       -      -
  see who is in that team      -      -      -        -           -       -       -      -
  remove them from it          -      -      -        -           -       -       -      -
  give them a role in it       -      -      -        -           -       -       -      -
  ask somebody into it         -      -      -        -           -       -       -      -
  rename it                    -      -      -        -           -       -       -      -
  make a sub-group in it       -      -      -        -           -       -       -      -
  put a journal into it        -      -      -        -           -       -       -      -
  open its chat                -      -      -        -           -       -       -      -
`);

/** Who may do what to the team itself, and to the child, whose parent is the owner. */
export const teamManagement = read(`
  what                       owner  admin  manager  groupAdmin  viewer  member  child  stranger
  rename the team            yes    -      -        -           -       -       -      -
  change its background      yes    yes    yes      -           -       -       -      -
  make a sub-group           yes    yes    yes      -           -       -       -      -
  make it in another's name  -      -      -        -           -       -       -      -
  rename a sub-group         yes    yes    yes      -           -       -       -      -
  add a child of theirs      yes    yes    yes      yes         -       -       -      -
  add the child of another   -      -      -        -           -       -       -      -
  see the child's login      yes    yes    -        yes         -       -       yes    -
  rename the child           yes    yes    -        yes         -       -       yes    -
  make the child a parent    -      -      -        -           -       -       -      -
  move the child             yes    yes    -        yes         -       -       -      -
  add a grown-up             -      -      -        -           -       -       -      -
  ask a grown-up             yes    yes    yes      -           -       -       -      -
  ask somebody to be admin   yes    yes    -        -           -       -       -      -
  ask a child of another     -      -      -        -           -       -       -      -
  give a manager a role      yes    yes    -        -           -       -       -      -
  invent a role              -      -      -        -           -       -       -      -
  place a grown-up           yes    yes    yes      yes         -       -       -      -
  place themselves           -      yes    -        -           -       -       -      -
  remove a manager           yes    yes    -        yes         -       -       -      -
  remove an admin            yes    yes    -        -           -       -       -      -
  open its chat              yes    yes    yes      -           -       -       -      -
  set its password           yes    yes    -        yes         -       -       -      -
`);
