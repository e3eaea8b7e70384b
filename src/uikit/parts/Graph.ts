import { Container } from 'pixi.js';
import { UIObject } from '../UIObject';

/** A rectangle with line and fill, or nothing at all that still takes touches. */
export class Graph extends UIObject {
  constructor() {
    super(new Container());
  }
}
