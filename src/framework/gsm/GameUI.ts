import { GameActivity } from './GameActivity';

/** A part of the HUD. Its view comes from the pool and goes back there. */
export abstract class GameUI extends GameActivity {
  static override readonly __cname: string = 'GameUI';

  override async initWrap(param?: unknown): Promise<void> {
    const url = this.getComUrl();
    if (url) this.com = await this.createViewCom(url);
    else this.warn('comUrl null');
    await super.initWrap(param);
  }

  override async releaseWrap(param?: unknown): Promise<void> {
    await super.releaseWrap(param);
    this.removeThisViewCom();
  }

  removeThisViewCom(): void {
    if (this.getComUrl()) this.recoverViewCom();
  }
}
