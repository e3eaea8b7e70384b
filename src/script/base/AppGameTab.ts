import { GameTab } from '../../framework/gsm/GameTab';
import { withTabLife } from './tabLife';

/** Base of tabs that take a part of their panel's view, or have one that is made for them alone. */
export abstract class AppGameTab extends withTabLife(GameTab) {
  static override readonly __cname: string = 'AppGameTab';
}
