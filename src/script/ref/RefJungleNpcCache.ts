import { RefCache } from '../../framework/ref/RefCache';
import { RefJson } from '../../framework/ref/RefJson';
import type { JungleNpc } from './rows/world';

/** Monsters of the world by kind and level. */
export class RefJungleNpcCache extends RefCache<RefJson<JungleNpc>> {
  static override readonly __cname: string = 'RefJungleNpcCache';

  private maxLevel = 0;

  constructor(name: string) {
    super(name, ['type', 'level'], RefJson<JungleNpc>);
  }

  override init(): void {
    this.maxLevel = Math.max(0, ...this.data.values.map(({ data }) => data.level));
  }

  getMaxLevel(): number {
    this.checkLoadJson();
    return this.maxLevel;
  }
}
