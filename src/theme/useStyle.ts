import { useScript } from './fonts';
import type { Frame } from './frame.ts';
import { build, lookOf, type Sheet, type Style } from './sheet.ts';
import { Common } from './sheets/Common.ts';
import { useFrame } from './sizes.ts';
import { useTheme } from './store.ts';

type Styles = Record<string, Style>;
type CommonStyles = ReturnType<typeof Common.base>;

interface Built {
  frame: Frame;
  darkMode: boolean;
  script: string;
  styles: Styles;
}
const built = new WeakMap<Sheet<Styles>, Built>();

/** The same record for everyone who asks while neither window, theme nor script change, so that rows of a list stay as drawn. */
function stylesOf(sheet: Sheet<Styles>, frame: Frame, darkMode: boolean, script: string): Styles {
  const last = built.get(sheet);
  if (last?.frame === frame && last.darkMode === darkMode && last.script === script) return last.styles;
  const own = build(sheet, lookOf(frame, darkMode, script));
  const styles = sheet === Common ? own : { ...stylesOf(Common, frame, darkMode, script), ...own };
  built.set(sheet, { frame, darkMode, script, styles });
  return styles;
}

/**
 * The styles of a sheet for the present window and theme, with those of `Common` behind them; without a sheet `Common`
 * alone. The sheet comes with the screen that imports it, so the start of the app doesn't carry every screen's looks.
 */
export function useStyle(): CommonStyles;
export function useStyle<S extends Styles>(sheet: Sheet<S>): Omit<CommonStyles, keyof S> & S;
export function useStyle(sheet: Sheet<Styles> = Common): Styles {
  return stylesOf(sheet, useFrame(), useTheme().darkMode, useScript());
}
