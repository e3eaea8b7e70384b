import { FW } from '../../framework/FW';
import { Game } from '../Game';
import type { Answer, Data, RequestName } from '../net/messages';
import { watchDeparture } from './leaving';

const TRIES = 3;

/**
 * Sends what the player has earned already, such as by a video. He may have to connect anew for it, and a refusal isn't final.
 * Nothing is sent any more once he leaves. `before` runs before each try.
 */
export async function insist<N extends RequestName>(
  name: N,
  data: Data<N>,
  before?: () => unknown,
): Promise<Answer<N> | undefined> {
  const { AppNetwork } = Game;
  const isLeft = watchDeparture();
  AppNetwork.checkReconnect(false);
  for (let tries = 0; tries < TRIES; tries++) {
    await FW.Task.waitUntil(() => isLeft() || AppNetwork.isCanSendAndNotReconnecting(true));
    if (isLeft()) return undefined;
    before?.();
    const answer = await AppNetwork.send(name, data);
    if (answer) return answer;
  }
  return undefined;
}
