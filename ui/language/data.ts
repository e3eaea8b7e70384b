import type { PieceData } from '../../src/moduleNewGame/pieces/PieceData';

/**
 * What code reads from the custom data of children and components. A feature that reads a new key adds it here, so that
 * views can't misspell it.
 */
export interface Data extends PieceData {
  /** Picture of a loader, below the folder of public pictures; set anew each time it comes into a parent. */
  imgUrl?: string;
  /** Picture of a panel's fixed background. */
  iconUrl?: string;
  /** 0: shown only without high-definition pictures, 1: only with them. */
  __zqhd?: 0 | 1;
  /** Address of a component whose package serves a loader. */
  gLoaderResUrl?: string;

  // Goods cells and hero pictures
  /** Size at which the numbers of a cell stay, however the cell itself is scaled. */
  textScale?: number;
  scale?: number;
  offsetY?: number;

  // Frame clips of effects; frames count from 0
  start?: number;
  end?: number;
  times?: number;
  /** Frame on which it rests. */
  endAt?: number;

  // Effects and the soldiers in them
  zorderType?: string;
  soldierType?: 'def' | 'atk';
  /** Milliseconds, all three above 0. */
  playTime?: number;
  flyTime?: number;
  delayRemove?: number;

  /** Of a puzzle's level: the numbers of the pins, in an order that wins. */
  solution?: readonly number[];
}
