import { GameScene } from '../../framework/gsm/GameScene';

/** Base of the places of the game. */
export abstract class AppGameScene extends GameScene {
  static override readonly __cname: string = 'AppGameScene';
}
