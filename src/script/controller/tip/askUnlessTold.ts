import { only } from '../../../framework/base/only';
import { Game } from '../../Game';

/** What the player doesn't want to be asked again until the client starts anew. */
class Told {
  readonly questions = new Set<string>();
}

/** Asks the player before it goes on, with a box to tick for not being asked again. `question` stands for all of its kind. */
export async function askUnlessTold(question: string, tip: string, goOn: () => unknown): Promise<void> {
  const { questions } = only(Told);
  if (questions.has(question)) await goOn();
  else
    await Game.CtrlMgr.CtrlTip.showPanelTip({
      tip,
      isDouble: true,
      showCheckBox: true,
      rightCallback() {
        if (!Game.CtrlMgr.CtrlTip.ShowTip) questions.add(question);
        return goOn();
      },
    });
}
