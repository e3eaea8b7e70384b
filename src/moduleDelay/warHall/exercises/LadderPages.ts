import { FW } from '../../../framework/FW';
import { Game } from '../../../script/Game';
import type { UIObject } from '../../../uikit';

const SIZE = 10;

interface Page<T> {
  readonly rows: readonly T[];
  /** In all pages. */
  readonly totalSize: number;
}

/** Pages of a ranking: pulling its list past the end leads to the next one, past the beginning to the one before. */
export class LadderPages<T> {
  private page = 1;
  private isEnd = false;

  constructor(
    list: UIObject,
    private readonly ask: (question: { readonly page: number; readonly pageSize: number }) => Promise<Page<T> | undefined>,
    private readonly show: (rows: readonly T[]) => unknown,
  ) {
    list.setOn('pullUp', this, this.turn, [1]);
    list.setOn('pullDown', this, this.turn, [-1]);
  }

  /** The same page as it is now. */
  reload(): Promise<void> {
    this.isEnd = false;
    return this.turn(0);
  }

  private async turn(by: number): Promise<void> {
    const page = this.page + by;
    if (page <= 0 || (by > 0 && this.isEnd)) return Game.showTip(FW.G_W('没有更多数据'));
    const answer = await this.ask({ page, pageSize: SIZE });
    if (!answer) return;
    const { rows, totalSize } = answer;
    this.page = page;
    this.isEnd = rows.length < SIZE || page * SIZE >= totalSize;
    this.show(rows);
  }
}
