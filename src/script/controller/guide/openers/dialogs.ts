import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { PanelDialog } from '../dialogs/PanelDialog';
import { PanelDialogChuantou } from '../dialogs/PanelDialogChuantou';
import { PanelGuideTip } from '../dialogs/PanelGuideTip';

/** Who speaks to the player. */
export const openers = {
  showPanelDialog: opens(PanelDialog),

  /** The city below it answers to touches. */
  showPanelDialogChuantou: opens(PanelDialogChuantou),

  /** Beside something that is framed. */
  showPanelGuideTip: opens(PanelGuideTip),

  /** Has the player hold down something in his city, if somebody speaks there. */
  showStaticFinger(x: number, y: number, entityId: string): void {
    FW.GamePanelMgr.getGamePanelByClass(PanelDialogChuantou)?.showStaticFinger(x, y, entityId);
  },
};

type Dialogs = typeof openers;

declare module '../CtrlGuide' {
  interface CtrlGuide extends Dialogs {}
}
