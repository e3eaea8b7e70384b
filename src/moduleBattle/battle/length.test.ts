import { expect, it, vi } from 'vitest';
import { fight } from '../../../localserver/game/fights/fight';
import { foe, forceWorth } from '../../../localserver/game/fights/foes';
import { fight as begin, frames, openField } from '../../../tests/kit/battlefield';
import { enterGame, settled } from '../../../tests/kit/game';
import { Game } from '../../script/Game';

/** Frames in a second of these fights. */
const RATE = 62;

/** Two who are equally strong, at some levels of players. */
const EVEN = [
  [5, 200],
  [14, 10_000],
  [25, 250_000],
] as const;

it('shows an even fight in about 45 seconds, and in little more than half of it at double speed', async () => {
  await enterGame();
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  const results = [vi.spyOn(ctrl, 'showPanelBattleFinishWin'), vi.spyOn(ctrl, 'showPanelBattleFinishFail')];
  for (const result of results) result.mockReturnValue();
  const countOver = (): number => results.reduce((sum, { mock }) => sum + mock.calls.length, 0);
  const battle = await openField({ isShown: true });
  const secondsAt = async (speed: number): Promise<number> => {
    let sum = 0;
    for (const [level, power] of EVEN) {
      const force = (id: bigint) => forceWorth({ ...foe('', level, ''), id }, power);
      await battle.releaseToPool();
      await begin(battle, { report: fight([force(5n)], [force(6n)], { seed: 2 }).report });
      battle.timeType = speed;
      battle.startPlay();
      for (const over = countOver(); countOver() === over; await settled()) {
        frames(battle, RATE);
        sum++;
      }
    }
    return sum / EVEN.length;
  };
  const [usual, double] = [await secondsAt(1), await secondsAt(2)];
  expect(Math.abs(usual - 45)).toBeLessThan(12);
  expect(usual / double).toBeGreaterThan(1.5);
});
