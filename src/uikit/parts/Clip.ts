import { Container } from 'pixi.js';
import { UIObject } from '../UIObject';

/** Pictures that follow each other. */
export class Clip extends UIObject {
  constructor() {
    super(new Container());
  }
}
