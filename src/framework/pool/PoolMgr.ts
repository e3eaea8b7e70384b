import { BaseImpl } from '../base/BaseImpl';
import type { NamedClass } from '../base/BaseImpl';
import { only } from '../base/only';
import { TDic } from '../collection/TDic';
import type { PoolCache } from './PoolCache';

type AnyPool = PoolCache<object, unknown[]>;

/** The constructor may take options, whose name tells several pools of one class apart. */
type Options = [options?: { readonly name?: string }];

interface PoolClass<P extends AnyPool, O extends Options> extends NamedClass {
  new (...options: O): P;
}

/** One pool for each name, kept as long as the client runs. */
export class PoolMgr extends BaseImpl {
  static override readonly __cname: string = 'PoolMgr';

  static get instance(): PoolMgr {
    return only(PoolMgr);
  }

  private readonly byName = new TDic<AnyPool>();
  private readonly byClass = new TDic<AnyPool[]>();

  /** The pool of the name in the options, else the one of the class; made at the first request. Names are shared by all classes. */
  getPoolCache<P extends AnyPool, O extends Options>(poolClass: PoolClass<P, O>, ...options: O): P {
    const className = poolClass.__cname;
    const name = options[0]?.name || className;
    let pool = this.byName.get(name) as P | undefined;
    if (!pool) {
      pool = new poolClass(...options);
      this.byName.set(name, pool);
      const others = this.byClass.get(className);
      if (others) others.push(pool);
      else this.byClass.set(className, [pool]);
    }
    this.assert(pool instanceof poolClass, `"${name}" is a ${pool.className}, not a ${className}`);
    return pool;
  }

  /** Every pool that was made of a class, in the order of their making. */
  getTlPoolCache<P extends AnyPool>(poolClass: PoolClass<P, never>): readonly P[] | undefined {
    return this.byClass.get(poolClass.__cname) as P[] | undefined;
  }
}
