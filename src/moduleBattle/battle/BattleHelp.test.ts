/*
 * Checks where `BattleHelp` places armies and what it keeps of a report. The places are static and
 * come from a layout in the package "battle", read for the size of `stage`, so most tests need the
 * package but no battle. The last one fills an instance with a report, queries it and releases it.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import templates from '../../../data/tables/soldierSkillEffectTemplate.json';
import { battleReport, siteEffect } from '../../../tests/kit/battle';
import { freshFramework } from '../../../tests/kit/framework';
import { stage } from '../../engine';
import { FW } from '../../framework/FW';
import type { Battle } from './Battle';
import { BattleHelp } from './BattleHelp';

beforeEach(async () => {
  await freshFramework();
  await FW.PackageMgr.addUIPackage('battle');
});

/** What armies need around their place, and what lies over the field at its ends. Pixels. */
const WIDTH = 110;
const HEIGHT = 70;
const ABOVE = 230;
const BELOW = 1000;

it('has a place for each army of both sides, none on another and none under the HUD', () => {
  onTestFinished(() => stage.set({ width: stage.designWidth, height: stage.designHeight }));
  for (const [width, height] of [
    [640, 1136],
    [640, 1386],
    [852, 1136],
  ] as const) {
    stage.set({ width, height });
    // The layout is drawn for 640 by 1136 and its middle stays in the middle: a height of 1386
    // moves the places down by 125, a width of 852 moves them right by 106. Taking that off lets
    // one set of limits serve all three screens.
    const [left, top] = [(width - 640) / 2, (height - 1136) / 2];
    for (const count of [1, 3, 5, 6, 9]) {
      const own = BattleHelp.getTlSoldierPlace(count)!;
      const others = BattleHelp.getTlSoldierPlace(count, false)!;
      const all = [...own, ...others].map(({ x, y }) => ({ x: x - left, y: y - top }));
      expect(all).toHaveLength(2 * count);
      for (const [i, { x, y }] of all.entries()) {
        expect([x > 60 && x < 580, y > ABOVE && y < BELOW], `${i} of ${count}`).toEqual([true, true]);
        const near = all.filter((other) => Math.abs(other.x - x) < WIDTH && Math.abs(other.y - y) < HEIGHT);
        // Each army finds itself at distance 0, so 1 means that nobody else is near.
        expect(near).toHaveLength(1);
      }
      // The first row faces the other side
      expect([Math.min(...own.map(({ y }) => y)), Math.max(...others.map(({ y }) => y))]).toEqual([own[0]!.y, others[0]!.y]);
    }
    const { x, y } = BattleHelp.getMoveNormalizePoint(true);
    const [from] = BattleHelp.getTlSoldierPlace(1)!;
    expect(BattleHelp.getCenterCrossPoint(from!.x, from!.y, from!.x + x, from!.y + y)!.y).toBeCloseTo(595 + top);
    // A level line doesn't cross the middle, which is level too: the determinant is 0.
    expect(BattleHelp.getCenterCrossPoint(0, 5, 9, 5)).toBeUndefined();
  }
});

it('leaves room beside each in the first row for whoever leaps at him', () => {
  const [, , leap] = templates.rows.find(([key, step]) => key === 'leap' && step === 'moveTo')!;
  const [own, other] = leap as { offsetX: number; offsetY: number }[];
  for (const count of [3, 6, 9])
    for (const isAttack of [false, true]) {
      const places = BattleHelp.getTlSoldierPlace(count, isAttack)!;
      const { offsetX, offsetY } = isAttack ? other! : own!;
      for (const { x, y } of places.slice(0, 3)) {
        // The army leapt at is among `places` too, so the landing spot must keep 70 pixels from it
        // as well, along x or y.
        const near = places.filter((each) => Math.abs(x + offsetX - each.x) < 70 && Math.abs(y + offsetY - each.y) < 70);
        expect(near, `${count} ${isAttack}`).toEqual([]);
        expect([x + offsetX > 40, x + offsetX < 600]).toEqual([true, true]);
      }
    }
});

it('finds the place of a site also where the formation is smaller', () => {
  const place = BattleHelp.getSoldierPlaceByIdx.bind(BattleHelp);
  expect(place(2, 3)).toEqual(BattleHelp.getTlSoldierPlace(3)![2]);
  // Site 7 is more than a formation of 4 or the layout for 6 holds, so the one for 9 answers, at
  // index 6.
  expect(place(4, 7, false)).toEqual(BattleHelp.getTlSoldierPlace(9, false)![6]);
  expect(place(6, 1004, false)).toEqual(place(6, 4, false));
  // 1000 comes off for defenders alone, so 1004 finds nothing on the side of the attackers.
  expect([place(6, 1004), place(9, 10), BattleHelp.getTlSoldierPlace(0), BattleHelp.getTlSoldierPlace(10)]).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});

it('tells a buff from its end, and nothing of the last fight', () => {
  const help = new BattleHelp({} as Battle);
  const report = battleReport();
  const buff = { site: 1, id: 7, skillRefId: 1001, skillEffectId: 1, status: 1 };
  const again = { ...buff, site: 2 };
  const end = { ...buff, status: 2 };
  // `again` replaces `buff` under id 7, `end` goes to a table of its own, and id 0 is dropped.
  const tlCmdBattleSiteEffect = [siteEffect(1, { tlCmdBattleBuff: [buff, again, end, { ...buff, id: 0 }] })];
  const round = { roundIndex: 1, tlCmdBattleCombat: [], tlCmdBattleSiteEffect };
  help.init({ ...report, tlCmdBattleBatch: [{ batchIndex: 1, tlCmdBattleRound: [round] }] });
  expect([7, 0].map((id) => [help.getCmdBattleBuff(id), help.getCmdBattleBuff(id, true)])).toEqual([
    [again, end],
    [undefined, undefined],
  ]);
  help.releaseToPool();
  // Asked for wave 5, the search goes back as far as wave 0, so a place left behind in any of them
  // would turn up.
  expect([help.getCmdBattleBuff(7), help.getBattleSitePos(1, 5), help.getCmdBattleArmyById(1)]).toEqual(Array(3).fill(undefined));
});
