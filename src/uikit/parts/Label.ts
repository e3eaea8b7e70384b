import { Component } from '../Component';

/** A component with a title and an icon. */
// oxlint-disable-next-line typescript/no-explicit-any
export class Label<V = any> extends Component<V> {}
