/*
 * Drives the operator's notice, scrolling texts, the reconnect box and the guide to a first league
 * through a game from the test kit. `startGame` leaves the login to `enter`, so that spies are in
 * place before notice, offers and tutorial begin; `enterGame` gives a player who is in the game
 * already. Time moves by `advance` and `sleep`, and `until` waits for what a step sets off without
 * being awaited.
 */
import { expect, it, vi } from 'vitest';
import { advance, expectReport, tap, texts, until } from '../../../../../tests/kit';
import { enterGame, open, panel, settled, sleep, startGame } from '../../../../../tests/kit/game';
import { clock } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { EventCenterEventType } from '../../EventCenter';
import { PanelLeagueGuide } from './PanelLeagueGuide';
import { PanelNetTip } from './PanelNetTip';
import { PanelNotice } from './PanelNotice';

/** Brings the veteran into the city as at a real login. */
async function enter(): Promise<void> {
  await Game.GameUtil.enterGameAfterLogin();
  await Game.GameUtil.enterMainCity();
  await settled();
}

it('shows the operator’s news, which then aren’t new any more', async () => {
  const { sounds } = await startGame('veteran');
  await enter();
  const { com } = await panel(PanelNotice);
  const [words] = texts(com.tm('list'));
  // The empty line of the notice comes out as a no-break space between two line feeds.
  expect(words).toMatch(/^亲爱的将军：\n\u00a0\n灯塔/);
  // Asking the operator again must not make a notice new that the player has just been shown.
  await Game.ModelMgr.ModelNotice.requestNotice();
  expect([Game.ModelMgr.ModelNotice.isHaveNewNotice(), sounds]).toEqual([false, []]);
  await tap(com, '按钮_确定');
  await until(() => !FW.GamePanelMgr.getGamePanelByClass(PanelNotice));
});

// Each case lets another step between login and tutorial go its own way. The outcome is the same
// for all: the tutorial starts exactly once and no loading is left on the screen.
it.each([
  { what: 'there is a notice', prepare: () => {} },
  { what: 'there is none', prepare: () => vi.spyOn(Game.ModelMgr.ModelNotice, 'requestNotice').mockResolvedValue(undefined) },
  {
    what: 'the operator doesn’t answer',
    // This promise never settles, so the login can go on only if the wait for it has a limit.
    prepare: () => vi.spyOn(Game.ModelMgr.ModelNotice, 'requestNotice').mockReturnValue(new Promise(() => {})),
  },
  {
    what: 'an offer of the shop fails',
    prepare: () => {
      // Without a first payment the first of the offers can be due, so that one of them asks for
      // the shop. The rejection holds for a single call; whoever asks later gets the real shop.
      vi.spyOn(Game.ModelMgr.ModelRecharge, 'hasFirstPay').mockReturnValue(false);
      vi.spyOn(Game.CtrlMgr, 'getCtrlShopl').mockRejectedValueOnce(new Error('Closed'));
    },
    report: 'Closed',
  },
  {
    what: 'the notice fails',
    // The error arises inside `findAndOpen`. `openNotice` has to catch it there, or offers and
    // tutorial would never follow.
    prepare: () => vi.spyOn(Game.ModelMgr.ModelNotice, 'showNoticeRequest').mockRejectedValue(new Error('Torn')),
    report: 'Torn',
  },
])('begins the tutorial after the login when $what', async ({ prepare, report }) => {
  await startGame('veteran');
  const start = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'start');
  // After `startGame`, because the spies need the managers of `Game`, and before `enter`, which
  // already asks for the notice.
  prepare();
  await enter();
  await until(() => expect(start).toHaveBeenCalledOnce());
  if (report) expectReport(report);
  // An index of 0 means that no offer holds the tutorial back any longer, a failed one included.
  expect([Game.GameUtil.guildStartIndex, Game.CtrlMgr.CtrlLoading.isShowLoading()]).toEqual([0, false]);
});

it('waits with the tutorial until the offers of the day have their places', async () => {
  await startGame('veteran');
  const start = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'start');
  let queued = (): void => {};
  vi.spyOn(Game.ModelMgr.ModelRecharge, 'hasFirstPay').mockReturnValue(false);
  // The promise is made right here, so `queued` is its resolver from this line on. It resolves to
  // undefined: the offer then opens nothing, but still counts as having its place.
  vi.spyOn(Game.CtrlMgr, 'getCtrlShopl').mockReturnValueOnce(new Promise((resolve) => (queued = () => resolve(undefined))));
  await enter();
  await advance(1000);
  // The city has been there for a second, yet the offer still waits for the shop and keeps its
  // hold on the tutorial.
  expect(start).not.toHaveBeenCalled();
  queued();
  await until(() => expect(start).toHaveBeenCalledOnce());
});

it('waits three seconds for a notice, and says where there is none', async () => {
  const { tips } = await enterGame();
  // No answer ever comes, so only the time limit can end the wait. It is read from the engine's
  // clock and rounded to seconds: 3016 ms would still count as 3.
  vi.spyOn(FW.Http, 'get').mockReturnValue(new Promise(() => {}));
  const begun = clock.now;
  expect(await Game.CtrlMgr.CtrlTip.showPanelNotice(true, 'Nothing new')).toBe(false);
  expect([Math.round((clock.now - begun) / 1000), tips]).toEqual([3, ['Nothing new']]);
});

