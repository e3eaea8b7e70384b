/*
 * Plays the right side of the main screen against the local server, through the same messages,
 * taps and clock that the game uses. Each test enters the game, puts records or pushes events on
 * the server's side, lets time pass with `advance` and then reads the view. The waits are chosen
 * to fall between the delays in the code under test, so changing a delay there may call for new
 * waits here. Spies stand in for panels where only the call matters.
 */
import { expect, it, vi } from 'vitest';
import { wishAsResident } from '../../../../../localserver/game/people/leagueHelp';
import { joinLeague } from '../../../../../localserver/game/people/leagues';
import { registerOf } from '../../../../../localserver/game/people/register';
import { advance, tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open } from '../../../../../tests/kit/game';
import type { Player } from '../../../../../tests/kit/game';
import { FW } from '../../../../framework/FW';
import { writeJson } from '../../../../framework/utils/json';
import { CmdActivityTypeEnum, CmdRemindType } from '../../../../netProto/CmdInterface';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { MAIL_TYPE } from '../../CtrlUtil';
import { EventCenterEventType } from '../../EventCenter';
import { PanelFreediamond } from '../money/PanelFreediamond';
import type { UIMainRight } from './UIMainRight';

/**
 * Looked up at each call, so the helpers also work after a test has gone back to the login and in
 * again.
 */
const right = (): UIMainRight => FW.GameUIMgr.getGameUIByClassName('UIMainRight') as UIMainRight;

/** Words below the buttons of the column, in its order. */
const column = (): string[] =>
  [...right().com.tm('组件_容器').children]
    .sort((a, b) => b.x - a.x || a.y - b.y)
    .map((button) => (button as Component).tm('title')!.text);

/**
 * The kind is also the key of the record, so a second reminder of the same kind replaces the
 * number of the first.
 */
const remind = ({ player }: Player, kind: CmdRemindType, number: number): void =>
  player.put('CmdRemind', { cmdRemindType: kind, number }, kind);

it('offers more as the player rises, and opens the league to him', async () => {
  const { player, tips } = await enterGame();
  const league = right().getBtnByComFlag('btn_lianmeng');
  expect([column(), league.tmc('未开启')!.selectedPage]).toEqual([[], '是']);
  // Tapped while the lock is still on: the button must answer with the level that it needs.
  await tap(league);
  player.put('CmdPlayer', { level: 7 });
  await advance(100);
  expect([tips, league.tmc('未开启')!.selectedPage]).toEqual([['Leagues open at level 7'], '否']);
  expect(column()).toEqual(['Welcome', 'Events', 'Dragon']);
  player.put('CmdPlayer', { level: 8 });
  await advance(100);
  // The new button has to slip in before the last one, so this checks the order and not just the
  // presence.
  expect(column()).toEqual(['Welcome', 'Events', 'Limited', 'Dragon']);
});

it('opens the mail on the page on which something waits', async () => {
  const client = await enterGame();
  // The mocked panel never opens, which leaves the button free for the next tap.
  const opened = vi.spyOn((await Game.CtrlMgr.getCtrlMail())!, 'showPanelMail').mockResolvedValue(undefined);
  const openMail = async (waiting: Partial<Record<'mail_system' | 'mail_battle' | 'mail_alliance', number>>): Promise<void> => {
    // Kinds that aren't named go back to 0. Otherwise the battle mail of the first call would
    // still win in the second, where the alliance page is expected.
    for (const kind of ['mail_system', 'mail_battle', 'mail_alliance'] as const)
      remind(client, CmdRemindType[kind], waiting[kind] ?? 0);
    await advance(100);
    await tap(right().getBtnByComFlag('btn_youjian'));
  };
  await openMail({ mail_battle: 1, mail_alliance: 2 });
  await openMail({ mail_alliance: 2 });
  await openMail({ mail_system: 1, mail_battle: 1 });
  expect(opened.mock.calls).toEqual([[MAIL_TYPE.MAIL_BATTLE], [MAIL_TYPE.MAIL_FAMILY], [MAIL_TYPE.MAIL_SYSTEM]]);
});

it('lets players help their league while somebody waits for it', async () => {
  const client = await enterGame();
  const { com } = right();
  client.player.change(() => joinLeague(client.player.store));
  // Somebody really has to wait on the server, or the answer would count no help and bring the
  // other tip. The reminder below only sets the number on the badge, where 150 is cut to 99+.
  wishAsResident(client.server, registerOf(client.server).hosts[0]!);
  remind(client, CmdRemindType.league_help, 150);
  await advance(1500);
  expect(com.tm('按钮_帮助', '组件_红点', 'title').text).toBe('99+');
  await tap(com, '按钮_帮助');
  await until(() => client.tips.includes('帮助成功'));
  expect(com.tm('按钮_帮助').shownByPage).toBe(false);
});

