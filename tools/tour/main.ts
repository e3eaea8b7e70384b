import path from 'node:path';
import { launch } from '../../tests/browser/browser';
import { DAY, dayOf } from '../../localserver/game/calendar';
import { moveClock, now } from '../../localserver/protocol';
import { browserReady } from '../browser';
import { STEPS, build } from '../build/steps';
import { readWishes } from '../gallery/wishes';
import { root } from '../paths';
import { goTo, WEEKDAYS, weekdayFor } from './days';
import { Tourist } from './Tourist';
import type { Journey } from './Tourist';

const PICTURES = path.join(root, 'build/tour');
/** A tablet or unfolded phone. It is seen in one language, English, whose words need the most room: both would take much longer. */
const WIDE = '852x1136';
/** A usual and a tall phone, and the wide one. */
const PHONES = ['640x1136', '640x1386', WIDE];
const DATE = /^\d{4}-\d\d-\d\d$/;

/**
 * Visits the screens of the running game, takes pictures of them and tells what is wrong with them. Words choose the screens
 * whose names hold one of them, "640x1386" a phone and "en" a language. Each is visited on a day that has it, or all on a date
 * such as "2027-02-14".
 */
export async function main(words: string[]): Promise<void> {
  const date = words.find((word) => DATE.test(word));
  if (date) moveClock((dayOf(Date.parse(date) / 1000) - dayOf(now())) * DAY);
  const wishes = words.filter((word) => word !== date);
  const [faults] = await Promise.all([build(STEPS), browserReady()]);
  for (const fault of faults.values()) console.error(`${fault}\n`);
  const { wants, sizes, languages } = readWishes(wishes, PHONES);
  let taken = 0;
  let bad = faults.size;
  const browser = await launch();
  let known: readonly string[] | undefined;
  const travel = async (journey: Journey, wantsNow: (screen: string) => boolean): Promise<void> => {
    const tourist = await Tourist.arrive(browser, journey);
    known = tourist.screens;
    for (const screen of tourist.screens.filter(wantsNow)) {
      const name = `${screen}.${journey.language}.${journey.size}`;
      const problems = await tourist.visit(screen, path.join(PICTURES, `${name}.png`));
      for (const problem of problems) console.log(`${name}: ${problem}`);
      taken++;
      bad += problems.length;
    }
    await tourist.depart();
  };
  const journeys = languages.flatMap((language) =>
    sizes
      .filter((size) => size !== WIDE || language === 'en' || !languages.includes('en'))
      .map((size) => ({ language, size, sharpness: 1 })),
  );
  for (const weekday of date ? [undefined] : WEEKDAYS) {
    const wantsNow = (screen: string): boolean => wants(screen) && (!weekday || weekdayFor(screen) === weekday);
    // What there is they learn on the first day
    if (known && !known.some(wantsNow)) continue;
    if (weekday) goTo(weekday);
    await Promise.all(journeys.map((journey) => travel(journey, wantsNow)));
  }
  await browser.close();
  console.log(`${taken} pictures in build/tour, ${bad || 'no'} problems`);
  if (!taken) console.error('No screen has these words in its name');
  process.exit(bad || !taken ? 1 : 0);
}
