import { Game } from '../../script/Game';
import type { PayChannel } from '../../script/ref/rows/payment';

/** What the pass sells, by `taskToken`: 1 is the pass, the others are levels of it. */
export const offersOf = (...kinds: readonly number[]): PayChannel[] => {
  const all = Game.RefMgr.RefPayChannel.getTlRef().map(({ data }) => data);
  return kinds.flatMap((kind) => all.find(({ taskToken }) => taskToken === kind) ?? []);
};

/** Nobody waits for the purchase: the pass is asked for again when the server tells of it. */
export function buyOf({ key, taskToken: contentId }: PayChannel, name: string, question: string): void {
  void Game.AppSdk.pay(key, name, question, JSON.stringify({ fromType: 'rechargeTaskToken', id: 0, contentId }));
}
