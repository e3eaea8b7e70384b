import { expect, it, vi } from 'vitest';
import { courtOf } from '../../../localserver/game/capital/Court';
import { joinLeague, LEAGUES } from '../../../localserver/game/people/leagues';
import { registerOf } from '../../../localserver/game/people/register';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { landmarks } from '../../../localserver/game/world/population';
import { worldOf } from '../../../localserver/game/world/World';
import { now } from '../../../localserver/protocol';
import { addRole } from '../../../localserver/roles';
import { advance, expectReport, tap, until } from '../../../tests/kit';
import { enterGame, open, panel, sleep } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { RefJson } from '../../framework/ref/RefJson';
import type { CmdActivityCapitalInfoRspMsg } from '../../netProto/messages';
import { PanelPlayerInfo } from '../../script/controller/playerInfo/PanelPlayerInfo';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import { PanelCapitalAffair } from './affairs/PanelCapitalAffair';
import { PanelCapitalChangeNotice } from './affairs/PanelCapitalChangeNotice';
import { PanelCapitalGiftBagSend } from './gifts/PanelCapitalGiftBagSend';
import { PanelCapitalHistory } from './PanelCapitalHistory';
import { PanelCapitalOfficer } from './officers/PanelCapitalOfficer';
import { PanelCapitalOfficerSet } from './officers/PanelCapitalOfficerSet';
import { siegeState } from './siegeState';
import type { TablCapitalOfficerSet } from './officers/TablCapitalOfficerSet';

const DAY = 86_400;

it('knows what comes next, also after a war between servers', async () => {
  await enterGame();
  const { ModelCapital, ModelCrossService: war } = Game.ModelMgr;
  // The clock stands at noon on a Wednesday; sieges begin on Sundays at 20:00
  const noon = now() - (now() % 3600);
  const state = (startTime: number) => {
    const { running, until: end } = siegeState({ startTime, endTime: noon + 60 });
    return [running, end && Math.round((end - noon) / 60)];
  };
  expect([state(noon + 600), state(0)]).toEqual([
    ['否', 10],
    ['是', 1],
  ]);
  vi.spyOn(ModelCapital, 'getActivityOpenHaveTime').mockReturnValue(3600);
  expect(state(noon + 600)[0]).toBe('未开启');
  vi.mocked(ModelCapital.getActivityOpenHaveTime).mockReturnValue(0);
  vi.spyOn(war, 'checkIsOpen').mockReturnValue(true);
  vi.spyOn(war, 'startTime', 'get').mockReturnValue(noon - 12 * 3600);
  expect(state(0)).toEqual(['否', (11 * DAY + 8 * 3600) / 60]);
});

it('asks a late server with ever longer pauses, and not at all while another page is shown', async () => {
  const { server } = await enterGame();
  const told = { startTime: now() + 2, endTime: now() + 2 } as CmdActivityCapitalInfoRspMsg;
  server.answers.CmdActivityCapitalInfoReqMsg = () => told;
  const activity = (await Game.CtrlMgr.getCtrlActivity())!;
  await activity.showActivityPanel('TabCapital');
  const hub = await panel(PanelActivity);
  const asked = (): number => server.received.splice(0).filter((name) => name === 'CmdActivityCapitalInfoReqMsg').length;
  await advance(2000);
  asked();
  await advance(20_000);
  const late = asked();
  expect([late > 1, late < 6]).toEqual([true, true]);
  hub.swithToTab(hub['buttons'].find(({ className }) => className !== 'TabCapital')!.className);
  await advance(1000);
  asked();
  await advance(60_000);
  expect(asked()).toBe(0);
});

it('has the king appoint from the card of a player, and dismiss once the office is no longer fresh', async () => {
  const { server } = await enterGame('veteran');
  const court = courtOf(worldOf(server));
  const somebody = registerOf(server).residents.find(({ player: { id } }) => !court.officeOf(id))!.player;
  await until(() => Game.ModelMgr.ModelCapital.isOfficerIsCapital());
  const board = await open(PanelCapitalOfficer);
  await Game.CtrlMgr.CtrlPlayerInfo.showPanel(somebody.id);
  const card = await panel(PanelPlayerInfo);
  await tap(card.com, '按钮_任命官职');
  const window = await panel(PanelCapitalOfficerSet);
  await until(() => !!window.getRunningGameTab());
  const offices = window.getRunningGameTab() as TablCapitalOfficerSet;
  const list = offices.com.tm('list');
  // The last one: the list is scrolled to it
  const QUARTERMASTER = 4;
  const row = () => list.itemAt(QUARTERMASTER) as ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_官职任命_项'>;
  await until(() => server.received.includes('CmdCapitalOfficerInfoReqMsg') && list.numItems > QUARTERMASTER);
  list.scrollToView(QUARTERMASTER);
  await until(() => row().tmc('状态').selectedPage === '空缺');
  await tap(row(), '按钮_任命');
  await until(() => row().tmc('状态').selectedPage === '冷却');
  await until(() => card.com.tmc('职位').isOn);
  const holder = () => board.com.tm('list').itemAt(QUARTERMASTER) as ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_官职_项'>;
  await until(() => holder().tm('文本_名字').text === somebody.name);
  expect([court.officeOf(somebody.id), card.com.tmc('撤销官职cd').isOn]).toEqual([6, true]);

  sleep(3_601_000);
  await until(() => row().tmc('状态').selectedPage === '有人');
  await tap(row(), '按钮_撤销');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => row().tmc('状态').selectedPage === '空缺');
  expect(court.officeOf(somebody.id)).toBe(0);
});

