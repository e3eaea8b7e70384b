import { BaseImpl } from '../base/BaseImpl';

export class GameUIMgr extends BaseImpl {
  static override readonly __cname: string = 'GameUIMgr';
}
