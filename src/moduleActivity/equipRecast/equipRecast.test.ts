/*
 * Plays the recasting panels through for a test player: components are put into the store, panels
 * are opened and tapped, and the outcome is read from the model, the views and the store. The
 * cases are a whole recast with its price, a choice that has become too large, selecting all and
 * none with universal components, and the remembered branch. beforeEach enters the game anew and
 * gives 1000 diamonds, from which the first test works out what was spent.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import type { Stack } from '../../script/model/ModelActivityEquipRecast';
import type { ViewAt } from '../../uikit';
import { PanelActivityEquipRecast } from './PanelActivityEquipRecast';
import { PanelActivityEquipRecastSelect } from './PanelActivityEquipRecastSelect';
import { PanelEquipRecastSelectNum } from './PanelEquipRecastSelectNum';

const ACTIVITY = 142;
/** Spearheads and bucklers of infantry, and cogwheels of machines; the number ends with the level. */
const [SPEARHEAD, BUCKLER, BUCKLER_5, COGWHEEL] = [801_103, 801_203, 801_205, 802_103];

let game: Player;
beforeEach(async () => {
  game = await enterGame();
  game.player.put('CmdPlayer', { diamond: 1000 });
});

function own(stacks: Readonly<Record<number, number>>): void {
  // Object.entries gives the keys as strings, so refId is turned back into a number for the row,
  // while the string serves as the key of the row.
  for (const [refId, number] of Object.entries(stacks))
    game.player.put('CmdSoldierCompoment', { refId: Number(refId), number }, refId);
}

const model = () => Game.ModelMgr.ModelActivityEquipRecast;
const chosen = (): Record<number, number> =>
  Object.fromEntries(model().chosen.map(({ number, refId }: Stack) => [refId, number]));

async function open(): Promise<PanelActivityEquipRecast> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showPanelActivityEquipRecast(ACTIVITY);
  await settled();
  return panel(PanelActivityEquipRecast);
}

async function openSelect(): Promise<PanelActivityEquipRecastSelect> {
  await tap((await open()).com, '按钮_选择装备');
  return panel(PanelActivityEquipRecastSelect);
}

it('recasts what was chosen into as many of the same level for the chosen soldiers, and asks before good ones go', async () => {
  own({ [SPEARHEAD]: 3, [BUCKLER_5]: 1, [COGWHEEL]: 1 });
  const { com } = await openSelect();
  // The best ones are first; of one a tap is enough
  const [buckler, spearhead] = com.tm('list').children;
  // There is one BUCKLER_5, so the tap chooses it directly. The three spearheads below bring up
  // the number panel instead.
  await tap(buckler!);
  await tap(spearhead!);
  const howMany = await panel(PanelEquipRecastSelectNum);
  howMany.com.tm('组件_数量选择').setCount(2);
  await tap(howMany.com, '按钮_确定');
  await settled();
  // Two components of level 3 and one of level 5 cost 90 together, which agrees with the diamonds
  // at the end: 1000 - 90 = 910.
  expect([chosen(), com.tm('文本_消耗').text]).toEqual([{ [BUCKLER_5]: 1, [SPEARHEAD]: 2 }, '90']);
  await tap(com, '按钮_确定');
  const screen = await panel(PanelActivityEquipRecast);
  await settled();
  // The infantry's own type is no target, which leaves two of three; the two chosen stacks are
  // filled up to five places.
  expect([screen.com.tm('list_type').numItems, screen.com.tm('list_equip').numItems]).toEqual([2, 5]);
  // The targets are 2 and 3, so the second row is branch 3, whose components are looked for by the
  // prefix 803 below.
  await tap(screen.com.tm('list_type').children[1]!);
  await tap(screen.com, '按钮_开始重铸');
  // The chosen buckler of level 5 is what makes the panel ask first.
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await panel(PanelShowReward);
  const parts = game.player.store.rows('CmdSoldierCompoment').filter(({ number }) => number > 0);
  const flyers = parts.filter(({ refId }) => String(refId).startsWith('803'));
  // Spreads each stack into one level per component, read from the last digit: two components
  // ending with 3 give 3, 3. The result doesn't depend on how they are stacked.
  const levels = flyers.flatMap(({ number, refId }) => Array.from({ length: number }, () => refId % 10));
  expect([levels.toSorted((a, b) => a - b), game.player.store.get('CmdPlayer')!.diamond, chosen()]).toEqual([[3, 3, 5], 910, {}]);
});

it('forgets what has been used up since it was chosen', async () => {
  own({ [SPEARHEAD]: 3, [BUCKLER]: 2 });
  model().choose(SPEARHEAD, 3);
  model().choose(BUCKLER, 2);
  // Now less is owned than was chosen: opening the panel must cut the spearheads from 3 to 1 and
  // drop the bucklers altogether.
  own({ [SPEARHEAD]: 1, [BUCKLER]: 0 });
  const { com } = await open();
  expect([chosen(), com.tm('文本_选中数量').text]).toEqual([{ [SPEARHEAD]: 1 }, '已选1件']);
});

it('selects all of a branch, then none; universal ones only where there are no others', async () => {
  const UNIVERSAL = 801_404;
  const part = Game.RefMgr.RefSoldierCompoment.getData(UNIVERSAL)!;
  const { soldierType } = part;
  // The row is changed in place, so its own soldierType is put back even if the test fails.
  onTestFinished(() => void Object.assign(part, { soldierType }));
  Object.assign(part, { soldierType: -1 });
  own({ [SPEARHEAD]: 3, [BUCKLER]: 2, [UNIVERSAL]: 4 });
  const { com } = await openSelect();
  await tap(com, '按钮_一键勾选');
  // The four universal ones stay out, since infantry has components of its own.
  expect(chosen()).toEqual({ [SPEARHEAD]: 3, [BUCKLER]: 2 });
  await tap(com, '按钮_一键勾选');
  expect(chosen()).toEqual({});
  // The second tab is for machines, of which nothing is owned here, so the universal ones are
  // offered there.
  await tap(com.tm('list_title').children[1]!);
  await tap(com, '按钮_一键勾选');
  expect(chosen()).toEqual({ [UNIVERSAL]: 4 });
  await tap(com, '按钮_确定');
  const screen = await panel(PanelActivityEquipRecast);
  // Universal components belong to none of the three branches, so no target is taken away.
  await until(() => screen.com.tm('list_type').numItems === 3);
  // Choosing others drops them
  model().choose(SPEARHEAD, 1);
  expect(chosen()).toEqual({ [SPEARHEAD]: 1 });
});

it('opens on the soldiers whose components were looked at last', async () => {
  const titles = async () =>
    (await openSelect()).com.tm('list_title').children as ViewAt<'ui://activityEquipRecast/组件_装备重铸_选项'>[];
  // The third tab is branch 3, and it must be the marked one after closing and opening again.
  await tap((await titles())[2]!);
  await (await panel(PanelActivityEquipRecastSelect)).closePanel();
  await settled();
  expect((await titles()).map((tab) => tab.tmc('选中').isOn)).toEqual([false, false, true]);
});
