import { BaseImpl } from '../base/BaseImpl';

export class PoolMgr extends BaseImpl {
  static override readonly __cname: string = 'PoolMgr';
}
