import { BaseImpl } from '../base/BaseImpl';

export class GamePanelMgr extends BaseImpl {
  static override readonly __cname: string = 'GamePanelMgr';
}
