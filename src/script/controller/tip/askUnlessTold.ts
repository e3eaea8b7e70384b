import { only } from '../../../framework/base/only';
import { Game } from '../../Game';
import { Told } from './Told';

interface Choices {
  /** Has a button to say no, too. Else the player closes the question. */
  readonly isDouble?: boolean;
  readonly instead?: {
    /** On the buttons that go on and that do this. */
    readonly words: readonly [goOn: string, instead: string];
    run(): unknown;
  };
}

/**
 * Asks the player before it goes on, with a box to tick for not being asked again. `question` stands for all of its kind. He may
 * be offered something else instead, until he has ticked the box.
 */
export async function askUnlessTold(
  question: string,
  tip: string,
  goOn: () => unknown,
  { isDouble = true, instead }: Choices = {},
): Promise<void> {
  const told = only(Told);
  if (told.has(question)) {
    await goOn();
    return;
  }
  const answer = (step: () => unknown) => (): unknown => {
    if (!Game.CtrlMgr.CtrlTip.ShowTip) told.add(question);
    return step();
  };
  const steps = instead && {
    btn1Text: instead.words[0],
    btn2Text: instead.words[1],
    leftCallback: answer(goOn),
    leftCallbackCaller: told,
  };
  const rightCallback = answer(instead ? () => instead.run() : goOn);
  await Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble, showCheckBox: true, ...steps, rightCallback });
}
