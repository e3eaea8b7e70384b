import { beforeEach, expect, it, vi } from 'vitest';
import { tap, texts, until } from '../../../../tests/kit';
import { panel, settled } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { enterWorld, worldPoint } from '../../../../tests/kit/world';
import { TDic } from '../../../framework/collection/TDic';
import { FW } from '../../../framework/FW';
import { CmdBattleCrossServerState, CmdMarchType } from '../../../netProto/CmdInterface';
import type { CmdPlayerLeagueInfo, CmdWorldPlayerExtend } from '../../../netProto/messages';
import { PanelSoldierHelp } from '../../../moduleDelay/warHall/defence/PanelSoldierHelp';
import { PanelTip } from '../../../script/controller/tip/boxes/PanelTip';
import { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { HOUR, serverNow } from '../../../script/utils/serverCalendar';
import { PanelWorldPlayerInfo } from './PanelWorldPlayerInfo';

const CITY = 101;
const [X, Y] = [7, 9];
const OAK = { leagueId: 1n, code: 'OAK' };
const FRIEND = { id: 78n, name: 'Ada', level: 3, img: 'heads/jorun.png', gender: 2, headFrameRefId: 0 };
const SALT = { leagueId: 2n, code: 'SALT' };

let client: Player;
let marches: unknown[][];
beforeEach(async () => {
  client = await enterWorld();
  client.player.put('CmdPlayer', { stamina: 100, diamond: 150, level: 20 });
  marches = [];
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'testCmdMarch').mockImplementation(async (...march) => void marches.push(march));
  await settled();
});

interface Owner {
  name?: string;
  level?: number;
  isMe?: boolean;
  league?: Partial<CmdPlayerLeagueInfo>;
  city?: Partial<CmdWorldPlayerExtend>;
  counters?: object;
}

async function openCity({ city, counters, isMe, league, level = 20, name = 'Zela' }: Owner) {
  const cmdBasePlayer = {
    id: isMe ? client.player.role!.id : 77n,
    name,
    level,
    img: 'heads/jorun.png',
    gender: 1,
    headFrameRefId: 0,
  };
  const extension = { cmdBasePlayer, cmdPlayerLeagueInfo: league, outLineDieTimes: 3, ...city };
  const worldItem = new WorldItem();
  worldItem.setCmdWorldPoint(worldPoint(CITY, X, Y, { range: 2 }, ['CmdWorldPlayerExtend', extension]));
  client.server.answers.CmdWorldPlayerInfoReqMsg = () => ({ cmdBasePlayer, fightPower: '12345', ...counters });
  const card = { minX: 200, minY: 700, maxX: 300, maxY: 800, worldItem };
  await Game.CtrlMgr.CtrlWorld!.showPanelWorldPlayerInfo(card);
  const { com } = await panel(PanelWorldPlayerInfo);
  const body = com.tm('组件_弹窗');
  await until(() => body.visible);
  return { body, worldItem };
}

const isOpen = (): boolean => !!FW.GamePanelMgr.getGamePanelByClass(PanelWorldPlayerInfo);
const close = async (): Promise<void> => FW.GamePanelMgr.removeGamePanelByClass(PanelWorldPlayerInfo);
const agree = async (): Promise<void> => {
  await tap((await panel(PanelTip)).com, '按钮_确定');
  await settled();
};

it('offers what fits the relation, and tells nothing of the city before', async () => {
  const seen: Record<string, string[]> = {};
  const look = async (whose: string, owner: Owner): Promise<void> => {
    const { body } = await openCity({ name: whose, ...owner });
    seen[whose] = texts(body).filter((text) => !/^\d/.test(text));
    await close();
  };
  await look('Loner', {});
  client.player.put('CmdPlayerLeagueInfo', OAK);
  await settled();
  await look('Enemy', { league: SALT, city: { barrierEndTime: serverNow() + HOUR } });
  await look('Friend', { league: OAK });
  await look('Me', { isMe: true, league: OAK });
  await look('Stranger', {});
  expect(seen).toEqual({
    Loner: ['Loner', '城防', '侦查', '攻击'],
    Enemy: ['[SALT] Enemy', '城防', '侦查', '密探', '集结', '攻击'],
    Friend: ['[OAK] Friend', '城防', '拜访', '输送', '增援'],
    Me: ['[OAK] Me', '城防', '护盾', '外观', '进入'],
    Stranger: ['Stranger', '城防', '侦查', '集结', '攻击'],
  });
});

