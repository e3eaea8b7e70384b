import { beforeEach, expect, it, vi } from 'vitest';
import { UNREFINED } from '../../../../localserver/game/heroes';
import { addRole } from '../../../../localserver/roles';
import { advance, expectReport, tap, texts } from '../../../../tests/kit';
import { enterGame, overCity, panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { CmdPlayerClientInfo } from '../../../netProto/messages';
import { Component, Loader } from '../../../uikit';
import type { UIObject } from '../../../uikit';
import { PanelItemInfo } from '../../controller/tip/goods/PanelItemInfo';
import { PanelNotItemInfo } from '../../controller/tip/goods/PanelNotItemInfo';
import { Game } from '../../Game';
import type { ViewGoodsItem } from './ViewGoodsItem';

const HERO = 1_200_012;
const SOLDIER = 200_003;
const EQUIP = 2_000_105;

let game: Player;
let around: Component;

beforeEach(async () => {
  game = await enterGame();
  around = new Component();
  around.setSize(640, 1136);
  around.sortingOrder = 10_000;
  around.toParent(FW.GameUIMgr.gcomponent);
});

const newCell = (): ViewGoodsItem => around.addChild(overCity('ui://common/组件_通用_物品'));

/** Files and words that can be seen. */
async function seen(cell: ViewGoodsItem): Promise<string[]> {
  await advance(50);
  return [...pictures(cell), ...texts(cell)];
}

function pictures(view: UIObject): string[] {
  if (!view.visible || !view.shownByPage) return [];
  if (view instanceof Loader) return view.url ? [view.url.replace(/^.*\//, ''), ...(view.scaleX === 1 ? [] : ['resized'])] : [];
  return view instanceof Component ? view.children.flatMap(pictures) : [];
}

it('keeps nothing of what it showed before', async () => {
  const looks: ((cell: ViewGoodsItem) => void)[] = [
    (cell) => cell.updateHeroEquip({ id: EQUIP, level: 12, heroId: HERO }),
    ...[11, SOLDIER, 500_411, 1_900_001, 801_103, HERO, HERO + 100_000, 1_415_031, 1_515_031].map(
      (refId) => (cell: ViewGoodsItem) => cell.updateByRefId(refId, 3),
    ),
    ...[1_700_001, 1_010_002, 1_030_003, 1_130_003, 1_800_001].map((refId) => (cell: ViewGoodsItem) => cell.updateByRefId(refId)),
    (cell) => cell.updateHeroTalentByRefId(1),
    (cell) => cell.updateByCmdX({ refId: SOLDIER, level: 9 }),
    (cell) => cell.draw({ icon: 'icons/defend.png', iconScale: 0.5, bgScale: 2 }),
    (cell) => cell.updateByRefId(12),
    // A building has a cell of its own
    (cell) => cell.updateByRefId(100_001, 1),
  ];
  const used = newCell();
  for (const show of looks) {
    const fresh = newCell();
    show(used);
    show(fresh);
    expect(await seen(used)).toEqual(await seen(fresh));
    used.setState(2);
    used.hideBg();
    fresh.dispose();
  }
  expect(await seen(used)).toEqual([]);
  used.updateByRefId(11, 5);
  used.updateByRefId(999_999_999);
  expectReport('getGoodsType找不到物品类型: 999999999');
  expect(await seen(used)).toEqual([]);
});

it.each<[string, (cell: ViewGoodsItem) => void, string[]]>([
  ['every diamond', (cell) => cell.updateByRefId(11, 1_234_567), ['1234567']],
  ['other amounts in short', (cell) => cell.updateByRefId(12, '98765432109'), ['98.76B']],
  ['none', (cell) => cell.updateByRefId(12, 0), ['0']],
  ['soldiers of a kind', (cell) => cell.updateByRefId(SOLDIER), ['Lv. 3']],
  ['soldiers as they are', (cell) => cell.updateByCmdX({ refId: SOLDIER, level: 7, number: 2 }), ['Lv. 7']],
  ['what is owned once', (cell) => cell.updateByCmdX({ refId: 1_900_001, number: 2 }), []],
  ['new equipment', (cell) => cell.updateHeroEquip({ id: 1, refId: EQUIP, level: 0, heroId: 0 }), []],
  ['equipment in use', (cell) => cell.updateHeroEquip({ id: 1, refId: EQUIP, level: 4, heroId: HERO }), ['+4', 'Verabeth']],
  ['equipment among goods', (cell) => cell.updateByRefId(EQUIP, 2), []],
])('writes on %s', async (_, show, words) => {
  const cell = newCell();
  show(cell);
  await advance(50);
  expect(texts(cell)).toEqual(words);
});

it('puts fragments into their frames', async () => {
  const cell = newCell();
  const frames: (string | undefined)[] = [];
  // Of a hero, an ornament and a skill book, and an item that stands for one
  for (const refId of [1_300_001, 1_130_003, 1_515_031, 500_412]) {
    cell.updateByRefId(refId, 1);
    frames.push((await seen(cell)).find((each) => each.includes('suipian')));
  }
  expect(frames).toEqual([6, 3, 1, 4].map((quality) => `img_djk_suipian_0${quality}.png`));
});

it('tells about its goods in a note that stays on the screen, unless it has none or shall be silent', async () => {
  const heard: unknown[] = [];
  around.setClick(null, () => heard.push('around'));
  const cell = newCell();
  cell.setXY(100, 1000);
  cell.updateByRefId(1_415_031);
  cell.resetItem();
  await tap(cell);
  expect(heard.splice(0)).toEqual(['around']);
  cell.updateByRefId(1_415_031);
  await tap(cell);
  const { com } = await panel(PanelItemInfo);
  expect(texts(com)).toEqual(['Lv. 1', 'Still Water', 'His soldiers take 3.4% less damage.']);
  const note = com.tm('组件_提示');
  expect(note.y + note.height).toBe(1136 - 70);
  // The player has tapped twice
  await tap({ x: 110, y: 1010 });
  await tap({ x: 5, y: 5 });
  await settled();
  expect([FW.GamePanelMgr.getGamePanelByClass(PanelItemInfo), heard]).toEqual([undefined, []]);
  cell.notShowTips = true;
  await tap(cell);
  expect(heard).toEqual(['around']);
});

it('tells how far the talent of a hero has grown, and nothing about talents in general', async () => {
  const cell = newCell();
  cell.updateHeroTalentByRefId(1);
  await tap(cell);
  await settled();
  expect(FW.GamePanelMgr.getRunningGamePanel()).toBeUndefined();
  const talent = { refId: 1, addValue: 250, refreshTimes: 0, refreshRefId: 0 };
  cell.updateHeroTalent(talent, HERO);
  await tap(cell);
  const { com } = await panel(PanelNotItemInfo);
  const { name } = Game.RefMgr.RefSkill.getData(20_001)!;
  const { prgDesc } = Game.ModelMgr.ModelHero.getDataHeroTalentPrg(talent, HERO)!;
  expect(texts(com)).toEqual([name, `Armour ${prgDesc}`]);
});

it('asks for the equipment of other players before it tells about it', async () => {
  const told = vi.spyOn((await Game.CtrlMgr.getCtrlHeroEquip())!, 'showPanelHeroEquipAttribute').mockResolvedValue();
  const cell = newCell();
  const { id: playerId, store } = addRole(game.server, game.accounts.add('Tom'), {} as CmdPlayerClientInfo);
  store.put('CmdEquip', { id: 7, refId: EQUIP, level: 3, cmdEquipRefine: UNREFINED }, 7);
  const own = { id: 1, refId: EQUIP };
  const worn = { id: 7, refId: EQUIP, playerId, __custom_actCount: 4 };
  for (const piece of [own, worn, { ...worn, id: 8 }]) {
    cell.updateHeroEquip(piece);
    await tap(cell);
    await settled();
  }
  expect(told.mock.calls.map(([, shown]) => shown.data)).toMatchObject([own, { id: 7, level: 3, __custom_actCount: 4 }]);
  expect(game.tips).toEqual(['This piece is gone']);
});
