import type { CmdFormation } from '../../../netProto/messages';
import type { ChooseArmy } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import { later } from '../../../script/later';

export const openers = {
  /** Lets the player choose who marches to a cell. */
  testCmdMarch: ((...march) => later.battle.showPanelWorldMarch(...march)) as ChooseArmy,

  /** Whether one more army may set out; if not, the player may be told. */
  checkMarch: (showTip = false): Promise<boolean> => later.battle.checkMarch(showTip),

  /** Sends an army without asking the player. */
  async cmdMarch(cmdFormation: CmdFormation, toX: number, toY: number, worldType: number): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdMarchReqMsg', { cmdFormation, toX, toY, worldType }));
  },
};

type Marching = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Marching {}
}
