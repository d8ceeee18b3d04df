/** Finds the browsers that the tests and screenshots drive. */
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const APPS = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** @param {(string | undefined)[]} files */
const firstOf = files =>
  files.find(file => {
    try {
      accessSync(file, constants.X_OK);
      return true;
    } catch {
      return false;
    }
  });

/** @param {string[]} names */
const onPath = names =>
  (process.env.PATH ?? '').split(delimiter).flatMap(folder => names.map(name => join(folder, name)));

export const findChromium = () => firstOf([process.env.CHROMIUM, ...onPath(NAMES), ...APPS]);

/** Browsers in which the game is tried as well, with the program that drives each; both need a screen. */
const OTHERS = { Firefox: 'firefox-esr', WebKit: 'WebKitWebDriver' };
/** What brings them on Debian. */
export const OTHER_PACKAGES = 'firefox-esr webkit2gtk-driver xvfb';

export const findOthers = () =>
  Object.entries(OTHERS).flatMap(([name, program]) =>
    [program, 'Xvfb'].every(needed => firstOf(onPath([needed]))) ? [name] : [],
  );
