import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { DIAMOND, ELITE_TICKET, GOLDEN_TICKET, PALACE_BOX } from '../../goods';
import { deedsIn, weekAt } from '../contest';
import type { Contest, Luck } from '../contest';

interface Band {
  readonly startRank: number;
  readonly endRank: number;
  /** The least points for it. */
  readonly condition: number;
  readonly reward: GoodsList;
}

/** The best have places of their own. */
const bands = (least: readonly number[], ticket: number): Band[] =>
  [
    [1, 1, 800, 10],
    [2, 2, 600, 8],
    [3, 3, 450, 6],
    [4, 10, 250, 4],
    [11, 20, 150, 2],
    [21, 50, 80, 1],
  ].map(([startRank, endRank, diamonds, tickets], i) => ({
    startRank: startRank!,
    endRank: endRank!,
    condition: least[i]!,
    reward: [
      { refId: DIAMOND, number: diamonds! },
      { refId: ticket, number: tickets! },
      ...(i < 3 ? [{ refId: PALACE_BOX, number: 3 - i }] : []),
    ],
  }));

export const recruiterBands = bands([100, 80, 60, 40, 20, 10], GOLDEN_TICKET);
export const spenderBands = bands([10_000, 8000, 6000, 3000, 1500, 500], ELITE_TICKET);

const board = (rules: Pick<Contest, 'news'> & Luck, deed: string, rows: readonly Band[]): Contest => ({
  ...rules,
  runAt: weekAt,
  points: (store, run) => deedsIn(store, run, () => ({ [deed]: 1 })),
  prizes: () =>
    rows.map(({ condition: least, endRank, reward: rewards, startRank }) => ({ rank: [startRank, endRank], rewards, least })),
});

/** Who has drawn most heroes with golden tickets, and who has spent most diamonds. */
export const recruiters = board({ news: 'mail_recruiters', best: 260, step: 1 }, 'hero_recruit_high', recruiterBands);
export const spenders = board({ news: 'mail_spenders', best: 24_000, step: 20 }, 'diamond_consume', spenderBands);

export const contests = [recruiters, spenders];
