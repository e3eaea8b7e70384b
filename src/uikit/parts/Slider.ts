import { Component } from '../Component';

/** Lets the player choose a value by dragging. */
// oxlint-disable-next-line typescript/no-explicit-any
export class Slider<V = any> extends Component<V> {}
