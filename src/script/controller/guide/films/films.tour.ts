import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Screens } from '../../../screens';

const guide = (): typeof Game.CtrlMgr.CtrlGuide => Game.CtrlMgr.CtrlGuide;

/** The opening, held after so many milliseconds. */
const opening = (moment: number) => async (): Promise<void> => {
  await guide().loadGuideStartAniBg();
  const { com } = (await guide().showPanelGuideAni())!;
  await FW.Task.delay(moment);
  com.getTransition('t0').stop();
};

export const screens: Screens = {
  peace: opening(2000),
  arrival: opening(4600),
  dragon: opening(5900),
  lantern: opening(10_000),
  call: opening(14_500),
  dance: async () => guide().showPanelDance(),
  injuredDragon: () => {
    const { id } = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey('shoushangdejulong')!;
    return guide().showPanelHurtDragon(Number(id));
  },
  async newEra() {
    const { com } = (await guide().showPanelTaskTimeChangeAni())!;
    await FW.Task.delay(2000);
    com.getTransition('t0').stop();
  },
};
