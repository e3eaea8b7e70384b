import { FW } from '../../framework/FW';
import { ProtoCoder } from '../../framework/net/ProtoCoder';
import { CmdMailType } from '../../netProto/CmdInterface';
import type { CmdMail } from '../../netProto/messages';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { called, press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';
import { serverNow } from '../../script/utils/serverCalendar';

const mails = async () => (await Game.CtrlMgr.getCtrlMail())!;

const MONSTER = 201;
const CITY = 101;

const mailOf = (id: number, cmdMailType: number, clazzName: string, carried: object, content = ''): CmdMail => ({
  id,
  type: 1,
  cmdMailType,
  title: '',
  content,
  state: 0,
  sendTime: serverNow(),
  takeReward: false,
  collection: false,
  cmdGameExtend: { clazzName, message: ProtoCoder.encodeDataByName(clazzName, carried) },
  cmdBasePlayer: null,
  leagueName: '',
});

const harrow = () => ({
  id: 9n,
  name: called('Old Harrow', '老哈罗'),
  gender: 1,
  level: 21,
  img: 'heads/avatar14.png',
  headFrameRefId: 0,
});
const tamsin = () => ({
  id: 8n,
  name: called('Tamsin', '塔姆辛'),
  gender: 2,
  level: 17,
  img: 'heads/avatar15.png',
  headFrameRefId: 0,
});

/** Soldiers of a type from 0 to 3, and their level. */
const soldiers = (type: number, level: number, number: number) => ({ soldierRefId: 200_000 + 1000 * type + level, number });

const defenders = () => [
  {
    cmdBasePlayer: harrow(),
    tlCmdMailBattlePlayerFormation: [soldiers(0, 4, 155), soldiers(1, 4, 150), soldiers(2, 3, 130)],
    tlCmdMailBattlePlayerFixingSoldier: [soldiers(0, 4, 124), soldiers(2, 3, 130)],
    tlCmdMailBattlePlayerDieSoldier: [soldiers(1, 4, 150)],
    fightPower: '4350',
  },
  {
    cmdBasePlayer: tamsin(),
    tlCmdMailBattlePlayerFormation: [soldiers(1, 3, 80)],
    tlCmdMailBattlePlayerFixingSoldier: [soldiers(1, 3, 80)],
    fightPower: '2100',
  },
];

function battle(atkWin: boolean): CmdMail {
  const own = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  const attacker = {
    cmdBasePlayer: { ...own, headFrameRefId: 0 },
    attack: true,
    tlCmdMailBattlePlayerFormation: [soldiers(0, 5, 220), soldiers(1, 5, 140), soldiers(2, 4, 120)],
    tlCmdMailBattlePlayerFixingSoldier: [soldiers(0, 5, 28)],
    tlCmdMailBattlePlayerDieSoldier: [soldiers(2, 4, 9)],
    fightPower: '4800',
  };
  const goods = { tlCmdGoods: [13, 12, 14].map((refId, i) => ({ refId, number: 48_000 / (i + 1) })) };
  return mailOf(atkWin ? 1 : 2, 100, 'CmdMailBattle', {
    x: 130,
    y: 274,
    attackX: 112,
    attackY: 288,
    time: 0,
    winPlayerId: atkWin ? own.id : harrow().id,
    atkWin,
    tlCmdMailBattlePlayer: [attacker, ...defenders()],
    [atkWin ? 'cmdGoodsList' : 'failCmdGoodsList']: goods,
    battleId: 'none',
  });
}

const scouts = (id: number, worldType: number): CmdMail =>
  mailOf(id, 300, 'CmdMailInvestigation', {
    x: 130,
    y: 274,
    time: serverNow(),
    worldType,
    cmdGoodsList: { tlCmdGoods: [12, 13, 14].map((refId) => ({ refId, number: 6000 })) },
    tlCmdMailBattlePlayer: defenders(),
  });

function seenBy(id: number): CmdMail {
  const scout = tamsin();
  const seen = { content: { fileName: 'mL', key: 'event_player_scout' }, param: [{ key: scout.name }] };
  return mailOf(id, 400, 'CmdMailByInvestigation', { time: serverNow(), cmdBasePlayer: scout }, JSON.stringify(seen));
}

const openRow = async (tab: MAIL_TYPE, cmdMailType: CmdMailType): Promise<void> => {
  await (await mails()).showPanelMail(tab);
  const { tlCmdMailView } = (await Game.AppNetwork.send('CmdMailListReqMsg', { cmdMailTable: tab + 1 }))!;
  // Newer ones come while the tour goes on
  const row = tlCmdMailView.findLast((each) => each.cmdMailType === cmdMailType);
  if (row) await (await mails()).openRow(tab, row);
};

export const screens: Screens = {
  mail: async () => (await mails()).showPanelMail(),
  reports: async () => (await mails()).showPanelMail(MAIL_TYPE.MAIL_BATTLE),
  letters: async () => (await mails()).showPanelMail(MAIL_TYPE.MAIL_FAMILY),
  saved: async () => (await mails()).showPanelMail(MAIL_TYPE.MAIL_COLLECTION),
  reward: () => openRow(MAIL_TYPE.MAIL_SYSTEM, CmdMailType.CmdMailType_reward),
  news: () => openRow(MAIL_TYPE.MAIL_SYSTEM, CmdMailType.CmdMailType_system),
  leagueLetter: () => openRow(MAIL_TYPE.MAIL_FAMILY, CmdMailType.CmdMailType_alliance),
  gatherings: () => openRow(MAIL_TYPE.MAIL_BATTLE, CmdMailType.CmdMailType_collect),
  compare: async () => {
    await openRow(MAIL_TYPE.MAIL_BATTLE, CmdMailType.CmdMailType_battle);
    await press('按钮_属性对比');
  },
  bonusSources: async () => {
    await openRow(MAIL_TYPE.MAIL_BATTLE, CmdMailType.CmdMailType_battle);
    await press('按钮_属性对比');
    await press('按钮_通用_问号');
  },
  bonuses: async () =>
    (await mails()).showPanelBuffMail([
      { type: FW.G_W('攻击'), number: '15%' },
      { type: FW.G_W('生命'), number: '8%' },
    ]),
  victory: async () => (await mails()).showPanelBattleMail(battle(true)),
  defeat: async () => (await mails()).showPanelBattleMail(battle(false)),
  scouts: async () => (await mails()).showPanelInvesDetailMail(scouts(3, CITY)),
  scouted: async () => (await mails()).showPanelInvesDetailMail(seenBy(4)),
  allScouts: async () => {
    await (await mails()).showPanelInvestigateMail([scouts(3, CITY), seenBy(5), { ...scouts(6, MONSTER), state: 1 }]);
  },
};
