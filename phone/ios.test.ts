import { test } from 'node:test';

import { goAllTheWay } from './way.ts';

void test('from the first start to signing out on an iPhone', () => goAllTheWay('ios'));
