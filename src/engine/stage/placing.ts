import { Matrix } from 'pixi.js';

export interface Size {
  width: number;
  height: number;
}

export interface Placing {
  /** `stretch` fills the page; `showAll` keeps the proportions and leaves the rest of the page empty. */
  scaleMode: 'stretch' | 'showAll';
  /** Keeps the stage upright while the page lies on its side. */
  upright: boolean;
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'middle' | 'bottom';
}

export const DESIGN: Readonly<Size> = { width: 640, height: 1136 };

const SHARES = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };

/** So far from the page's proportions a stage may be that was fitted to it: it has whole pixels. */
const ROUNDING = 1 / DESIGN.width;

/** The design size, made longer in one direction until it has the proportions of the screen. */
export function fittedSize(screen: Readonly<Size>, design = DESIGN): Size {
  const ratio = screen.height / screen.width;
  if (ratio > design.height / design.width) return { width: design.width, height: Math.floor(design.width * ratio) };
  return { width: Math.floor(design.height / ratio), height: design.height };
}

/** Leads from the pixels of the stage to those of the page. */
export function placeStage(page: Readonly<Size>, stage: Readonly<Size>, placing: Placing, result = new Matrix()): Matrix {
  const turned = placing.upright && page.width > page.height;
  const width = turned ? page.height : page.width;
  const height = turned ? page.width : page.height;
  let scaleX = width / stage.width;
  let scaleY = height / stage.height;
  if (placing.scaleMode === 'showAll' && Math.abs(scaleX / scaleY - 1) > ROUNDING) scaleX = scaleY = Math.min(scaleX, scaleY);
  const left = (width - stage.width * scaleX) * SHARES[placing.align];
  const top = (height - stage.height * scaleY) * SHARES[placing.valign];
  result.set(scaleX, 0, 0, scaleY, left, top);
  // A quarter turn clockwise: its upper edge lies on the right
  return turned ? result.rotate(Math.PI / 2).translate(page.width, 0) : result;
}
