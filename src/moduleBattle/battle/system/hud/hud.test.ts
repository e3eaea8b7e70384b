/*
 * Opens a battle with the kit, drives its HUD through battle.ui or taps, and reads back texts,
 * visibility and controller pages. A fresh game is entered before each test, which also renews the
 * list of tips. Where the fighters must be on the field, the test first runs ENTRANCE frames;
 * waits for hints and bars to run go through advance instead. The expectations that involve
 * numbers depend on the order of the calls, since the HUD adds up what it has been told so far.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts } from '../../../../../tests/kit';
import { battleReport, DEFENDER, siteEffect } from '../../../../../tests/kit/battle';
import { frames, openField } from '../../../../../tests/kit/battlefield';
import { enterGame, panel } from '../../../../../tests/kit/game';
import { PanelTip } from '../../../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../../../script/Game';
import { BattleType } from '../../../../script/model/ModelBattle';
import type { Battle } from '../../Battle';
import type { Hud } from './HudSide';

let tips: string[];

beforeEach(async () => {
  ({ tips } = await enterGame());
});

/** Frames until the first wave has come. */
const ENTRANCE = 6;
/**
 * Three steps with nothing but the amount filled in, as strings: 50 reaches none of them, 350
 * reaches two, 600 all three.
 */
const NEEDS = ['100', '300', '600'].map((needDamage) => ({ data: { needDamage } }));
const ARROW = '开启2倍加速';

/**
 * Relies on the HUD being the first child of the ui system's component.
 */
const hudOf = (battle: Battle): Hud => battle.ui.getGCompont()!.children[0] as Hud;

it('tells who fights, with which heroes, and who acts', async () => {
  const battle = await openField();
  const hud = hudOf(battle);
  frames(battle, ENTRANCE);
  expect(texts(hud)).toEqual(expect.arrayContaining(['Rowan', 'Isolde', '1']));
  const slots = ['组件_英雄_攻击1', '组件_英雄_攻击2', '组件_英雄_防守1', '组件_英雄_防守2'] as const;
  // One hero on each side, so the second slot of each must be hidden and not left empty.
  expect(slots.map((name) => hud.tm(name).visible)).toEqual([true, false, true, false]);

  battle.ui.playHeroSkill(1);
  battle.ui.playHeroSkill(undefined, DEFENDER, 'res/public/icons/gold.png', 'res/public/icons/horn.png');
  // An id of 77 must change nothing: the attacker's hint still reads 'Still Water' afterwards. The
  // call before it names no skill, so the defender's hint has the icon and an empty name.
  battle.ui.playHeroSkill(77);
  const [own, other] = [hud.tm('组件_英雄_提示_攻击'), hud.tm('组件_英雄_提示_防守')];
  expect([own.tm('文本_名字').text, other.tm('icon').url, other.tm('文本_名字').text]).toEqual([
    'Still Water',
    'res/public/icons/gold.png',
    '',
  ]);
  expect([own.visible, other.visible]).toEqual([true, true]);
  await advance(2000);
  expect([own.visible, other.visible]).toEqual([false, false]);
});

it('shows each of those who defend together with his own heroes', async () => {
  const report = battleReport();
  const { cmdBattleField } = report;
  const defender = cmdBattleField.tlCmdBattlePlayer[1]!;
  // The friend has no army, so he can come into view only by being named. His heroes get levels 30
  // + 1 and 30 + 2, which tell them from the defender's own at level 10.
  const friend = {
    ...defender,
    cmdBasePlayer: { ...defender.cmdBasePlayer, id: 3003n, name: 'Ada' },
    tlCmdBattleArmy: [],
    tlCmdBattleHero: [1, 2].map((id) => ({ ...defender.tlCmdBattleHero[0]!, id: 900 + id, playerId: 3003n, level: 30 + id })),
  };
  const field = { ...cmdBattleField, tlCmdBattlePlayer: [...cmdBattleField.tlCmdBattlePlayer, friend] };
  const battle = await openField({ report: { ...report, cmdBattleField: field } });
  frames(battle, ENTRANCE);
  const hud = hudOf(battle);
  const shown = (): string[] =>
    [hud.tm('文本_防守方名字'), hud.tm('组件_英雄_防守1'), hud.tm('组件_英雄_防守2')].flatMap((part) => texts(part));
  battle.ui.updatePlayingInfo(undefined, 3003n);
  const ofFriend = shown();
  // Going back from two heroes to one must also clear the second slot, or 'Lv. 32' would still be
  // among the texts.
  battle.ui.updatePlayingInfo(undefined, DEFENDER);
  expect([ofFriend, shown()]).toEqual([
    ['Ada', 'Lv. 31', 'Lv. 32'],
    ['Isolde', 'Lv. 10'],
  ]);
});

