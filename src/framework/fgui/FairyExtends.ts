import { BaseImpl } from '../base/BaseImpl';

export class FairyExtends extends BaseImpl {
  static override readonly __cname: string = 'FairyExtends';
}
