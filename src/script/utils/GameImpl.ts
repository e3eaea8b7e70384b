import { BaseImpl } from '../../framework/base/BaseImpl';

/** What models and controllers share. */
export class GameImpl extends BaseImpl {
  static override readonly __cname: string = 'GameImpl';
}
