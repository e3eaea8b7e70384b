import { beforeEach, expect, it, vi } from 'vitest';
import { advance, drag, tap, until } from '../../../../../tests/kit';
import { knowExamples } from '../../../../../tests/kit/examples';
import { enterGame, open, settled } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { markedSpot } from '../../../../../tests/kit/lessons';
import { FW } from '../../../../framework/FW';
import type { UIObject } from '../../../../uikit';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import type { Run } from '../Run';
import { find } from './targets';

const ROWS = 60;

/** A long list with buttons below it. */
class PanelLesson extends AppGamePanel {
  static override readonly __cname: string = 'PanelLesson';
  getComUrl() {
    return 'ui://__test_fn_examples/longList' as const;
  }
  init(): void {
    const { com } = this;
    com.tm('list').setVirtual();
    com.tm('list').itemRenderer = () => {};
    com.tm('list').numItems = ROWS;
    for (const name of ['top', 'middle', 'bottom'] as const) com.tm(name).setClick(this, () => presses.push(name));
  }
}

class PanelOther extends PanelLesson {
  static override readonly __cname: string = 'PanelOther';
}

const presses: string[] = [];
let game: Player;

beforeEach(async () => {
  presses.length = 0;
  game = await enterGame();
  await knowExamples('__test_fn_examples');
});

const FREE = { cname: 'PanelLesson', tlTlName: [['middle']] };
const FORCED = { ...FREE, force: 1 };

/** Asks for a tap. What became of that, `fate` tells. */
function ask(params: object): void {
  const { CtrlGuide } = Game.CtrlMgr;
  CtrlGuide.showGuideOnce([
    { type: 'click', params },
    { type: 'playSound', params: { key: 'lessonDone' } },
  ]);
}

/** It goes on where something still points at what is to be tapped, or is being looked for. */
function fate(): 'done' | 'given up' | 'waits' {
  if (game.sounds.includes('lessonDone')) return 'done';
  return (Game.CtrlMgr.CtrlGuide as unknown as { once?: { run?: unknown } }).once?.run ? 'waits' : 'given up';
}

const marks = (): number => FW.GameSceneMgr.guideRoot.numChildren;

it('brings the tap to those who wait for it, and nothing else in the meantime', async () => {
  const { com } = await open(PanelLesson);
  ask(FORCED);
  await advance(700);
  await expect(tap(com, 'top')).rejects.toThrow('lies under');
  await tap(com, 'middle');
  expect([presses, fate(), marks()]).toEqual([['middle'], 'done', 0]);
  await tap(com, 'top');
  expect(presses).toEqual(['middle', 'top']);
});

it('finds rows of a list by their numbers while they are in view, and else takes the next way', async () => {
  const { com } = await open(PanelLesson);
  const list = com.tm('list');
  const clicked = vi.fn();
  list.on('clickItem', null, clicked);
  ask({ ...FREE, tlTlName: [['list', 40], ['nobody'], ['list', 2]] });
  await advance(700);
  await tap(list.itemAt(1)!);
  expect([clicked.mock.calls.length, fate()]).toEqual([1, 'done']);
});

it('brings a row into view that the player must tap, also after he has scrolled it away', async () => {
  const { com } = await open(PanelLesson);
  const list = com.tm('list');
  ask({ ...FREE, tlTlName: [['list', 40]], force: 1 });
  await until(() => !!list.itemAt(39));
  await advance(500);
  list.scrollToView(0);
  await until(() => !list.itemAt(39));
  await until(() => !!list.itemAt(39));
  await advance(500);
  await tap(list.itemAt(39)!);
  expect(fate()).toBe('done');
});

type Path = readonly (string | number)[];

