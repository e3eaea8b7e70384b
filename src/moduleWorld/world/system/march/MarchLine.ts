import { FW } from '../../../../framework/FW';
import type { Component, UIObject } from '../../../../uikit';
import type { Route, Span } from './route';

/** Pixels of the way that each piece shows, which is drawn twice as large. */
const PIECE = 48;
const SCALE = 0.5;
/** So much of the way stays free before its end, at least. */
const FREE = 1.3 * PIECE;

/** By how an army stands to the player, from 1. */
const LOOKS = ['自己', '敌人', '同盟', '其他'] as const;

export const piecesOf = (length: number): number => Math.max(0, Math.ceil((length - FREE) / PIECE));

/** The dotted way of an army. Only what is on the screen is there. */
export class MarchLine {
  private readonly url: `ui://march/组件_行军_路线_${(typeof LOOKS)[number]}`;
  private readonly pieces = new Map<number, UIObject>();
  private readonly count: number;
  /** First of the pieces that are there, and the one after the last. */
  private begin = 0;
  private end = 0;

  constructor(
    private readonly home: Component,
    private readonly route: Route,
    relation: number,
  ) {
    this.url = `ui://march/组件_行军_路线_${LOOKS[relation - 1] ?? '其他'}`;
    this.count = piecesOf(route.length);
  }

  show({ first, last }: Readonly<Span>): void {
    const { count, pieces, route } = this;
    const begin = Math.max(0, Math.ceil((first * route.length) / PIECE) - 1);
    const end = Math.min(count, Math.floor((last * route.length) / PIECE) + 1);
    if (begin === this.begin && end === this.end) return;
    for (let i = this.begin; i < this.end; i++) {
      const piece = i < begin || i >= end ? pieces.get(i) : undefined;
      if (!piece) continue;
      pieces.delete(i);
      FW.PackageMgr.returnToPool2(piece);
    }
    for (let i = begin; i < end; i++) if (!pieces.has(i)) this.add(i);
    this.begin = begin;
    this.end = end;
  }

  remove(): void {
    for (const piece of this.pieces.values()) FW.PackageMgr.returnToPool2(piece);
    this.pieces.clear();
    this.begin = this.end = 0;
  }

  private add(i: number): void {
    const piece: UIObject | undefined = FW.PackageMgr.getOrCreateObject2(this.url);
    if (!piece) return;
    const { degrees, dx, dy, length, x, y } = this.route;
    const share = ((i + 0.5) * PIECE) / length;
    piece.setPivot(0.5, 0.5, true);
    piece.setScale(SCALE);
    piece.rotation = degrees - 90;
    piece.setXY(x + dx * share, y + dy * share);
    this.pieces.set(i, this.home.addChild(piece));
  }
}
