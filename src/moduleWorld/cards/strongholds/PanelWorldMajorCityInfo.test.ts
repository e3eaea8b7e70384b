import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { FW } from '../../../framework/FW';
import { CmdMarchType } from '../../../netProto/CmdInterface';
import type { CmdWorldMajorCityExtend } from '../../../netProto/messages';
import { childOf } from '../../../script/controller/common/rows/children';
import { PanelTip } from '../../../script/controller/tip/boxes/PanelTip';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { Loader } from '../../../uikit';
import { PanelWorldMajorCityInfo } from './PanelWorldMajorCityInfo';
import type { TappedStronghold } from './PanelWorldMajorCityInfo';

const STRONGHOLD = 601;
const ZONE = 3003;
const [X, Y] = [7, 9];
const [HELD, RECOVERING] = [1, 2];
const FRIEND = 77n;

let client: Player;
let me: bigint;
let marches: unknown[][];
beforeEach(async () => {
  client = await enterWorld();
  me = client.player.role!.id;
  client.player.put('CmdPlayer', { stamina: 100, level: 40 });
  client.player.put('CmdPlayerLeagueInfo', { leagueId: 1n, code: 'OAK' });
  vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  marches = [];
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockImplementation(async (...march) => void marches.push(march));
  await settled();
});

type Stronghold = Partial<CmdWorldMajorCityExtend>;

function itemOf(stronghold: Stronghold): WorldItem {
  const item = new WorldItem();
  item.setCmdWorldPoint(worldPoint(STRONGHOLD, X, Y, {}, ['CmdWorldMajorCityExtend', { worldZoneId: ZONE, ...stronghold }]));
  return item;
}

async function openCard(stronghold: Stronghold, more: Partial<TappedStronghold> = {}, info: object = {}) {
  client.server.answers.CmdWorldMajorCityInfoReqMsg = () => info;
  const worldItem = itemOf(stronghold);
  void Game.CtrlMgr.CtrlWorld!.showPanelWorldMajorCityInfo({ minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem, ...more });
  const { com } = await panel(PanelWorldMajorCityInfo);
  const body = childOf(com, '组件_弹窗')!;
  await until(() => body.visible);
  return { body, worldItem };
}

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelWorldMajorCityInfo);
const close = async (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelWorldMajorCityInfo);

const WORDS = ['刷新中', '驻守中', '立即刷新', '侦查', '攻击', '放弃', '求援', '协防', '驻军', '前往', '无人占领'];
const told = (body: Parameters<typeof texts>[0]): string[] => texts(body).filter((text) => WORDS.includes(text));

it('offers what fits its state, and only the way there on the radar', async () => {
  const soon = serverNow() + 600;
  const seen: unknown[] = [];
  for (const stronghold of [
    { status: RECOVERING, occupyNormalTime: soon },
    { status: RECOVERING, occupyNormalTime: serverNow() - 5 },
    { status: HELD, playerId: 0n },
    { status: HELD, playerId: me, leagueId: 1n, occupyNormalTime: soon },
    { status: HELD, playerId: FRIEND, leagueId: 1n, occupyNormalTime: soon },
    { status: HELD, playerId: FRIEND, leagueId: 2n, occupyNormalTime: soon },
    // No state: nothing of the last card stays
    { status: 0 },
  ]) {
    const info = stronghold.playerId ? { occupyPlayerName: 'Zela' } : {};
    seen.push(told((await openCard(stronghold, {}, info)).body));
    await close();
  }
  expect(seen).toEqual([
    ['无人占领', '刷新中', '立即刷新'],
    ['无人占领', '侦查', '攻击'],
    ['无人占领', '侦查', '攻击'],
    ['驻守中', '放弃', '求援', '驻军'],
    ['驻守中', '协防', '驻军'],
    ['驻守中', '侦查', '攻击'],
    ['无人占领'],
  ]);
  const callbackGo = vi.fn<(item: WorldItem) => void>();
  const { body, worldItem } = await openCard({ status: RECOVERING, occupyNormalTime: soon }, { isQianwang: true, callbackGo });
  expect(told(body)).toEqual(['无人占领', '刷新中', '前往']);
  await tap(body, '按钮_前往');
  expect(callbackGo).toHaveBeenCalledWith(worldItem);
});

it('can be attacked as soon as its guards were due', async () => {
  const { body } = await openCard({ status: RECOVERING, occupyNormalTime: serverNow() + 2 });
  expect(texts(body)).toContain('立即刷新');
  await advance(3000);
  expect(told(body)).toEqual(['无人占领', '侦查', '攻击']);
});

