import { only } from '../../../../../../framework/base/only';
import { FW } from '../../../../../../framework/FW';
import { Game } from '../../../../../Game';

type Question = 'remove' | 'cancelTraining' | 'dismissStored' | 'prayForFree';

/** Questions that the player doesn't want to hear again before the client starts anew. */
class Silenced {
  readonly questions = new Set<Question>();
}

/** Goes on once the player agrees, or at once if he is tired of the question. */
export function askOnce(question: Question, tip: string, goOn: () => unknown): void {
  const { questions } = only(Silenced);
  if (questions.has(question)) {
    goOn();
    return;
  }
  const { CtrlTip } = Game.CtrlMgr;
  const rightCallback = (): unknown => {
    if (!CtrlTip.ShowTip) questions.add(question);
    return goOn();
  };
  void CtrlTip.showPanelTip({ tip, showCheckBox: true, rightCallback });
}

export const askCancelTraining = (goOn: () => unknown): void =>
  askOnce('cancelTraining', FW.G_W('已经消耗的金币无法退回，确定要取消训练吗？'), goOn);