it('lets texts run over the screen one after another, planned ones first', async () => {
  await enterGame();
  const { CtrlTip } = Game.CtrlMgr;
  // There is a siege at noon
  vi.spyOn(Game.ModelMgr.ModelCapital, 'showNoticeActivityOpen').mockReturnValue();
  const times = { intervalSecond: 1, startTime: 0, endTime: 0 };
  const play = (id: number, content: string): void => CtrlTip.showScrollNotice({ id, content, ...times });
  for (const [id, content] of [
    [0, 'one'],
    [0, 'two'],
    [7, 'three'],
    [0, 'four\nlines'],
  ] as const)
    play(id, content);
  // A set keeps the order in which texts were first seen and takes each only once, however many
  // looks catch it. 'three' has an id other than 0 and passes 'two', which was waiting before it,
  // but not 'one'.
  const shown = new Set<string>();
  const look = (): void => texts(FW.GameSceneMgr.scrollNoticeRoot).forEach((text) => shown.add(text));
  // 150 looks, 200 ms apart, cover 30 seconds: long enough for four texts, and close enough
  // together to miss none.
  for (let i = 0; i < 150; i++) {
    await advance(200);
    look();
  }
  // The line feed in 'four' has become a no-break space.
  expect([...shown]).toEqual(['one', 'three', 'two', 'four\u00a0lines']);
  play(0, 'five');
  await advance(2000);
  // Clearing takes away a text in the middle of its run. 'six' shows that the queue isn't stuck
  // afterwards.
  CtrlTip.clearScrollNotice();
  expect(texts(FW.GameSceneMgr.scrollNoticeRoot)).toEqual([]);
  play(0, 'six');
  await advance(2000);
  look();
  expect(shown).toContain('six');
});

it('runs only where nothing lies over its place, and tells what is planned once in some hours', async () => {
  await enterGame();
  const { CtrlTip } = Game.CtrlMgr;
  const shown = (): string[] => texts(FW.GameSceneMgr.scrollNoticeRoot);
  const fair = { id: 7, content: 'A fair', intervalSecond: 60, startTime: 0, endTime: 0 };
  CtrlTip.showScrollNotice(fair);
  await advance(1000);
  const seen = [shown()];
  const window = await open(PanelNetTip);
  // The panel lies over the place of the text all this time; the text comes back only when it is
  // closed.
  await advance(20_000);
  seen.push(shown());
  await window.closePanel();
  await advance(2000);
  seen.push(shown());
  // Lets the text run to its end, or the next look would still find it.
  await advance(20_000);
  // The first repeat comes right after the run, the second a minute later. Neither is shown
  // although both have new ids, so it is the same words that are held back. After three more hours
  // they run again.
  for (const wait of [60_000, 3 * 3_600_000]) {
    // What is told at once has an id of its own
    CtrlTip.showScrollNotice({ ...fair, id: wait });
    await advance(1000);
    seen.push(shown());
    sleep(wait);
    await advance(1000);
  }
  CtrlTip.showScrollNotice(fair);
  await advance(1000);
  expect([...seen, shown()]).toEqual([['A fair'], [], ['A fair'], [], [], ['A fair']]);
});

it('has the world reconnected by a tap', async () => {
  await enterGame();
  const reconnect = vi.fn();
  // The tap is checked by this event, not by a connection that comes up.
  Game.addListener(EventCenterEventType.netWorldReconnect, {}, reconnect);
  await tap((await open(PanelNetTip)).com, '按钮_确定');
  await until(() => expect(reconnect).toHaveBeenCalledOnce());
});

it('leads a player to his first league, with a gift', async () => {
  const { player, server } = await enterGame();
  const { CtrlTip } = Game.CtrlMgr;
  player.put('CmdPlayer', { level: 8 });
  await settled();
  // What comes with the level
  await FW.GamePanelMgr.removeAllGamePanel();
  player.push('CmdLeagueFirstTipsBroMsg', { status: 1 });
  await settled();
  const { com } = FW.GameUIMgr.getGameUI(PanelLeagueGuide)!;
  expect(texts(com)).toEqual(['您的盟友赠送您一份礼物', '100', '1', '加入']);
  const showReward = vi.spyOn(CtrlTip, 'showPanelShowReward');
  await tap(com, '按钮_加入');
  await until(() => expect(showReward).toHaveBeenCalledOnce());
  // The same 100 and 1 that the guide has promised; further down the server's store has the 100 as
  // diamonds.
  expect(showReward.mock.lastCall![0]).toMatchObject([{ refId: 11, number: 100 }, { number: 1 }]);
  expect(FW.GamePanelMgr.getGamePanelByClassName('PanelLeague')).toBeDefined();
  expect(Game.ModelMgr.ModelPlayer.firstLeagueHelpState).toBe(2);
  expect(Game.ModelMgr.ModelLeague.getCmdPlayerLeagueInfo()).toMatchObject({ leagueName: 'Oak League' });
  expect(server.store.get('CmdPlayer')!.diamond).toBe(100);
  await settled();
  expect(FW.GameUIMgr.getGameUI(PanelLeagueGuide)).toBeUndefined();
});
