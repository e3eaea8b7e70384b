import { GameActivity } from './GameActivity';

/** A place of the game, such as city and world. One runs at a time, and builds what it shows in its container. */
export abstract class GameScene extends GameActivity {
  static override readonly __cname: string = 'GameScene';

  getComUrl(): string | undefined {
    return undefined;
  }
}