it('shows who rules after a siege, and leaves the former king none of his rights', async () => {
  const { accounts, server } = await enterGame('veteran');
  const world = worldOf(server);
  void world.run();
  await until(() => Game.ModelMgr.ModelCapital.isOfficerIsCapital());
  const board = await open(PanelCapitalOfficer);
  void (await Game.CtrlMgr.getCtrlActivityCapital())!.showPanelCapitalAffair();
  const { com } = await panel(PanelCapitalAffair);
  const boost = () => com.tm('list').itemAt(1) as ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_内政_项'>;
  await until(() => com.tmc('编辑宣言').isOn && boost().tmc('操作').isOn);
  const ada = addRole(server, accounts.add('Ada'), { name: 'Ada' } as never);
  joinLeague(ada.store, 1, LEAGUES[1]);
  world.settle(ada, BIRTH_ZONE);
  world.sieges.take(
    landmarks.find(({ extension }) => extension?.[0] === 'CmdWorldCapitalExtend')!,
    ada,
  );
  // The same second brings the court its king
  world.sieges.step();
  await until(() => board.com.tm('组件_官职', '文本_名字').text === ada.store.get('CmdPlayer')!.name);
  await until(() => !com.tmc('编辑宣言').isOn && !boost().tmc('操作').isOn);
});

it('lets the king write to all and send gifts, one for each player', async () => {
  const { player, server, tips } = await enterGame('veteran');
  await until(() => Game.ModelMgr.ModelCapital.isOfficerIsCapital());
  void (await Game.CtrlMgr.getCtrlActivityCapital())!.showPanelCapitalAffair();
  const { com } = await panel(PanelCapitalAffair);
  await until(() => com.tm('组件_宣言', '文本_宣言').text.includes('soup'));
  await tap(com, '按钮_编辑宣言');
  const dialog = await panel(PanelCapitalChangeNotice);
  dialog.com.tm('文本_输入', 'title').text = '[b]Peace[/b] {name}';
  await tap(dialog.com, '按钮_确定');
  await until(() => com.tm('组件_宣言', '文本_宣言').text === '[b]Peace[/b] {name}');
  // One boost runs already
  const boost = com.tm('list').itemAt(1) as ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_内政_项'>;
  await tap(boost, '按钮_颁布');
  expect([boost.tm('按钮_颁布').greyed, tips.at(-1)]).toEqual([true, '已经有增益效果生效中，请稍后再试']);
  expect(server.received).not.toContain('CmdCapitalBuffUseReqMsg');

  const received = (): number =>
    player.store.rows('CmdFlowMessage').filter(({ extend }) => extend?.clazz === 'CmdFlowMessageCapitalGiftBag').length;
  for (const isGranted of [true, false]) {
    const gifts = await open(PanelCapitalGiftBagSend, player.role!.id);
    await until(() => gifts.com.tm('list').numItems > 0);
    const gift = gifts.com.tm('list').itemAt(0) as ViewAt<'ui://activityCapital/组件_活动_皇城争夺战_赠予礼包_项'>;
    await tap(gift, '按钮_赠予');
    await until(() => gifts.isDestroyed() === isGranted);
    await advance(500);
    expect([gifts.isDestroyed(), received()]).toEqual([isGranted, 1]);
  }
  await FW.GamePanelMgr.removeAllGamePanel();
});

it('asks for no king before the first one', async () => {
  const { server } = await enterGame();
  const asked: string[] = [];
  server.answers.CmdCapitalKingHistoryReqMsg = ({ endIndex, startIndex }) => {
    asked.push(`${startIndex}-${endIndex}`);
    const ids = Array.from({ length: Math.min(endIndex, 8) - startIndex + 1 }, (_, i) => startIndex + i);
    return { tlCmdCapitalKingHistory: ids.map((id) => ({ id, startTime: id })), totalIndex: 8 };
  };
  const { com } = await open(PanelCapitalHistory);
  await until(() => com.tm('list').numItems >= 6);
  com.tm('list').emit('pullUp');
  await until(() => com.tm('list').numItems === 8);
  expect(asked).toEqual(['1-6', '7-8']);
});

it('has an office that is neither an honour nor a burden on no list, and reports those that it does not know', async () => {
  const { server } = await enterGame('veteran');
  const rows = Game.RefMgr.RefCapitalOfficer.getTlRef();
  const between: (typeof rows)[number] = new RefJson();
  between.load({ ...rows[1]!.data, id: 1000 });
  vi.spyOn(Game.RefMgr.RefCapitalOfficer, 'getTlRef').mockReturnValue([...rows, between]);
  server.answers.CmdCapitalOfficerInfoReqMsg = () => ({ tlCmdCapitalOfficer: [{ type: 77, lastTime: 0 }] });
  const window = await open(PanelCapitalOfficerSet, { id: 1n });
  const running = () => window.getRunningGameTab() as TablCapitalOfficerSet | undefined;
  await until(() => expectReport('There is no office 77'));
  const honours = running();
  window.swithToTab('TablCapitalOfficerSet1');
  await until(() => expectReport('There is no office 77'));
  // All but the king's and that one
  expect([honours, running()].reduce((sum, tab) => sum + tab!.com.tm('list').numItems, 0)).toBe(rows.length - 1);
});
