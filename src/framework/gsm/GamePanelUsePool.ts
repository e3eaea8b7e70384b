import { GamePanel } from './GamePanel';

/** A panel whose view comes from the pool and goes back there. */
export abstract class GamePanelUsePool extends GamePanel {
  static override readonly __cname: string = 'GamePanelUsePool';

  abstract getPoolUrl(): string;

  getComUrl(): ReturnType<this['getPoolUrl']> {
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
