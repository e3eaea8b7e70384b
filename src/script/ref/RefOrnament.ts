import { RefCache } from '../../framework/ref/RefCache';
import { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';
import type { Ornament } from './rows/ornaments';

/** Ornaments. Some are families, whose looks stand in a table of their own and have from their family what they lack. */
export class RefOrnament extends RefCache<RefJson<Ornament>> {
  static override readonly __cname: string = 'RefOrnament';

  private readonly complete = new WeakMap<Ornament, Ornament>();

  constructor(name: string) {
    super(name, ['id'], RefJson<Ornament>);
  }

  /** An ornament or a look; of a family the look that stands for it. */
  override getData(id: number, warn = false): Ornament | undefined {
    const { RefOrnament2, RefOrnament2_defaultType } = Game.RefMgr;
    const own = super.getData(id, false);
    if (!own) {
      const look = RefOrnament2.getData(id, warn);
      return look && this.parseRefData(look);
    }
    const { belonesId } = own;
    if (!belonesId) return own;
    const look = RefOrnament2_defaultType.getData({ belonesId, defaultType: 1 }, false);
    if (look) return this.parseRefData(look);
    this.warn('没有默认子皮肤', own);
    return own;
  }

  /** A look with what it has from its family. */
  parseRefData(look: Ornament): Ornament {
    let complete = this.complete.get(look);
    if (!complete) this.complete.set(look, (complete = this.inherit(look)));
    return complete;
  }

  private inherit(look: Ornament): Ornament {
    const family = look.belonesId ? super.getData(look.belonesId) : undefined;
    if (!family) {
      this.warn(`没有找到归属belonesId ${look.belonesId ? 'RefOrnament' : 'RefOrnament2'}`, look);
      return look;
    }
    const own = Object.entries(look).filter(([, value]) => !isEmpty(value));
    const { range = look.range, effectOwnedDesc = look.effectOwnedDesc } = family;
    return { ...family, ...(Object.fromEntries(own) as unknown as Ornament), range, effectOwnedDesc };
  }
}

const isEmpty = (value: unknown): boolean => (value ?? '') === '' || (Array.isArray(value) && !value.length);
