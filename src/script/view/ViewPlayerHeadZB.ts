import type { Classes } from './ViewMgr';
import { ViewPlayerHead } from './ViewPlayerHead';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_玩家头像方': ViewPlayerHeadZB;
  }
}

/** A player's face in a square, where nobody has a frame of his own. */
export class ViewPlayerHeadZB extends ViewPlayerHead {
  /** Without an address the place is free. */
  override updateHead(address?: string | null, gender?: number): void {
    this.getController('无头像')!.isOn = address === undefined;
    super.updateHead(address, gender, false);
  }
}

export const classes: Classes = { 'ui://common/组件_通用_玩家头像方': ViewPlayerHeadZB };
