import { Component } from '../../uikit';
import type { ShapeAt } from '../../uikit';
import { RefGame } from '../ref/RefGame';
import type { Classes } from './ViewMgr';

declare module '../../uikit/views' {
  interface ViewClasses {
    'ui://common/组件_通用_玩家头像圆': ViewPlayerHead;
  }
}

/** A player's face. */
export class ViewPlayerHead extends Component<ShapeAt<'ui://common/组件_通用_玩家头像圆'>> {
  updateHead(address: string | null | undefined): void {
    this.tm('组件_头像').url = address ? RefGame.headUrlParse(address) : '';
  }
}

export const classes: Classes = { 'ui://common/组件_通用_玩家头像圆': ViewPlayerHead };