it.each([
  { type: 'labor', word: 'May Day' },
  { type: 'christmas', word: 'Xmas' },
  { type: 'lantern_festival', word: 'Lanterns' },
  { type: 'halloween', word: 'Spooks' },
  { type: 'chrismas_2020', word: 'Yule', former: true },
] as const)('shows a festival from its first moment to its last one: $word', async ({ type, word, ...more }) => {
  const { player } = await enterGame();
  player.put('CmdPlayer', { level: 5 });
  const id = 77;
  // Server time is in seconds and `advance` takes milliseconds. The looks fall at about 5, 15 and
  // 35 seconds, which is before, within and after the span from 10 to 30.
  const [startTime, endTime] = [serverNow() + 10, serverNow() + 30];
  const cmdActivityTypeEnum = CmdActivityTypeEnum[type];
  const over = { startTime: 1, endTime: 2 };
  // An earlier activity of the same type, long over, is put first. The button must follow the one
  // that is running and not stop at the first of its type.
  if ('former' in more) player.put('CmdActivitySimple', { id: 76, cmdActivityTypeEnum, cmdActivityTime: over }, 76);
  player.put('CmdActivitySimple', { id, cmdActivityTypeEnum, cmdActivityTime: { startTime, endTime } }, id);
  // Nothing is put from here on, so the column has to notice the beginning and the end by the
  // clock alone.
  await advance(5000);
  expect(column()).not.toContain(word);
  await advance(10_000);
  expect(column()).toContain(word);
  await advance(20_000);
  expect(column()).not.toContain(word);
});

/**
 * The message is JSON: `key` picks the sentence, `param` fills in the name and `click` carries the
 * mail that the report opens.
 */
const battle = (key: string) => writeJson({ content: { fileName: 'mL', key }, param: [{ key: 'Mira' }], click: [{ mailId: 3 }] });

// The cases differ in type and result. Type 11 with a result brings report and mark, an attack of
// type 0 brings the report alone, type 5 is ignored, and a battle without a result shows nothing.
it.each([
  { event: { type: 11, msg: battle('event_battle') }, result: true, shown: { report: 'Battle at Mira', outcome: true } },
  {
    event: { type: 0, msg: battle('event_player_attack') },
    result: true,
    shown: { report: 'Mira is marching on your city', outcome: false },
  },
  { event: { type: 5, msg: battle('event_battle') }, result: true, shown: { report: '', outcome: false } },
  { event: { type: 11, msg: battle('event_battle') }, shown: { report: '', outcome: false } },
])('tells of battles ($event.type, $shown.report)', async ({ event, result, shown }) => {
  const { server, sounds } = await enterGame();
  const cmdGameExtend =
    result === undefined ? null : { clazzName: 'CmdBatterResult', message: server.schema.encode('CmdBatterResult', { result }) };
  server.pushAll('CmdEventBroMsg', { tlCmdEvent: [{ ...event, cmdGameExtend }] });
  // At 800 the mark is fully visible: it has faded in by 500 and starts to fade out at 1500. Much
  // earlier or later, its alpha wouldn't be exactly 1.
  await advance(800);
  const { com } = right();
  const report = com.tm('组件_邮件提示');
  expect({ report: report.visible ? report.tm('文本').text : '', outcome: com.tm('组件_胜败提示').alpha === 1 }).toEqual(shown);
  expect(sounds.includes('zhandoushengli')).toBe(shown.outcome);
  await advance(5000);
  expect([report.visible, com.tm('组件_胜败提示').alpha]).toEqual([false, 0]);
});

// An extension of unknown class must cost no more than itself: the column still fills, and the
// other event of the same push is still told.
it.each(['', 'CmdOfTomorrow'])(
  'is whole, and tells the news, where the server adds what nobody can read (%s)',
  async (clazzName) => {
    const { player, server } = await enterGame();
    const cmdGameExtend = { clazzName, message: new Uint8Array() };
    const cmdActivityTime = { startTime: serverNow(), endTime: serverNow() + 1000 };
    const halloween = { id: 906, cmdActivityTypeEnum: CmdActivityTypeEnum.halloween, cmdActivityTime, cmdGameExtend };
    player.put('CmdActivitySimple', halloween, halloween.id);
    player.put('CmdPlayer', { level: 8 });
    // Entering again has the view built while the activity with the unreadable extension is
    // already there.
    await Game.GameUtil.exitGameToLogin(true);
    await until(() => column().includes('Dragon'));
    server.pushAll('CmdEventBroMsg', {
      tlCmdEvent: [
        { type: 11, msg: battle('event_battle'), cmdGameExtend },
        { type: 12, msg: 'Harvest is over', cmdGameExtend },
      ],
    });
    await until(() => texts(FW.GameSceneMgr.scrollNoticeRoot).includes('Harvest is over'));
    // The result of the battle was in the extension, so without it there is no victory or defeat
    // to report.
    expect(right().com.tm('组件_邮件提示').visible).toBe(false);
  },
);

