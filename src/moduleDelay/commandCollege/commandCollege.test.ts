/*
 * Plays the college through its panels and requests against the local server, and compares what
 * the panels show with what the server's store holds. enterCollege prepares a player who can
 * afford lessons and returns shortcuts for requests and for reading the store. The tests cover
 * choosing an office, ending lessons by time, lamps or diamonds, the refund on a change of office,
 * the drawing of the tree, and cards without pictures.
 */
import { expect, it, vi } from 'vitest';
import { addBuilding, addSoldier, STORED } from '../../../localserver/game/city/buildings';
import { freeCell } from '../../../localserver/game/city/ground';
import { now } from '../../../localserver/protocol';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { PanelSpeedUpByItemBase } from '../../script/controller/hud/speedUp/PanelSpeedUpByItemBase';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelCommandCollegeResetJob } from './PanelCommandCollegeResetJob';
import { PanelCommandCollegeSelectType } from './PanelCommandCollegeSelectType';
import { PanelCommandCollegeTalentLevelUp } from './PanelCommandCollegeTalentLevelUp';
import { PanelCommandCollegeTalentTree } from './PanelCommandCollegeTalentTree';
import type { TabCommandCollegeBaseTalent } from './TabCommandCollegeBaseTalent';

type Row = ViewAt<'ui://commandCollege/组件_指挥学院_天赋行'>;

const COLLEGE = 100_009;
const [CAPTAIN, STEWARD] = [1, 2];
const [ATTACK, LIFE, TRAINING, DOUBLE_BOOKS] = [101, 102, 104, 201];
const LETTER = 504_030;
const BLUEPRINT = 504_003;
const LAMP = 504_023;

/**
 * Enters the game as a player with the college, stored soldiers, level 23, gold, 500 diamonds and
 * 50 blueprints. The changes go into the server's store, so settled has to follow before the
 * client's controller is used.
 */
async function enterCollege() {
  const client = await enterGame();
  const { player, server } = client;
  const { store } = player;
  player.change(() => {
    addBuilding(store, COLLEGE, 1, freeCell(store, COLLEGE));
    addSoldier(store, 200_009, STORED);
    store.put('CmdPlayer', { level: 23, gold: '1000000', diamond: 500 });
    store.put('CmdItem', { refId: BLUEPRINT, number: 50 }, BLUEPRINT);
  });
  await settled();
  const college = (await Game.CtrlMgr.getCtrlCommandCollege())!;
  // Counts the requests of one name that have reached the server since the start, which lets tests
  // prove that something was sent once or not at all.
  const asked = (name: string): number => server.received.filter((each) => each === name).length;
  // Talents by id with their levels. A talent without a row is missing here, which is different
  // from one at level 0: the latter can be learned.
  const levels = () => Object.fromEntries(store.rows('CmdConductTalent').map(({ level, refId }) => [refId, level]));
  const gold = (): number => Number(store.get('CmdPlayer')!.gold);
  const take = (jobId: number) => Game.AppNetwork.send('CmdConductJobSelectReqMsg', { jobId });
  // With useDiamond the lesson is over at once; without it the talent keeps its level until the
  // time has run out and the end is reported.
  const study = (talentRefId: number, useDiamond = false) =>
    Game.AppNetwork.send('CmdConductTalentLevelUpReqMsg', { talentRefId, useDiamond });
  return { ...client, asked, college, gold, levels, store, study, take };
}

it('lets newcomers choose an office, and opens talents as they learn', async () => {
  const { college, levels, store, study } = await enterCollege();
  void college.showPanel();
  const { com } = await panel(PanelCommandCollegeSelectType);
  await tap(com.tm('组件_职业1'), '按钮_选择');
  const question = await panel(PanelTip);
  // The choice alone changes nothing: the office is taken after the question has been confirmed.
  expect(store.get('CmdConduct')?.jobId ?? 0).toBe(0);
  await tap(question.com, '按钮_确定');
  await panel(PanelCommandCollegeTalentTree);
  expect(levels()).toEqual({ [ATTACK]: 0 });
  const power = Number(store.get('CmdPlayer')!.fightPower);
  // Two lessons in a row take the talent from 0 to 2, without any waiting.
  for (let i = 0; i < 2; i++) expect(!!(await study(ATTACK, true))).toBe(true);
  // They hit harder beside what the lesson promises, and two more talents can be learned
  expect([Number(store.get('CmdPlayer')!.fightPower) > power + 200, levels()]).toEqual([
    true,
    { [ATTACK]: 2, [LIFE]: 0, 103: 0 },
  ]);
  // This talent has no row yet, so the request has to fail.
  expect(!!(await study(TRAINING))).toBe(false);
});