// Other tables go by views with more or fewer boxes
it('finds what a path names, however deep it lies', async () => {
  /** Whether paths lead to one and the same thing. */
  const areOne = (cname: string, ...paths: readonly Path[]): boolean => {
    const targets = paths.map((path) => find({ cname, tlTlName: [path] }, {} as Run).next().value);
    return !!targets[0] && targets.every((target) => target === targets[0]);
  };
  game.player.put('CmdPlayer', { level: 9 });
  game.player.put('CmdBase', { tlCmdBattlingMass: [{ baseMassId: 6, progress: 1, index: 2 }] });
  const fight = { baseMassId: 6, chapterId: 1 };
  const cmdBaseMassBattleRspMsg = (await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', fight))!;
  await (await Game.CtrlMgr.getCtrlTask())!.showPanelTask('TabMainTask');
  await (await Game.CtrlMgr.getCtrlBattle())!.showPanelBaseMassMarch({ ...fight, cmdBaseMassBattleRspMsg });
  await settled();
  const army = '组件_布阵';
  expect([
    areOne('PanelBaseMassMarch', [army, 'list', 1], ['list', 1]),
    areOne('PanelBaseMassMarch', [army, '按钮_战斗'], ['按钮_战斗']),
  ]).toEqual([true, true]);
  await FW.GamePanelMgr.removeGamePanelByName('PanelBaseMassMarch');
  await settled();
  expect([
    areOne('PanelTask', ['列表_任务', 1], ['TabMainTask', '列表_任务', 1]),
    areOne('PanelTask', ['列表_任务', 99]),
    areOne('PanelTask', [1]),
  ]).toEqual([true, false, false]);
  await FW.GamePanelMgr.removeAllGamePanel();
  await settled();
  expect([
    areOne('UIMainRight', ['btn_yingxiong'], ['列表_下按钮', 'btn_yingxiong', 'btn']),
    areOne('UIMainRight', ['列表_下按钮', 'btn']),
  ]).toEqual([true, false]);
});

const beside = async (com: PanelLesson['com']): Promise<void> => tap(com, 'top');
const swipe = async (com: PanelLesson['com']): Promise<void> => drag(com.tm('list'), com.tm('top'));
const nothing = async (): Promise<void> => advance(5200);
const close = async (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelLesson);

it.each([
  { does: beside, flags: {}, ends: 'given up' },
  { does: beside, flags: { ignoreClickOut: 1 }, ends: 'waits' },
  { does: swipe, flags: {}, ends: 'given up' },
  { does: swipe, flags: { ignoreClickOut: 1 }, ends: 'waits' },
  { does: nothing, flags: {}, ends: 'waits' },
  { does: nothing, flags: { isTimeout: 1 }, ends: 'given up' },
  { does: nothing, flags: { isTimeout: 1, force: 1 }, ends: 'waits' },
  { does: close, flags: { ignoreClickOut: 1 }, ends: 'given up' },
  { does: close, flags: { force: 1 }, ends: 'given up' },
  { does: close, flags: { force: 1, isCanSkip: 1 }, ends: 'done' },
])('$ends when the player does $does.name, with $flags', async ({ does, ends, flags }) => {
  const { com } = await open(PanelLesson);
  ask({ ...FREE, ...flags });
  await advance(700);
  await does(com);
  await advance(500);
  expect(fate()).toBe(ends);
  if (ends !== 'waits') expect(marks()).toBe(0);
});

it('gives up what a screen doesn’t show, unless the player must do it; then he may look for it himself', async () => {
  ask(FREE);
  await advance(700);
  expect(fate()).toBe('given up');
  const city = FW.GameUIMgr.getGameUIByClassName('UIMainBottomMainCity')!.com as { getChild(name: string): UIObject };
  const build = city.getChild('按钮_建造');
  ask(FORCED);
  await advance(5000);
  await expect(tap(build)).rejects.toThrow('lies under');
  await advance(6000);
  await tap(build);
  await until(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelBuildingBuild'));
  const { com } = await open(PanelLesson);
  await advance(700);
  await tap(com, 'middle');
  expect([presses, fate()]).toEqual([['middle'], 'done']);
});

it('looks for what may still come to the city until the player turns to something else', async () => {
  const { com } = await open(PanelLesson);
  const fates: string[] = [];
  for (const flags of [{ ignoreClickOut: 1 }, {}]) {
    ask({ cname: 'createbuildMenu', btnName: '按钮_创建', ...flags });
    await advance(700);
    fates.push(fate());
    await tap(com, 'top');
    await advance(100);
    fates.push(fate());
  }
  expect(fates).toEqual(['waits', 'waits', 'waits', 'given up']);
});

it('lets the player close what has come over the place where he must tap', async () => {
  const lesson = await open(PanelLesson);
  ask(FORCED);
  await advance(700);
  const other = await open(PanelOther);
  await advance(700);
  await tap(other.com, 'bottom');
  expect([presses, fate()]).toEqual([['bottom'], 'waits']);
  await FW.GamePanelMgr.removeGamePanelByClass(PanelOther);
  await advance(700);
  await expect(tap(lesson.com, 'top')).rejects.toThrow('lies under');
  await tap(lesson.com, 'middle');
  expect(fate()).toBe('done');
});

it.each([
  { before: [], params: { cname: 'UIMainTask', clickTaskGuide: 1, tlTlName: [['组件_任务', '组件_任务', '按钮_主线任务']] } },
  { before: [], params: { cname: 'UIMainMainCityLeft', btnName: 'btn_age' } },
  {
    before: [{ type: 'moveToBuilding', params: { buildKey: 'bingying' } }],
    params: { cname: 'clickBuilding', buildKey: 'bingying' },
  },
  { before: [{ type: 'openMass' }], params: { cname: 'SystemMainCityBaseMass' } },
])('points at what the city has: $params.cname', async ({ before, params }) => {
  game.player.put('CmdPlayer', { level: 3, gold: '5000' });
  // Else the offer of land goes as soon as nobody touches it
  vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isGuideRunning', 'get').mockReturnValue(true);
  Game.CtrlMgr.CtrlGuide.showGuideOnce([
    ...before,
    { type: 'click', params: { ...params, force: 1 } },
    { type: 'playSound', params: { key: 'lessonDone' } },
  ]);
  await until(() => !!markedSpot());
  await advance(500);
  await tap(markedSpot()!);
  await advance(100);
  expect(fate()).toBe('done');
});
