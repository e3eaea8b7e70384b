import { Container } from 'pixi.js';
import type { Component } from '../Component';
import { UIObject } from '../UIObject';

/** Shows whatever an address leads to: a picture, clip or component of a package, or a picture file. */
export class Loader extends UIObject {
  constructor() {
    super(new Container());
  }

  url = '';

  /** The component that it shows, once it is there. */
  get component(): Component | undefined {
    return undefined;
  }
}
