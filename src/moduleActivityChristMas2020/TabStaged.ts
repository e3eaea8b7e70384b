import { TabActivityBase } from '../script/controller/ActivityCommon/TabActivityBase';

/**
 * Base of pages that show the server's answers bit by bit. Whoever leaves such a page meanwhile doesn't see the rest, but finds
 * the outcome when he comes back.
 */
export abstract class TabStaged extends TabActivityBase {
  static override readonly __cname: string = 'TabStaged';

  private staging: object | undefined;

  protected get isPlaying(): boolean {
    return !!this.staging;
  }

  /** Asks the server and shows what it has told. */
  protected abstract load(): Promise<void>;

  override async updateView(): Promise<void> {
    if (this.checkIsOpen() && !this.isPlaying) await this.load();
  }

  override checkIsOpen(): boolean {
    return super.checkIsOpen() || this.leaveAsOver();
  }

  /** `isSeen` tells whether the player still looks. */
  protected async stage(show: (isSeen: () => boolean) => Promise<unknown>): Promise<void> {
    const staging = {};
    const isSeen = (): boolean => this.staging === staging && !this.isDestroyed();
    this.staging = staging;
    try {
      await show(isSeen);
    } finally {
      if (isSeen()) {
        this.staging = undefined;
        void this.updateView();
      }
    }
  }

  override exit(): void {
    this.staging = undefined;
  }
}
