import { expect, it } from 'vitest';
import { BIRTH_ZONE } from '../../../localserver/game/world/land';
import { worldOf } from '../../../localserver/game/world/World';
import { Refusal } from '../../../localserver/game/requests';
import { tap, texts, until } from '../../../tests/kit';
import { enterGame, open, panel, settled, sleep } from '../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../tests/kit/world';
import { FW } from '../../framework/FW';
import { PanelTip } from '../../script/controller/tip/boxes/PanelTip';
import { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { serverNow } from '../../script/utils/serverCalendar';
import { PanelWorldLeagueMoveTips } from './moving/PanelWorldLeagueMoveTips';
import { PanelWorldMoveBase } from './moving/PanelWorldMoveBase';
import { PanelWorldBarrier } from './shield/PanelWorldBarrier';

const HOUR = 3600;
const SCROLL = 504_006;
const LEAGUE_SCROLL = 504_007;

/** Enters the map of the local server, with a city that it has found a place for. */
async function visitWorld(zone = BIRTH_ZONE) {
  const client = await enterGame();
  const world = worldOf(client.server);
  const { role } = client.player;
  const home = world.settle(role!, zone);
  client.player.put('CmdPlayer', { level: 20, diamond: 5000, worldZoneId: zone, x: home.x, y: home.y });
  await settled();
  await Game.CtrlMgr.CtrlUI.goToWorld();
  await until(() => Game.onWorld && !Game.CtrlMgr.CtrlLoading.isShowLoading());
  // In sight of the city
  const free = [...Array(24).keys()].map((i) => home.x - 12 + i).find((x) => world.isFree({ x, y: home.y + 9 }, 2))!;
  return { ...client, world, home, free: { x: free, y: home.y + 9 }, ctrl: Game.CtrlMgr.CtrlWorld! };
}

const diamonds = (): number => Game.ModelMgr.ModelPlayer.getNumPropertyByKey('diamond');

it('moves the city for a scroll, and else for diamonds, of which rank saves some', async () => {
  const { ctrl, free, home, player, world } = await visitWorld();
  player.put('CmdItem', { refId: SCROLL, number: 1 }, SCROLL);
  await settled();
  void ctrl.showPanelWorldMoveBase(free.x, free.y);
  const { com } = await panel(PanelWorldMoveBase);
  expect([com.tm('number').text, com.tmc('迁城道具').selectedPage]).toEqual(['1', '有']);
  await tap(com, '按钮_使用');
  await until(() => FW.GamePanelMgr.isNoPanel());
  const city = (): object | undefined => Game.ModelMgr.ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
  expect([world.homeOf(player.role!), city(), diamonds()]).toMatchObject([free, { minX: free.x, minY: free.y }, 5000]);
  const effects = ctrl.world!.building!.getGCompont('showEffectFlag')!;
  await until(() => effects.numChildren === 1);
  await until(() => effects.numChildren === 0);

  player.put('CmdPlayer', { vipLevel: 1 });
  await settled();
  void ctrl.showPanelWorldMoveBase(home.x, home.y);
  const again = await panel(PanelWorldMoveBase);
  expect(texts(again.com.tm('按钮_立刻使用')).filter((text) => /^\d+$/.test(text))).toEqual(['1000', '900']);
  await tap(again.com, '按钮_立刻使用');
  await until(() => FW.GamePanelMgr.isNoPanel());
  expect([world.homeOf(player.role!), diamonds()]).toMatchObject([{ x: home.x, y: home.y }, 4100]);
});

it.each([
  { held: [SCROLL, LEAGUE_SCROLL], name: 'League Moving Scroll', itemId: LEAGUE_SCROLL },
  { held: [SCROLL], name: 'Moving Scroll', itemId: SCROLL },
  { held: [], name: 'Moving Scroll', itemId: 0 },
])('moves the city beside the league with $held', async ({ held, itemId, name }) => {
  const { player, server, tips } = await enterGame();
  for (const refId of held) player.put('CmdItem', { refId, number: 1 }, refId);
  player.put('CmdPlayer', { diamond: 1000 });
  await settled();
  server.answers.CmdLeagueMoveInviteOperateReqMsg = () => ({ isSuccess: false });
  const { com } = await open(PanelWorldLeagueMoveTips);
  expect(com.tm('name').text).toBe(name);
  await tap(com, itemId ? '按钮_使用' : '按钮_立刻使用');
  await settled();
  expect([server.lastRequest('CmdLeagueMoveInviteOperateReqMsg'), tips]).toEqual([{ isAgree: true, itemId }, []]);
  expect(FW.GamePanelMgr.isNoPanel()).toBe(false);
});

it('leads to the new place of the city beside the league', async () => {
  const { ctrl, player, tips } = await visitWorld(3003);
  player.put('CmdPlayerLeagueInfo', { leagueId: 1n });
  ctrl.showPanelWorldLeagueMoveTips();
  await tap((await panel(PanelWorldLeagueMoveTips)).com, '按钮_立刻使用');
  const city = () => Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  await until(() => {
    const { x, y } = ctrl.world!.getStageCenterGridPos();
    return Math.hypot(city().x - x, city().y - y) < 2 && tips.length > 0;
  });
  // Whoever misses the answer asks again, and pays once
  await Game.AppNetwork.send('CmdLeagueMoveInviteOperateReqMsg', { isAgree: true, itemId: 0 });
  expect([tips, diamonds(), city().worldZoneId]).toEqual([['迁城成功'], 4000, BIRTH_ZONE]);
});

const shieldEnd = (): number => Game.ModelMgr.ModelWorldItem.getMyWorldItem()?.getCmdWorldPlayerExtend()?.barrierEndTime ?? 0;

it('sells shields at the reduced price of a rank as often as the VIP shop does in a day, and then at the usual one', async () => {
  const { ctrl, player, server } = await visitWorld();
  const { goods, limitNumber } = Game.RefMgr.RefShopVip.getData(2)!;
  player.put('CmdPlayer', { vipLevel: 1 });
  await settled();
  await Game.AppNetwork.send('CmdShopVipBuyReqMsg', { refId: 2, number: limitNumber - 1 });
  player.put('CmdItem', { number: 0 }, goods[0]!.refId);
  await settled();
  const before = diamonds();
  const prices: (string | number)[] = [];
  const price = (): string | number => com.tm('按钮_立刻使用').tm('文本_需要数量').text;
  server.answers.CmdItemUseBaseBarrierReqMsg = () => {
    throw new Refusal('');
  };
  void ctrl.showPanelWorldBarrier2();
  const { com } = await panel(PanelWorldBarrier);
  for (let i = 0; i < 2; i++) {
    await tap(com.tm('组件_护盾2'), '按钮_透明');
    prices.push(price());
    await tap(com, '按钮_立刻使用');
    await tap((await panel(PanelTip)).com, '按钮_确定');
    await settled();
    player.put('CmdItem', { number: 0 }, goods[0]!.refId);
    await settled();
  }
  expect([prices, before - diamonds()]).toEqual([['144', '180'], 324]);
  await tap(com.tm('组件_护盾2'), '按钮_透明');
  expect(price()).toBe('180');
  sleep(12 * HOUR * 1000);
  await until(() => price() === '144');
});

it('sells a shield once, and asks before the old one is lost', async () => {
  const { ctrl, server } = await visitWorld();
  server.misbehaviour.late = true;
  const bought = (): number => server.received.filter((name) => name === 'CmdShopDiamondBuyReqMsg').length;
  const start = async () => {
    void ctrl.showPanelWorldBarrier2();
    const { com } = await panel(PanelWorldBarrier);
    return com;
  };
  const agree = async (): Promise<void> => {
    await tap((await panel(PanelTip)).com, '按钮_确定');
    await settled();
  };

  // It can't be used yet, but stays the player's
  const use = server.answers.CmdItemUseBaseBarrierReqMsg!;
  server.answers.CmdItemUseBaseBarrierReqMsg = () => {
    throw new Refusal('');
  };
  let com = await start();
  await tap(com, '按钮_立刻使用');
  await agree();
  expect([bought(), com.tmc('使用方式').selectedPage]).toEqual([1, '道具']);
  server.answers.CmdItemUseBaseBarrierReqMsg = use;
  await tap(com, '按钮_确定');
  await until(() => FW.GamePanelMgr.isNoPanel() && shieldEnd() > 0);
  expect([bought(), Math.round((shieldEnd() - serverNow()) / HOUR)]).toEqual([1, 4]);

  com = await start();
  await tap(com.tm('组件_护盾3'), '按钮_透明');
  await tap(com, '按钮_立刻使用');
  await agree();
  await (await panel(PanelTip)).closePanel();
  expect(bought()).toBe(1);
  await tap(com, '按钮_立刻使用');
  await agree();
  await agree();
  await until(() => FW.GamePanelMgr.isNoPanel() && shieldEnd() > serverNow() + 5 * HOUR);
  expect([bought(), diamonds()]).toEqual([2, 4500]);
});

it.each([
  { left: 26 * HOUR, marchesTo: 101, tip: '当前护盾剩余1天02:00:00,是否确认使用道具或钻石替换!' },
  { left: 59, marchesTo: 201, tip: '当前护盾剩余00:00:59,是否确认使用道具或钻石替换!' },
  { left: 0, marchesTo: 101, toast: '请先撤回城外部队，再使用护盾' },
  { left: -5, marchesTo: 201 },
])('lets the player put up a shield with $left seconds left of one, and an army on its way to $marchesTo', async (scene) => {
  const { player, tips } = await enterWorld();
  const { id } = player.role!;
  player.put('CmdMarch', { id: 1, playerId: id, toType: scene.marchesTo }, 1);
  const barrierEndTime = scene.left && serverNow() + scene.left;
  const city = new WorldItem();
  city.setCmdWorldPoint(worldPoint(101, 1, 1, { id }, ['CmdWorldPlayerExtend', { cmdBasePlayer: { id }, barrierEndTime }]));
  await settled();
  Game.CtrlMgr.CtrlWorld!.showPanelWorldBarrier(city);
  await settled();
  const { GamePanelMgr } = FW;
  const question = GamePanelMgr.getGamePanelByClass(PanelTip);
  expect([question?.com.tm('组件_内容', '文本_提示内容').text, tips]).toEqual([scene.tip, scene.toast ? [scene.toast] : []]);
  if (question) await tap(question.com, '按钮_确定');
  await settled();
  expect(!!GamePanelMgr.getGamePanelByClass(PanelWorldBarrier)).toBe(!scene.toast);
});
