import type { MainCity } from '../../MainCity';

// The pictures of the ground: how many there are, and their size
const LINES = 11;
export const COLUMNS = 14;
export const WIDTH = 477;
export const HEIGHT = 472;

/** The pictures of the ground that lie on a part of the screen and around it. */
export class MapWindow {
  minLine = 0;
  minColumn = 0;
  maxLine = 0;
  maxColumn = 0;

  /** Takes over where the camera is, and answers whether other pictures lie there now. `margin` is in pixels of the screen. */
  follow(city: MainCity, margin: number): boolean {
    const { width, height } = city.stageCom!;
    const minLine = lineAt(city.getMapYByStageY(-margin) - city.useY);
    const minColumn = columnAt(city.getMapXByStageX(-margin) - city.useX);
    const maxLine = lineAt(city.getMapYByStageY(height + margin) - city.useY);
    const maxColumn = columnAt(city.getMapXByStageX(width + margin) - city.useX);
    if (minLine === this.minLine && minColumn === this.minColumn && maxLine === this.maxLine && maxColumn === this.maxColumn)
      return false;
    this.minLine = minLine;
    this.minColumn = minColumn;
    this.maxLine = maxLine;
    this.maxColumn = maxColumn;
    return true;
  }

  /** How many pictures lie between it and one; 0 or less for those inside. */
  away({ line, col }: { readonly line: number; readonly col: number }): number {
    return Math.max(this.minLine - line, line - this.maxLine, this.minColumn - col, col - this.maxColumn);
  }

  forget(): void {
    this.minLine = this.maxLine = 0;
  }
}

const lineAt = (y: number): number => Math.min(Math.floor(Math.max(y, 0) / HEIGHT) + 1, LINES);
const columnAt = (x: number): number => Math.min(Math.floor(Math.max(x, 0) / WIDTH) + 1, COLUMNS);
