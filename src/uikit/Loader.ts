import { UIObject } from './UIObject';

/** Shows whatever an address leads to: a picture, clip or component of a package, or a picture file. */
export class Loader extends UIObject {}
