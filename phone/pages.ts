import { placeOf } from '../src/navigation/addresses.ts';
import { routes, type Route, type RouteName } from '../src/navigation/routes.ts';

/** What the pages take, whichever of it. */
export const paramsOf = (journal: string, person: string): object => ({
  storyId: journal,
  userId: person,
  momentId: 'none',
  groupArn: 'none',
  teamId: 'none',
  items: [],
  headerTitle: 'Choose',
  categories: [],
  handleCategory: () => undefined,
  emailOrPhone: 'ann@example.com',
  username: 'ann@example.com',
  password: 'secret',
  code: '123456',
  user: { username: 'ann@example.com' },
  sharedData: 'Hello',
  mimeType: 'text',
  webData: { title: 'Page', html: '<p>Hello</p>' },
  chatAsset: 'http://server.invalid/lake.jpg',
  fileKey: 'lake.jpg',
  videoFile: 'http://server.invalid/lake.mp4',
  storyDetail: { title: 'Summer' },
});

/** These lead on by themselves, show a part of a form that is open, or are only there for developers. */
const others: readonly string[] = ['Splash', 'MFAScreen', 'DashBoard', 'StoryCover', 'Category', 'Gallery'];
const all = (Object.entries(routes) as [RouteName, Route][]).filter(([name]) => !others.includes(name));

export const forVisitors = all.filter(([, { open }]) => open).map(([name]) => name);
export const forPeople = all.filter(([, { open }]) => open !== 'visitors').map(([name]) => name);

/** The pages that open by their address, with it. */
export const addresses = (journal: string, person: string): [RouteName, string][] =>
  all
    .filter(([name, { open, handed, address }]) => !open && !handed && placeOf(address)?.name === name)
    .map(([name, { address }]) => [
      name,
      address.replace(':storyId', journal).replace(':userId', person).replace(/:\w+/, 'none'),
    ]);