// The columns say whether the tree is open, whether the lesson panel is open, and whether the
// server refuses the first reports. Both panels run a countdown for the same lesson, so together
// they could report its end twice.
it.each([
  ['the tree', true, false, false],
  ['the lesson', false, true, false],
  ['both', true, true, false],
  ['both, after a refusal', true, true, true],
])('ends a lesson with %s open', async (_, hasTree, hasLesson, isRefused) => {
  const { asked, college, levels, player, server, study, take } = await enterCollege();
  await take(CAPTAIN);
  await study(ATTACK);
  // Brings the end to three seconds from now, so that the countdown runs out during the test.
  player.put('CmdConductTalent', { levelUpEndTime: now() + 3 }, ATTACK);
  if (hasTree) void college.showPanel();
  if (hasTree) await panel(PanelCommandCollegeTalentTree);
  if (hasLesson) void college.showPanelCommandCollegeTalentLevelUp(Game.RefMgr.RefConductTalent.getData(ATTACK)!);
  const lesson = hasLesson ? await panel(PanelCommandCollegeTalentLevelUp) : undefined;
  const REPORT = 'CmdConductTalentLevelUpOverReqMsg';
  if (isRefused) {
    server.misbehaviour.refuse = { name: REPORT, content: '' };
    await advance(5000);
    // While reports are refused the level stays at 0. The client must have tried at least once,
    // yet no more than four times in these five seconds, so it may repeat itself but not flood the
    // server.
    expect([levels()[ATTACK], asked(REPORT) > 0, asked(REPORT) <= 4]).toEqual([0, true, true]);
    // From here on a further report gets through, and the lesson has to end without any tap.
    server.misbehaviour.refuse = undefined;
  }
  await until(() => levels()[ATTACK] === 1);
  await settled();
  // 空 is the page without a lesson under way. With the tree alone there is no lesson panel, and
  // the fallback lets the check pass.
  expect(lesson?.com.tmc('状态').selectedPage ?? '空').toBe('空');
  // Exactly one report, even with both panels open. After a refusal the number depends on the
  // repeats, so it isn't checked.
  if (!isRefused) expect(asked(REPORT)).toBe(1);
});

it('ends lessons sooner with lamps or diamonds', async () => {
  const { college, levels, player, store, study, take, tips } = await enterCollege();
  await take(CAPTAIN);
  await study(ATTACK);
  void college.showPanelCommandCollegeTalentLevelUp(Game.RefMgr.RefConductTalent.getData(ATTACK)!);
  const { com } = await panel(PanelCommandCollegeTalentLevelUp);
  await tap(com, '按钮_加速');
  // Without a lamp the button gives a tip instead of opening the panel for items.
  expect(tips).toEqual(['没有加速道具']);
  player.put('CmdItem', { refId: LAMP, number: 2 }, LAMP);
  await settled();
  await tap(com, '按钮_加速');
  await tap((await panel(PanelSpeedUpByItemBase)).com, '按钮_使用');
  await until(() => levels()[ATTACK] === 1);
  await settled();
  // One was enough
  expect([store.get('CmdItem', String(LAMP))!.number, com.tmc('状态').selectedPage]).toEqual([1, '空']);

  await tap(com, '按钮_研究');
  await until(() => com.tmc('状态').selectedPage === '升级中');
  // The second lesson is paid for after it has begun. Its 200 seconds are 3 minutes and 20
  // seconds, which count as 4 minutes and cost 4 diamonds, so 496 remain.
  await tap(com, '按钮_立即研究');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => levels()[ATTACK] === 2);
  // 200 seconds, by the minute
  expect(store.get('CmdPlayer')!.diamond).toBe(500 - 4);
});

