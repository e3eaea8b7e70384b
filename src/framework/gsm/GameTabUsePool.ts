import { GameTab } from './GameTab';

/** A tab whose view comes from the pool and goes back there. */
export abstract class GameTabUsePool extends GameTab {
  static override readonly __cname: string = 'GameTabUsePool';

  abstract getPoolUrl(): string;

  override getComUrl(): ReturnType<this['getPoolUrl']> {
    return this.getPoolUrl() as ReturnType<this['getPoolUrl']>;
  }

  override async initWrap(param?: unknown): Promise<void> {
    if (!this.getPoolUrl()) this.error('poolUrl null');
    await super.initWrap(param);
  }

  override removeThisViewCom(): void {
    this.recoverViewCom();
  }
}
