import { SystemApp } from '../../script/base/ecs/SystemApp';
import type { Battle } from './Battle';

/** One of the battle's systems. The battle outlives its fights: each takes it from the pool and gives it back. */
export class SystemBattleBase extends SystemApp<Battle> {
  static override readonly __cname: string = 'SystemBattleBase';

  /** Between two fights. */
  isToPool = false;

  /** Before the first fight. */
  async initOnce(): Promise<void> {}

  async releaseToPool(): Promise<void> {
    this.isToPool = true;
    this.clear();
  }

  override destroy(): void {
    this.clear();
    super.destroy();
  }

  /** What belongs to one fight goes, if there is any of it. */
  protected clear(): void {}
}