it('gives back what talents have cost when the office changes', async () => {
  const { asked, college, gold, levels, player, store, study, take, tips } = await enterCollege();
  await take(STEWARD);
  // Taken after the office was chosen and before any lesson, this is the sum that must be back at
  // the end.
  const before = gold();
  await study(DOUBLE_BOOKS, true);
  // This lesson is still under way when the office changes, so the refund has to cover it as well
  // as the finished one.
  await study(DOUBLE_BOOKS);
  expect([gold() < before, store.get('CmdEffect')?.baseGoldAdd]).toEqual([true, 10]);
  const open = async () => {
    void college.showPanelCommandCollegeSelectType(0, true);
    await tap((await panel(PanelCommandCollegeSelectType)).com.tm('组件_职业1'), '按钮_选择');
    return (await panel(PanelCommandCollegeResetJob)).com;
  };
  await tap(await open(), '按钮_确定');
  await settled();
  // Without the letter the player gets a tip and no request leaves the client. The one counted is
  // the choice of the first office by take.
  expect([tips.at(-1), asked('CmdConductJobSelectReqMsg')]).toEqual([expect.stringContaining('不足'), 1]);
  // Clears away the panels of the failed attempt, so that open starts afresh.
  await FW.GamePanelMgr.removeAllGamePanel();
  player.put('CmdItem', { refId: LETTER, number: 1 }, LETTER);
  await tap(await open(), '按钮_确定');
  await panel(PanelCommandCollegeTalentTree);
  // All gold is back, the old office's talents are gone, the first talent of the new one is open
  // at level 0, and the letter is used up. The effect on gold falls from 10 to 0 as well.
  expect([gold(), levels(), store.get('CmdItem', String(LETTER))!.number]).toEqual([before, { [ATTACK]: 0 }, 0]);
  expect(store.get('CmdEffect')?.baseGoldAdd).toBe(0);
});

it('shows the row where the player is, and lights what leads on', async () => {
  await enterGame('veteran');
  void (await Game.CtrlMgr.getCtrlCommandCollege())!.showPanel();
  const tree = await panel(PanelCommandCollegeTalentTree);
  await until(() => !!tree.getRunningGameTab());
  await settled();
  // The fourth row spans 540 to 720, so its middle is at 630. A precision of -1 allows a
  // difference of less than 5.
  const list = (tree.getRunningGameTab() as TabCommandCollegeBaseTalent).com.tm('list');
  // The fourth one, in the middle
  expect(list.scrollPane!.scrollY + list.height / 2).toBeCloseTo(3.5 * 180, -1);
  // Both numbers count from 0: talent(2, 1) is the second talent of the third row.
  const talent = (row: number, place: number) =>
    (list.itemAt(row) as Row).tm('list').itemAt(place) as ViewAt<'ui://commandCollege/组件_指挥学院_天赋项'>;
  const running = talent(2, 1);
  expect([running.tmc('升级中').selectedPage, running.tm('line3').tmc('激活').selectedPage]).toEqual(['yes', 'yes']);
  // One way is learned far enough, the other one isn't
  const lines = [talent(3, 0).tm('line5'), talent(3, 1).tm('line4')].map((line) => line.tmc('激活').selectedPage);
  // The last talent stays locked, in keeping with the dark line that leads to it.
  expect([lines, talent(3, 1).tmc('锁').selectedPage]).toEqual([['yes', 'no'], 'yes']);
});

it('shows somebody on each card, also where the offices name nobody', async () => {
  const { college } = await enterCollege();
  const { RefConductJob } = Game.RefMgr;
  // Copies the rows without their pictures, so the shared reference data stays as it is.
  const jobs = RefConductJob.getTlRef().map(({ data }) => ({ data: { ...data, picture: undefined } }));
  vi.spyOn(RefConductJob, 'getTlRef').mockReturnValue(jobs as never);
  void college.showPanel();
  const { com } = await panel(PanelCommandCollegeSelectType);
  const pictures = (['组件_职业1', '组件_职业2'] as const).map((card) => com.tm(card).tm('图片').url);
  expect(pictures).toEqual([expect.stringMatching(/halves/), expect.stringMatching(/halves/)]);
  // The two substitutes must differ, or the cards would show the same person.
  expect(pictures[0]).not.toBe(pictures[1]);
});
