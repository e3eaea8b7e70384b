import { GameScene } from '../../framework/gsm/GameScene';
import { stopListening } from './listening';

/** Base of the places of the game. */
export abstract class AppGameScene extends GameScene {
  static override readonly __cname: string = 'AppGameScene';

  override async releaseWrap(param?: unknown): Promise<void> {
    this.destroying = true;
    stopListening(this);
    await super.releaseWrap(param);
  }
}
