/*
 * Checks what a battle leaves behind when it goes to the pool and whether it can be fought again
 * afterwards. Both tests release the battle by hand and then look at the children of its layers or
 * its map.
 */
import { beforeEach, expect, it } from 'vitest';
import { expectReport } from '../../../../../tests/kit';
import { fight, openField } from '../../../../../tests/kit/battlefield';
import { enterGame } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { Component } from '../../../../uikit';
import { SystemBattleMap } from '../map/SystemBattleMap';

const TIP = 'ui://battle/组件_飘字_hp';

beforeEach(async () => {
  await enterGame();
});

it('has layers below and above the armies, which a fight leaves empty', async () => {
  const battle = await openField();
  const { layers } = battle;
  expect(layers.getComByZorderType('atkUp')).toBe(layers.getComByZorderType('attackUp'));
  expect(layers.getComByZorderType('atkDown')).toBe(layers.getComByZorderType('attackDown'));
  expect(layers.getComByZorderType('sideways')).toBe(layers.comUp);
  expectReport('getComByZorderType: sideways');

  const defDown = layers.getComByZorderType('defDown');
  // Counted before anything is added, because a masked layer has pieces of its own that must
  // survive the release.
  const empty = defDown.numChildren;
  // One view from the package pool and one plain component: the release takes the first and leaves
  // the second.
  const [own, kept] = [FW.PackageMgr.getOrCreateCom2(TIP)!, new Component()];
  defDown.addChild(own);
  layers.comUp.addChild(kept);
  layers.comUp.addChild(FW.PackageMgr.getOrCreateCom2(TIP)!);
  await battle.releaseToPool();
  expect([defDown.numChildren, layers.comUp.children]).toEqual([empty, [kept]]);
});

it('shows no ground that comes after the fight', async () => {
  const battle = await openField();
  const map = battle.getSystem(SystemBattleMap)!;
  const ground = (): (string | undefined)[] => map.getGCompont()!.children.map(({ resourceObjName }) => resourceObjName);
  expect(ground()).toEqual(['组件_地图移动2']);
  await battle.releaseToPool();
  // Stands for a package that finishes loading late. Nothing may be laid then, yet the next fight
  // must bring the ground back.
  map.loadBattleMoveBg();
  expect(ground()).toEqual([]);
  await fight(battle);
  expect(ground()).toEqual(['组件_地图移动2']);
});