it('shows the first players of both sides where nobody acts', async () => {
  // Without batches there is no action to choose the players by, so the first of each side must
  // do.
  const report = { ...battleReport(), tlCmdBattleBatch: [] };
  const battle = await openField({ report });
  expect(texts(hudOf(battle))).toEqual(expect.arrayContaining(['Rowan', 'Isolde']));
});

it('lets the player hurry, skip and leave', async () => {
  const battle = await openField({ battleType: BattleType.mass });
  const hud = hudOf(battle);
  await tap(hud, '按钮_加速');
  expect([battle.timeType, hud.tm('按钮_加速').tmc('速度').selectedPage]).toEqual([2, '2']);
  await tap(hud, '按钮_返回');
  // Leaving has to be confirmed in a panel before isNeedExit is set.
  await tap((await panel(PanelTip)).com, '按钮_确定');
  // Skipping after the exit was confirmed must only bring a tip; isNeedSkip stays false.
  await tap(hud, '按钮_跳过');
  expect([battle.isNeedExit, battle.isNeedSkip, tips]).toEqual([true, false, ['请稍等']]);
});

// Without a wish the kind of battle decides: mass offers the button, world does not. A wish of
// true or false overrules the kind in both directions.
it.each([
  [BattleType.mass, undefined, '是'],
  [BattleType.world, undefined, '否'],
  [BattleType.world, true, '是'],
  [BattleType.mass, false, '否'],
])('offers to skip fights of kind %d with the wish %s: %s', async (battleType, isShowBtnTiaoguo, page) => {
  const battle = await openField({ battleType, param: { isShowBtnTiaoguo } });
  expect(hudOf(battle).tmc('跳过').selectedPage).toBe(page);
});

it('points at double speed until the player has used it', async () => {
  vi.spyOn(Game.RefMgr.RefGuideSectionKey, 'getData').mockReturnValue({ id: 640 } as never);
  // Every section but 640 counts as finished, so this is the one guide that can still show its
  // arrow.
  vi.spyOn(Game.ModelMgr.ModelGuide, 'getIsFinish').mockImplementation((section) => section !== 640);
  const save = vi.spyOn(Game.ModelMgr.ModelGuide, 'saveGuide');
  const battle = await openField({ battleType: BattleType.mass });
  const hud = hudOf(battle);
  expect(texts(hud)).toContain(ARROW);
  await tap(hud, '按钮_加速');
  expect([texts(hud).includes(ARROW), save.mock.calls]).toEqual([false, [[640, -1]]]);
});

it('counts what a training boss suffers, and a box for each amount that was reached', async () => {
  const { RefExerciseDamageReward, RefSoldier } = Game.RefMgr;
  // The real record has to be read before the spy goes in, because from then on every id yields
  // this boss.
  const boss = { ...RefSoldier.getData(200001)!, key: 'soldier_chaojimolong' };
  vi.spyOn(RefSoldier, 'getData').mockReturnValue(boss);
  vi.spyOn(RefExerciseDamageReward, 'getTlRef').mockReturnValue(NEEDS as never);
  const report = battleReport({ attackers: [{ 1: [500] }], defenders: [{ 1: [900] }], soldiers: [200001] });
  const battle = await openField({ battleType: BattleType.exercise, param: { curDamage: '350' }, report });
  const hud = hudOf(battle);
  frames(battle, ENTRANCE);
  const hits = [];
  // The sums are 50, 350 and 600. At 350 the steps 100 and 300 are reached, so two boxes, and the
  // bar shows 350 - 300 = 50 of 600 - 300 = 300. At 600 no step is left and the bar is simply
  // full, 1 of 1.
  for (const actualNumber of [50n, 300n, 250n]) {
    battle.ui.updateExerciseDamageCount(siteEffect(1001, { actualNumber }));
    await advance(1000);
    const { max, value } = hud.tm('progress');
    hits.push([hud.tm('文本_宝箱数').text, value, max]);
  }
  expect(hits).toEqual([
    ['0', 50, 100],
    ['2', 50, 300],
    ['3', 1, 1],
  ]);
  // After skipping, curDamage replaces the running sum of 600: 350 reaches two steps, hence '2'.
  battle.ui.skipBattle();
  await advance(1000);
  expect(hud.tm('文本_宝箱数').text).toBe('2');
});

it('counts nothing that others suffer', async () => {
  const battle = await openField({ battleType: BattleType.exercise });
  frames(battle, ENTRANCE);
  // Names 1 where the boss test names 1001, so even 5000 must leave the bar at 0.
  battle.ui.updateExerciseDamageCount(siteEffect(1, { actualNumber: 5000n }));
  expect(hudOf(battle).tm('progress').value).toBe(0);
});