it('tells the player who guards his city', async () => {
  const soldiers = [
    { refId: 200_001, num: 7 },
    { refId: 201_001, num: 5 },
  ];
  client.server.answers.CmdBaseAidListReqMsg = () => ({
    tlCmdPlayerMarchInfo: [{ cmdBasePlayer: FRIEND, marchId: 1, tlCmdMarchSoldierInfo: soldiers }],
  });
  const { body } = await openCity({ isMe: true });
  expect(texts(body)).toContain('援军：12');
  await tap(body, '按钮_援军');
  const { com } = await panel(PanelSoldierHelp);
  await until(() => texts(com).includes('Ada'));
  expect(isOpen()).toBe(false);
});

it('has the walls mended when that is due, and tells their owner how long it takes', async () => {
  const checks = (): number => client.server.received.filter((name) => name === 'CmdWorldPlayerDieTimeCheckReqMsg').length;
  client.server.answers.CmdWorldPlayerDieTimeCheckReqMsg = () => ({});
  const told: unknown[] = [];
  for (const [outLineDieTimes, ago] of [
    [3, 9 * HOUR],
    [2, HOUR - 59],
    [2, HOUR],
  ] as const) {
    const { body } = await openCity({ isMe: true, city: { outLineDieTimes, lastRecoerDieTime: serverNow() - ago } });
    await settled();
    await tap(body, '按钮_繁荣值');
    told.push([body.tm('组件_世界_繁荣度_进度条').value, body.tm('文本_繁荣度').text, checks()]);
    await tap({ x: 5, y: 5 });
    await close();
  }
  expect(told).toEqual([
    [3, '城防值已满', 0],
    [2, '城防值还需要1分钟恢复一点', 0],
    [2, '城防值还需要1分钟恢复一点', 1],
  ]);
});

it('sends scouts to players who are not much stronger, and spies through a shield', async () => {
  const reports: string[] = [];
  vi.spyOn((await Game.CtrlMgr.getCtrlMail())!, 'showPanelInvesDetailMail').mockImplementation(
    async ({ title }) => void reports.push(title),
  );
  client.server.answers.CmdMarchInvestigationReqMsg = () => ({ cmdMail: { id: 1, title: 'Scouts' } });
  client.server.answers.CmdMarchAdvancedInvestigationReqMsg = () => ({ cmdMail: { id: 2, title: 'Spies' } });
  const strong = await openCity({ level: 30 });
  await tap(strong.body, '按钮_侦查');
  expect([client.tips, strong.body.tm('按钮_侦查').greyed]).toEqual([['等级差距大于等于10级，无法侦查'], true]);
  await close();

  const { body } = await openCity({ level: 29 });
  expect(body.tm('按钮_侦查').greyed).toBe(false);
  await tap(body, '按钮_侦查');
  await until(() => !isOpen());
  expect([reports, client.server.lastRequest('CmdMarchInvestigationReqMsg')]).toEqual([['Scouts'], { toX: X, toY: Y }]);

  const shielded = await openCity({ city: { barrierEndTime: serverNow() + HOUR } });
  await tap(shielded.body, '按钮_高级侦查');
  await agree();
  await until(() => !isOpen());
  expect(reports).toEqual(['Scouts', 'Spies']);
});

