import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { neighbours } from '../../framework/neighbours';
import { RefLoader } from '../../framework/ref/RefLoader';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { timed } from '../../framework/utils/timed';
import { Game } from '../Game';
import { RefGoods } from './RefGoods';
import { RefItemHelp } from './RefItemHelp';
import { tableName } from './table';
import type { Declared } from './table';

/** By theme. */
const declared = import.meta.glob<Declared>(['./rows/*.ts', '!**/*.test.ts'], { eager: true, import: 'tables' });

/** The tables of the game's designers, which the files in `rows` declare. They can be read once `init` is done. */
export class RefMgr extends BaseImpl {
  static override readonly __cname: string = 'RefMgr';

  static get instance(): RefMgr {
    return only(RefMgr);
  }

  isRefOK = false;
  readonly RefGoods = new RefGoods();
  readonly RefItem = new RefItemHelp();

  private running: Promise<undefined> | undefined;

  constructor() {
    super();
    for (const tables of Object.values(declared))
      for (const [name, make] of Object.entries(tables)) Object.assign(this, { [name]: make(tableName(name)) });
  }

  /** Loads the archive, once for all who ask. */
  init(): Promise<undefined> {
    return (this.running ??= this.load().catch((error: unknown) => {
      // A damaged archive: whoever enters next tries again
      this.running = undefined;
      throw error;
    }));
  }

  private async load(): Promise<undefined> {
    FW.setLoadTimeStart('RefMgr_init');
    await AsyncUtil.runTlPromise(
      [timed('RefMgr_loadJSZipLib', () => Game.instance.loadJSZipLib()), this.loadConfigFile()],
      false,
    );
    RefLoader.getRefJson();
    neighbours.bigNumbers = () => this.RefBigNum.getTlRef();
    this.isRefOK = true;
    FW.setLoadTimeEnd('RefMgr_init');
    return undefined;
  }

  loadConfigFile(): Promise<string | undefined> {
    return timed('RefMgr_loadConfigFile', () => RefLoader.init());
  }
}
