import { BaseImpl } from '../base/BaseImpl';

export class GameSceneMgr extends BaseImpl {
  static override readonly __cname: string = 'GameSceneMgr';
}
