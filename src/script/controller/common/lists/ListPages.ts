import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';

export interface Page<Row> {
  readonly rows: readonly Row[];
  /** In all pages, where the server counts them. */
  readonly totalSize?: number;
}

export interface Question {
  /** The first one is 1. */
  readonly page: number;
  readonly pageSize: number;
}

interface Reading<Row> {
  readonly pageSize: number;
  /**
   * Nothing comes of a refused request, or of one whose view is gone. `total` is the `totalSize` of the page before, for servers
   * that refuse to be asked for more.
   */
  readonly ask: (question: Question, total: number) => Promise<Page<Row> | undefined>;
  readonly show: (rows: readonly Row[]) => unknown;
  /** One page at a time; else the list grows by each. */
  readonly turns?: boolean;
  /** It may begin with any page, and grows at both ends. */
  readonly jumps?: boolean;
}

/**
 * What a server tells by pages: pulling the list past its end leads to the next one, and past its beginning back. A list that
 * grows takes as many at once as there is room for.
 */
export class ListPages<Row> {
  /** The first one that is there, and the last one. */
  private first = 0;
  private page = 0;
  private isEnd = false;
  private total = Infinity;
  private rows: readonly Row[] = [];
  /** What is under way; another question takes its place. */
  private asked: object | undefined;

  constructor(
    private readonly list: Component,
    private readonly reading: Reading<Row>,
  ) {
    list.setOn('pullUp', this, this.turn, [1]);
    if (reading.turns || reading.jumps) list.setOn('pullDown', this, this.turn, [-1]);
  }

  /** From the first page, as when the list is to show something else. */
  restart(): Promise<void> {
    return this.jump(1);
  }

  /** Drops all that is there for another page. */
  jump(page: number): Promise<void> {
    Object.assign(this, { first: 0, page: 0, isEnd: false, total: Infinity, rows: [] });
    return this.load(page);
  }

  /** The same page as it is now. */
  reload(): Promise<void> {
    return this.load(Math.max(1, this.page));
  }

  /** All that is shown, as it is now: for lists that have grown, when the player comes back to them. */
  async refresh(): Promise<void> {
    const { first, page: last } = this;
    const { ask, pageSize, show } = this.reading;
    if (!first) return this.restart();
    const asked = (this.asked = {});
    const rows: Row[] = [];
    let page = first - 1;
    let isEnd = false;
    let total = Infinity;
    try {
      while (page < last && !isEnd) {
        const answer = await ask({ page: ++page, pageSize }, total);
        if (!answer || this.asked !== asked) return;
        rows.push(...answer.rows);
        isEnd = isLast(answer, page, pageSize);
        ({ totalSize: total = Infinity } = answer);
      }
      Object.assign(this, { page, isEnd, total, rows });
      show(rows);
    } finally {
      if (this.asked === asked) this.asked = undefined;
    }
  }

  private async turn(by: number): Promise<void> {
    if (this.asked) return;
    const page = (by > 0 ? this.page : this.first) + by;
    if (page < 1 || (by > 0 && this.isEnd)) Game.showTip(FW.G_W('没有更多数据'));
    else await this.load(page);
  }

  private async load(page: number): Promise<void> {
    const { ask, pageSize } = this.reading;
    const asked = (this.asked = {});
    try {
      do {
        const answer = await ask({ page, pageSize }, this.total);
        if (!answer || this.asked !== asked) return;
        this.take(page, answer);
        page = this.page + 1;
      } while (this.hasRoom);
    } finally {
      if (this.asked === asked) this.asked = undefined;
    }
  }

  /** For another page, which there is. */
  private get hasRoom(): boolean {
    const { scrollPane } = this.list;
    return !this.reading.turns && !this.isEnd && !!scrollPane && scrollPane.contentHeight < scrollPane.viewHeight;
  }

  private take(page: number, answer: Page<Row>): void {
    const { rows } = answer;
    const { pageSize, show, turns } = this.reading;
    const isBefore = !turns && page < this.first;
    if (turns || isBefore || !this.first) this.first = page;
    if (!isBefore) {
      this.page = page;
      this.isEnd = isLast(answer, page, pageSize);
      this.total = answer.totalSize ?? Infinity;
    }
    this.rows = turns ? rows : isBefore ? [...rows, ...this.rows] : [...this.rows, ...rows];
    show(this.rows);
  }
}

const isLast = ({ rows, totalSize = Infinity }: Page<unknown>, page: number, pageSize: number): boolean =>
  rows.length < pageSize || page * pageSize >= totalSize;