it('lets the alarm run over the screen with the name that the attacker has chosen', async () => {
  const { player } = await enterGame();
  // The name looks like a tag of the markup. It has to appear letter by letter and not be applied
  // as a size.
  player.announce(writeJson({ content: { fileName: 'mL', key: 'event_player_attack' }, param: [{ key: '[size=999]' }] }));
  await until(() => texts(FW.GameSceneMgr.scrollNoticeRoot).includes('[size=999] is marching on your city'));
});

it.each([
  { isSold: true, calls: [[1, true]] },
  { isSold: false, calls: [] },
])('presents a pack that the server offers once the player is free, and only once ($isSold)', async ({ calls, isSold }) => {
  const { player } = await enterGame();
  vi.spyOn(Game.AppSdk, 'isShowPayBtn').mockReturnValue(isSold);
  const presented = vi.spyOn((await Game.CtrlMgr.getCtrlShopl())!, 'showPanelPushSpecialGiftAwait').mockReturnValue();
  // Only `buyTimes` differs between the calls, so the second one changes the record but offers the
  // same pack 1.
  const offer = (buyTimes: number): void =>
    player.put('CmdRechargeBargainRecommend', {
      tlCmdRechargeBargainRecommendGift: [{ refId: 1, time: serverNow(), buyTimes, close: 0, type: 1 }],
    });
  const panel = await open(PanelFreediamond);
  offer(0);
  // The open panel keeps the player busy over several looks, which come once a second.
  await advance(3000);
  expect(presented).not.toHaveBeenCalled();
  await panel.closePanel();
  await advance(1500);
  offer(1);
  // The pack is already among those presented, so the changed offer must not add a second call.
  await advance(1500);
  expect(presented.mock.calls).toEqual(calls);
});

it.each([
  { leader: 5n, tip: 'Mira rallies against Bram' },
  { leader: undefined, tip: undefined },
])('tells of rallies of others ($leader)', async ({ leader, tip }) => {
  const { player, server } = await enterGame();
  // Without a given leader the player leads the rally himself, and then no bubble may appear.
  const id = leader ?? player.store.get('CmdPlayer')!.id;
  server.answers.CmdLeagueMassReqMsg = ({ leagueMassId }) => ({
    cmdLeagueMass: { leagueMassId, tlCmdLeagueMassPlayer: [{ cmdBasePlayer: { id } }] },
  });
  const msg = writeJson({
    content: { fileName: 'mL', key: 'event_player_rally' },
    param: [{ key: 'Mira' }, { key: 'Bram' }],
    click: [{ massId: 9 }],
  });
  server.pushAll('CmdEventBroMsg', { tlCmdEvent: [{ type: 11, msg }] });
  await advance(1000);
  const { parent } = right().getBtnByComFlag('btn_lianmeng');
  // The bubble is added to the parent of the league's button and so stands last. Without it the
  // last child has no such text, which gives undefined.
  expect((parent!.children.at(-1) as Component).tm('文本_内容')?.text).toBe(tip);
});

it('tells once a day of the contest of commanders, and leaves the button beside it alone meanwhile', async () => {
  await enterGame();
  vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  // Has the column rebuilt with all functions open, so that the count taken below already includes
  // these buttons.
  Game.dispatchEvent(EventCenterEventType.updateMainUIRight);
  vi.spyOn(Game.ModelMgr.ModelActivity, 'isHaveOpenTime').mockReturnValue(true);
  // This is the container's live list: the tip is added to it, so its length tells whether the tip
  // is there.
  const { children } = right().com.tm('组件_容器');
  const bubble = (): boolean => children.some((button) => (button as Component).tm('组件_气泡')?.visible);
  const before = children.length;
  const pass = async (milliseconds: number): Promise<[tips: number, bubble: boolean]> => {
    await advance(milliseconds);
    return [children.length - before, bubble()];
  };
  // Opening and closing a panel is what triggers the check for the tip.
  const visit = async (): Promise<void> => (await open(PanelFreediamond)).closePanel();
  await visit();
  // Looks at about 1, 4 and 9 seconds. The tip stays for 3.5, and the bubble is held back for 5
  // more, until 8.5.
  expect([await pass(1000), await pass(3000), await pass(5000)]).toEqual([
    [1, false],
    [0, false],
    [0, true],
  ]);
  // The check was used up by the first visit, so neither a new tip nor a new pause of the bubble
  // follows.
  await visit();
  expect(await pass(1000)).toEqual([0, true]);
});
