import { afterAll, expect, it } from 'vitest';
import { Tourist } from '../../tools/tour/Tourist';

/** Each draws on a core of its own. */
const TOURISTS = 4;
/** Milliseconds for some hundred screens on a busy machine. */
const WHOLE = 600_000;

const tourists: Tourist[] = [];
afterAll(() => Promise.all(tourists.map((tourist) => tourist.depart())));

it(
  'has nothing wrong on any screen',
  async () => {
    const faults: Record<string, string[]> = {};
    const see = async (share: number): Promise<void> => {
      const tourist = await Tourist.arrive({ language: 'en', size: '640x1136' });
      tourists.push(tourist);
      for (const [i, screen] of tourist.screens.entries()) {
        if (i % TOURISTS !== share) continue;
        const problems = await tourist.visit(screen);
        if (problems.length) faults[screen] = problems;
      }
    };
    await Promise.all(Array.from({ length: TOURISTS }, (_, share) => see(share)));
    expect(faults).toEqual({});
  },
  WHOLE,
);
