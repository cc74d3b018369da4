/*
 * Films two short tips, changing a moment's title and deleting a moment, in three languages. Each
 * language gets a stage and an account of its own, and each tip a fresh copy of a template
 * journal. The journal is walked through twice: first for a still picture, then, after one step
 * back, with the camera on.
 */
import sharp from 'sharp';

import { signUp } from '../../e2e/account.ts';
import en from '../../src/i18n/tables/en.ts';
import fr from '../../src/i18n/tables/fr.ts';
import he from '../../src/i18n/tables/he.ts';
import { encode, openStage } from './stage.ts';

/** Makes the moving pictures of the editing tips on a running server: `node scripts/film/tips.ts http://localhost:4000` */
const [server = 'http://localhost:4000'] = process.argv.slice(2);
const encoding = ['-vf', 'fps=12,scale=570:-1', '-quality', '60', '-compression_level', '6', '-loop', '0'];

for (const [language, table] of Object.entries({ en, fr, he })) {
  // The later spread wins, so a key that a table lacks shows in English.
  const texts = { ...en, ...table };
  const { page, point, tap, pause, type, record, close } = await openStage(server, language, {
    width: 380,
    height: 520,
  });
  await signUp(page.request, 'Willa');
  const pencil = page.getByRole('article').first().getByRole('button', { name: texts.edit, exact: true });
  const remove = page.getByRole('button', { name: texts.deleteMoment, exact: true });

  /** It stands at the end of the page. */
  const findRemove = async () => {
    await remove.evaluate((element) => element.scrollIntoView({ block: 'center', behavior: 'smooth' }));
    await pause(500);
  };

  const tips = {
    edit: {
      shown: pencil,
      finish: async () => {
        await tap(page.getByTestId('momentTitle'));
        await page.keyboard.press('End');
        await type(' 2027', 200);
        await tap(page.getByRole('button', { name: texts.save, exact: true }));
      },
    },
    delete: {
      shown: remove,
      finish: async () => {
        await findRemove();
        await tap(remove);
        await tap(page.getByRole('alertdialog').getByRole('button', { name: texts.delete, exact: true }));
      },
    },
  };
  for (const [name, { shown, finish }] of Object.entries(tips)) {
    // Renaming and deleting change the journal, so no tip starts from what the one before it left.
    const copied = await page.request.post('/v1/copy', { data: { story: 'template-travel' } });
    const { story } = (await copied.json()) as { story: { id: string } };
    const centre = async () => {
      await pencil.evaluate((element) => element.scrollIntoView({ block: 'center' }));
      // The moment's title shows above it.
      await page.mouse.move(200, 300);
      // Scrolls up: with enough room above, the pencil drops from the middle of the 520 pixels,
      // 260, to about 370.
      await page.mouse.wheel(0, -110);
      await pause(1000);
    };
    await page.goto(`/journals/${story.id}`);
    await centre();
    const file = `src/assets/tips/${name}-${language}`;
    // The picture for people who want no motion. It also has everything fetched before the camera runs.
    if (shown === remove) {
      await pencil.click();
      await findRemove();
    }
    await point(shown);
    // 380 pixels at scale 2 give a picture 760 wide, brought down to the 570 of the film.
    await sharp(await page.screenshot())
      .resize(570)
      .webp({ quality: 70 })
      .toFile(`${file}-still.webp`);
    // The other tip has opened the editor already. Both must be in it here, or the step back would
    // leave the journal.
    if (shown === pencil) await pencil.click();
    await remove.waitFor();
    await page.goBack();
    await centre();
    const frames = await record(async () => {
      await pause(500);
      await tap(pencil);
      await remove.waitFor();
      await pause(900);
      await finish();
      await pencil.waitFor();
      await pause(1500);
    });
    await encode(frames, encoding, `${file}.webp`);
  }
  await close();
}
