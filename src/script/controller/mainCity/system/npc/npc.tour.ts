import { FW } from '../../../../../framework/FW';
import { CmdSoldierStatus } from '../../../../../netProto/CmdInterface';
import { Game } from '../../../../Game';
import { needed } from '../../../../press.tour';
import type { Screens } from '../../../../screens';
import { PanelExclusiveRepair } from '../../../hud/PanelExclusiveRepair';
import { MainCityNpcType } from '../../com/ComMainCityNpc';
import { SubMainCityNpcWitch } from './SubMainCityNpcWitch';

export const screens: Screens = {
  async witch() {
    const { CtrlMainCity } = Game.CtrlMgr;
    await CtrlMainCity.loadSceneMainCity();
    const find = () => CtrlMainCity.mainCity?.npc?.getNpc(MainCityNpcType.witch);
    const { x, y } = SubMainCityNpcWitch.getDefault();
    CtrlMainCity.cameraAtMapPos(x, y);
    // She comes after the buildings, and may be busy
    await FW.Task.waitUntil(() => !!find()?.isIdle);
    const witch = needed(find(), 'witch');
    witch.onClickNpc();
  },
  // Where there are no videos, nobody is asked
  repair() {
    const damaged = Game.ModelMgr.ModelSoldier.getTlCmdSoldier().find(({ status }) => status === CmdSoldierStatus.damaging)!;
    return FW.GamePanelMgr.addGamePanel(PanelExclusiveRepair, { id: damaged.id, isNeedNpc: false });
  },
};
