import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const visit = async () => {
  const ctrl = await Game.CtrlMgr.getCtrlTrail();
  await ctrl?.showPanelTrail();
  // The trials know by then what is left of the day's attempts
  await Game.AppNetwork.send('CmdTrailInfoReqMsg');
  return ctrl;
};

export const screens: Screens = {
  trials: visit,
  steps: async () => (await visit())?.showPanelTrailTier(1),
  step: async () => {
    const info = Game.ModelMgr.ModelTrail.getRefTrailTier(1)[4]!;
    await (await visit())?.showPanelTrailTierInfo({ info, strState: '正在击杀' });
  },
  ranks: async () => (await visit())?.showPanelTrailRank(),
};
