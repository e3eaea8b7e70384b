import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { Given } from '../../script/controller/ActivityCommon/hubButtons';

/** Base of pages with draws that are open on some days. While one of them plays, taps begin no other. */
export abstract class TabDraw extends TabActivityBase {
  static override readonly __cname: string = 'TabDraw';

  protected isPlaying = false;
  /** A day has begun meanwhile. */
  private isOutdated = false;

  override init(given: Given): void {
    super.init(given);
    this.showPlaying(false);
  }

  protected abstract isOpen(): boolean;
  /** Asks the server and shows what it has told. */
  protected abstract ask(): Promise<unknown>;
  protected abstract showPlaying(isPlaying: boolean): unknown;

  override async updateView(): Promise<void> {
    if (this.isPlaying) return;
    if (this.isOpen()) await this.play(() => this.ask());
    else this.leave();
  }

  /** Does something from a request to the last that is seen of it, unless something else is under way. */
  protected async play(work: () => Promise<unknown>): Promise<void> {
    if (this.isPlaying) return;
    this.isPlaying = true;
    this.showPlaying(true);
    try {
      await work();
    } finally {
      this.isPlaying = false;
      if (!this.isDestroyed()) this.showPlaying(false);
    }
    if (this.isOutdated && !this.isDestroyed()) this.beginDay();
  }

  /** Pages that aren't on show ask when the player comes back. */
  protected override beginDay(): void {
    this.isOutdated = this.isPlaying;
    if (this.isEnter) void this.updateView();
  }
}
