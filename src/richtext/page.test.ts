import { readFileSync } from 'node:fs';
import path from 'node:path';
import { ModuleKind, ScriptTarget, transpileModule } from 'typescript';
import { expect, test } from 'vitest';

/** Phones hand the page's script to a web view as text. After a change of page.ts, `vitest run src/richtext -u` writes it. */
test('the script for web views is that of page.ts', async () => {
  const script = readFileSync(path.join(import.meta.dirname, 'page.ts'), 'utf8');
  const { outputText } = transpileModule(script.replace('export function', 'function'), {
    compilerOptions: { target: ScriptTarget.ES2020, module: ModuleKind.Preserve, removeComments: true },
  });
  const text = outputText.replace(/^(?:import|export) .*\n/gm, '');
  await expect(
    `/** Written from page.ts by its test. */\nexport const pageSource = ${JSON.stringify(text)};\n`,
  ).toMatchFileSnapshot('./page.source.ts');
});
