import { BaseImpl } from '../base/BaseImpl';

export class FWEventCenter extends BaseImpl {
  static override readonly __cname: string = 'FWEventCenter';
}