it('marches to cities without a shield, and helps friends', async () => {
  client.player.put('CmdPlayerLeagueInfo', OAK);
  await settled();
  const shielded = await openCity({ city: { barrierEndTime: serverNow() + HOUR } });
  await tap(shielded.body, '按钮_攻击');
  expect([client.tips, isOpen(), shielded.body.tm('按钮_攻击').greyed]).toEqual([['对方已经开启护盾，无法攻击'], true, true]);
  await close();
  const open = await openCity({});
  expect(open.body.tm('按钮_攻击').greyed).toBe(false);
  await tap(open.body, '按钮_攻击');
  await settled();
  // The player would lose his own shield
  client.player.put('CmdBuff', { buffKey: '1_1', type: 1, subType: 1, endTime: serverNow() + HOUR, effect: [] }, '1_1');
  await settled();
  await tap((await openCity({ league: OAK })).body, '按钮_增援');
  expect(marches).toHaveLength(1);
  await agree();
  const help = { isHelp: true, sendParamsEx: { cmdMarchType: CmdMarchType.march_aid } };
  expect([marches, isOpen()]).toEqual([
    [
      [X, Y, CITY, false, undefined, { enemyPower: '12345' }],
      [X, Y, CITY, false, undefined, help],
    ],
    false,
  ]);
});

it('searches others for candy at Halloween, until there is no more to be had', async () => {
  const limits = new TDic<{ key: string; value: unknown }>();
  for (const [key, value] of Object.entries({ collectionLimit: 1, allCollectionLimit: 10, collectionLimitByOther: 5 }))
    limits.set(key, { key, value });
  vi.spyOn(Game.ModelMgr.ModelActivity, 'getRefHalloweenConfig').mockResolvedValue(limits);
  vi.spyOn(Game.CtrlMgr.CtrlWorld!, 'checkMarch').mockResolvedValue(true);
  client.server.answers.CmdMarchReqMsg = () => ({});
  const search = async (counters: object, isRefused = false): Promise<void> => {
    const button = (await openCity({ counters })).body.tm('按钮_搜索糖果');
    expect(button.greyed).toBe(isRefused);
    await tap(button);
    await settled();
  };
  for (const [byCollectionTimesByPlayer, collectionAllTimes, byCollectionAllTimes] of [
    [1, 10, 5],
    [0, 10, 5],
    [0, 9, 5],
  ]) {
    await search({ byCollectionAllTimes, byCollectionTimesByPlayer, collectionAllTimes }, true);
    await close();
  }
  expect(client.tips).toEqual([
    '这个人已经被你搜刮1次啦，放过他吧！',
    '您今日已经收集太多糖果，明天再来吧',
    '这个人已经被搜刮5次啦，放过他吧！',
  ]);
  await search({});
  const question = await panel(PanelTip);
  await tap(question.com, '按钮_勾选');
  await agree();
  expect([client.server.lastRequest('CmdMarchReqMsg')?.cmdMarchType, isOpen()]).toEqual([
    CmdMarchType.march_halloween_collect,
    false,
  ]);
  // He doesn't want to be asked again
  await search({});
  expect(isOpen()).toBe(false);
});

it('lets those who hold an office in the capital use it, but not for players of another server in a war', async () => {
  const { ModelCapital, ModelCrossService: war } = Game.ModelMgr;
  vi.spyOn(ModelCapital, 'isOfficerCanDo_officer').mockReturnValue(true);
  vi.spyOn(ModelCapital, 'isOfficerCanDo_giftBag').mockReturnValue(true);
  client.server.answers.CmdPlayerBaseInfoReqMsg = () => ({ officerLastTime: 1 });
  const offices = async (owner: Owner): Promise<string[]> => {
    const { body } = await openCity(owner);
    await settled();
    const words = texts(body).filter((text) => /任命|撤职|礼/.test(text));
    await close();
    return words;
  };
  expect([await offices({}), await offices({ city: { officer: 3 } }), await offices({ isMe: true })]).toEqual([
    ['任命', '赠礼'],
    ['撤职', '赠礼'],
    ['领取礼包'],
  ]);
  vi.spyOn(war, 'checkIsOpen').mockReturnValue(true);
  vi.spyOn(war, 'isMyServerId').mockReturnValue(false);
  war.battleState = CmdBattleCrossServerState.CmdBattleCrossServerState_battle;
  expect(await offices({})).toEqual([]);
});
