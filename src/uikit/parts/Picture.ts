import { Container } from 'pixi.js';
import { UIObject } from '../UIObject';

/** A picture or skin of the theme, stretched as its borders say. */
export class Picture extends UIObject {
  constructor() {
    super(new Container());
  }
}
