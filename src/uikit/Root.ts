import { Component } from './Component';
import { setRoot } from './UIObject';

/** The kit's screen: as large as the stage, and over it. */
export class Root extends Component {
  constructor() {
    super();
    setRoot(this);
  }

  override get root(): Root {
    return this;
  }
}
