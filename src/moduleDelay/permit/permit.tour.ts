import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const permit = async () => (await Game.CtrlMgr.getCtrlPermit())!;

export const screens: Screens = {
  pass: async () => (await permit()).showPanelPermit(),
  tasks: async () => (await (await permit()).showPanelChallengePermit())?.swithTo('TabPermitChallenge'),
  async buyPass() {
    const answer = await Game.AppNetwork.send('CmdTaskTokenRewardInfoReqMsg', {});
    await (await permit()).showPanelTaskTokenBuy(answer!.cmdTaskPlayerToken);
  },
  buyLevels: async () => (await permit()).showPanelTaskTokenLevelBuy({ maxLevel: 40, consumptionTimes: 4 }),
  challenges: async () => (await permit()).showPanelChallengePermit(),
};
