import { clock } from '../../engine';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import { played } from '../../script/utils/played';
import type { ScrollPane, Transition, UIObject } from '../../uikit';

enum CtrlExpeditionState {
  ing,
  pass,
  lock,
}

const PAGES = ['进行中', '已通过', '未开启'] as const;

/** Of a map or a checkpoint, by its number and that of the one where the player is. */
export const stateOf = (number: number, current: number): CtrlExpeditionState =>
  number === current ? CtrlExpeditionState.ing : number < current ? CtrlExpeditionState.pass : CtrlExpeditionState.lock;

export const pageOf = (state: CtrlExpeditionState): (typeof PAGES)[number] => PAGES[state];

/** "t0" goes on as long as it is in this state, "t1" opens it. */
type Opening = UIObject & { getTransition(name: 't0' | 't1'): Transition };

/** A map or a checkpoint on the screen. */
export interface Place {
  readonly number: number;
  /** Where it lies on the map. */
  readonly spot: UIObject;
  readonly item: Opening & { tmc(name: '状态'): { select(page: string): void } };
  /** Mist over what isn't open. */
  readonly mist?: Opening;
}

/** Milliseconds for which each new place is looked at. */
const PAUSE = 500;

export function showState({ item, mist, number }: Place, current: number): void {
  const state = stateOf(number, current);
  item.tmc('状态').select(pageOf(state));
  if (state === CtrlExpeditionState.ing) item.getTransition('t0').play();
  else item.getTransition('t0').stop();
  if (!mist) return;
  mist.visible = state === CtrlExpeditionState.lock;
  if (mist.visible) mist.getTransition('t0').play();
}

/** Brings a place into the middle of what can be seen. */
export function lookAt(pane: ScrollPane, { spot }: Pick<Place, 'spot'>, animated = false): void {
  pane.scrollTo(0, spot.y + (spot.height - pane.viewHeight) / 2, animated);
}

/** Shows the player all that has opened since he was last here. Answers whether he is still here at the end. */
export async function unlock(
  panel: GamePanel,
  pane: ScrollPane,
  places: readonly Place[],
  from: number,
  to: number,
): Promise<boolean> {
  for (const place of places.filter(({ number }) => number >= from && number <= to)) {
    if (panel.destroyed) return false;
    const { item, mist, number } = place;
    lookAt(pane, place, true);
    if (mist && number > from) await played(mist.getTransition('t1'));
    await played(item.getTransition('t1'));
    if (panel.destroyed) return false;
    showState(place, to);
    await new Promise<void>((done) => {
      clock.once(PAUSE, panel, done);
    });
  }
  return !panel.destroyed;
}
