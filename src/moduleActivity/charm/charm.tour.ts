import type { CmdGoods } from '../../netProto/messages';
import { called, press } from '../../script/press.tour';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const charm = async () => (await Game.CtrlMgr.getCtrlActivityCharm())!;
const rose = { cmdGoodsList: { tlCmdGoods: [{ refId: 501_019, number: 99 } as CmdGoods], tlRewardCmdGoods: [] } };
const isolde = () => ({
  id: 5n,
  name: called('Isolde', '伊索尔德'),
  gender: 2,
  level: 40,
  img: 'heads/avatar09.png',
  headFrameRefId: 0,
});

export const screens: Screens = {
  page: async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabCharm'),
  ranks: async () => (await charm()).showPanelCharmRank(),
  givers: async () => (await (await charm()).showPanelCharmRank())?.swithTo('TabCharmFans'),
  allServers: async () => {
    await (await charm()).showPanelCharmRank();
    await press('按钮_全服');
  },
  rewards: async () => (await charm()).showPanelCharmRewardRank(),
  record: async () => (await charm()).showPanelCharmRecord(),
  news: async () =>
    (await charm()).showPanelCharmSendShow({
      ...rose,
      sendCmdBasePlayer: isolde(),
      receiveCmdBasePlayer: {
        ...isolde(),
        id: 6n,
        name: called('Bram', '布拉姆'),
        gender: 1,
        level: 38,
        img: 'heads/avatar05.png',
      },
    }),
  send: async () => (await charm()).showPanelSend({ playerId: 5n, playerInfo: { ...isolde(), zoneId: 12 } }),
};
