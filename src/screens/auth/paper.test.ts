import { printAsync } from 'expo-print';
import { expect, it, vi } from 'vitest';

import { printText } from './paper.ts';

vi.mock('expo-print', () => ({ printAsync: vi.fn() }));

it('whoever closes the page for printing hears of no failure, and of others they do', async () => {
  const fail = (code: string) => vi.mocked(printAsync).mockRejectedValueOnce(Object.assign(new Error(), { code }));
  fail('ERR_PRINT_INCOMPLETE');
  await printText('Codes', '1');
  fail('ERR_PRINTING_JOB_FAILED');
  await expect(printText('Codes', '1')).rejects.toThrow();
});
