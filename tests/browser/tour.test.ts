import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { goTo, WEEKDAYS, weekdayFor } from '../../tools/tour/days';
import { Tourist } from '../../tools/tour/Tourist';
import { launch } from './browser';

/** Milliseconds, on a busy machine. */
const ARRIVAL = 200_000;

const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.tour.ts'))
  // Some only help others
  .filter((file) => readFileSync(path.join('src', file), 'utf8').includes('export const screens'));
const features = [...new Set(files.map((file) => path.basename(file, '.tour.ts')))].sort();

let browser: Browser;
/** The pictures are for nobody. */
const arrive = (): Promise<Tourist> => Tourist.arrive(browser, { language: 'en', size: '640x1136', sharpness: 0.25 });

beforeAll(async () => {
  browser = await launch();
});
afterAll(() => browser.close());

// All share a clock, so one day comes after the other
describe.each(WEEKDAYS)('on day %i of the week', (weekday) => {
  /** Who waits for something to see. */
  const free: Tourist[] = [];

  // A client that doesn't start fails once
  beforeAll(async () => {
    goTo(weekday);
    free.push(await arrive());
  }, ARRIVAL);
  afterAll(() => Promise.all(free.map((tourist) => tourist.depart())));

  it.concurrent.each(features.filter((feature) => weekdayFor(feature) === weekday))(
    '%s: has nothing wrong on any screen',
    async (feature) => {
      const tourist = free.pop() ?? (await arrive());
      const faults: Record<string, string[]> = {};
      for (const screen of tourist.screens.filter((name) => name.startsWith(`${feature}/`))) {
        const problems = await tourist.visit(screen);
        if (problems.length) faults[screen] = problems;
      }
      free.push(tourist);
      expect(faults).toEqual({});
    },
  );
});