it('tells who holds it once the time of the last holder is over', async () => {
  const held = { status: HELD, playerId: FRIEND, leagueId: 1n, occupyNormalTime: serverNow() + 2 };
  const { body, worldItem } = await openCard(held, {}, { occupyPlayerName: 'Zela' });
  expect(told(body)).toEqual(['驻守中', '协防', '驻军']);
  client.server.answers.CmdWorldMajorCityInfoReqMsg = () => ({});
  worldItem.setCmdWorldPoint(itemOf({ status: RECOVERING, occupyNormalTime: serverNow() + 600 }).getCmdWorldPoint());
  await advance(4000);
  expect(told(body)).toEqual(['无人占领', '刷新中', '立即刷新']);
});

it('asks about the shield only where somebody holds it', async () => {
  client.player.put('CmdBuff', { buffKey: '1_1', type: 1, subType: 1, endTime: serverNow() + 99, effect: [] }, '1_1');
  await settled();
  const asked: boolean[] = [];
  for (const playerId of [0n, FRIEND]) {
    await tap((await openCard({ status: HELD, playerId })).body, '按钮_攻击');
    await settled();
    const question = FW.GamePanelMgr.getGamePanelByClass(PanelTip);
    asked.push(!!question);
    if (question) await tap(question.com, '按钮_确定');
    await until(() => !isOpen());
  }
  expect([asked, marches.length]).toEqual([[false, true], 2]);
});

it('brings guards back for a token, and shows at once what comes of it', async () => {
  const { id, name } = Game.RefMgr.RefItemDaoJuKey.getData('item_putongshuaxinling')!;
  const { body } = await openCard({ status: RECOVERING, occupyNormalTime: serverNow() + 600 });
  await tap(body, '按钮_刷新');
  expect(client.tips).toEqual([`${name}不足`]);
  client.player.put('CmdItem', { refId: id, number: 1 }, id);
  client.server.answers.CmdMajorCityRefreshReqMsg = () => ({});
  const open = itemOf({ status: RECOVERING, occupyNormalTime: serverNow() - 1 });
  vi.spyOn(Game.ModelMgr.ModelWorldItem, 'getWorldItemByRange').mockReturnValue(open);
  await settled();
  await tap(body, '按钮_刷新');
  await settled();
  expect(client.server.lastRequest('CmdMajorCityRefreshReqMsg')).toEqual({ worldZoneId: ZONE });
  expect(told(body)).toEqual(['无人占领', '侦查', '攻击']);
});

it('lets its holder call for help and give it up, and his league help', async () => {
  const shares: unknown[] = [];
  Game.CtrlMgr.CtrlChat.sendShareChatMessage = async (...share) => void shares.push(share);
  client.server.answers.CmdMajorCityGiveUpReqMsg = () => ({});
  const occupyNormalTime = serverNow() + 600;
  const { body } = await openCard({ status: HELD, playerId: me, occupyNormalTime });
  await tap(body, '按钮_求援');
  const param = [{ shareType: 3 }, { key: ZONE }];
  expect([shares, isOpen()]).toEqual([[[2, { type: 3, worldZoneId: ZONE, param }]], true]);
  await tap(body, '按钮_放弃');
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await until(() => !isOpen());
  expect(client.server.lastRequest('CmdMajorCityGiveUpReqMsg')).toEqual({ worldZoneId: ZONE });
  await tap((await openCard({ status: HELD, playerId: FRIEND, leagueId: 1n, occupyNormalTime })).body, '按钮_协防');
  await until(() => !isOpen());
  const sendParamsEx = { cmdMarchType: CmdMarchType.march_major_city_aid };
  expect(marches).toEqual([[X, Y, STRONGHOLD, false, undefined, { sendParamsEx }]]);
});

it('belongs to a server during a war, and closes when that ends', async () => {
  const { ModelCrossService: war } = Game.ModelMgr;
  const fight = vi.spyOn(war, 'isStateFight').mockReturnValue(true);
  vi.spyOn(war, 'isMyServerId').mockImplementation((id) => id === 1);
  client.player.put('CmdPlayerLeagueInfo', { leagueId: 0n });
  await settled();
  const { body } = await openCard({ serverId: 2, occupyTime: serverNow() + 60 }, {}, { occupyPlayerName: 'Zela' });
  expect(texts(body)).toEqual(expect.arrayContaining(['Zela', Game.ModelMgr.ModelServer.getServerInfoById(2)!.name]));
  await until(() => (body.tm('装载器_联盟') as Loader).url.includes('red'));
  await tap(body, '按钮_攻击');
  expect([client.tips, marches]).toEqual([['你未加联盟，不可以攻打要塞'], []]);
  await close();
  expect(texts((await openCard({ serverId: 1 })).body)).toContain('增援');
  fight.mockReturnValue(false);
  await advance(1000);
  await until(() => !isOpen());
});
