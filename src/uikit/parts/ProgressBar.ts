import { Component } from '../Component';

/** Shows a value as a bar. */
// oxlint-disable-next-line typescript/no-explicit-any
export class ProgressBar<V = any> extends Component<V> {}
