import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { neighbours } from '../../framework/neighbours';
import type { BigNumberRow } from '../../framework/neighbours';
import { RefCache } from '../../framework/ref/RefCache';
import type { RefField } from '../../framework/ref/RefCacheBase';
import { RefJson } from '../../framework/ref/RefJson';
import { RefLoader } from '../../framework/ref/RefLoader';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { Game } from '../Game';
import { timed } from '../utils/timed';
import type * as Rows from './rows';

/** A table with one row for each key, read from the archive at its first use. */
const table = <Row extends object>(name: string, ...keys: RefField<RefJson<Row>>[]): RefCache<RefJson<Row>> =>
  new RefCache(name, keys, RefJson<Row>);

/** The tables of the game's designers, each under its name. They can be read once `init` is done. */
export class RefMgr extends BaseImpl {
  static override readonly __cname: string = 'RefMgr';

  static get instance(): RefMgr {
    return only(RefMgr);
  }

  readonly RefAdjustEvent = table<Rows.AdjustEvent>('RefAdjustEvent', 'key');
  readonly RefBigNum = table<BigNumberRow>('RefBigNum', 'minNum');
  readonly RefBuffSubType = table<Rows.BuffSubType>('RefBuffSubType', 'key');
  readonly RefGameResetConfig = table<Rows.Config>('RefGameResetConfig', 'key');
  readonly RefGoto = table<Rows.Goto>('RefGoto', 'key');
  readonly RefItem = table<Rows.Item>('RefItemDaoJu', 'id');
  readonly RefMLInfo = table<Rows.MLInfo>('RefMLInfo', 'key');
  readonly RefMusic = table<Rows.Music>('RefMusic', 'key');
  readonly RefPayChannel = table<Rows.PayChannel>('RefPayChannel', 'id');
  readonly RefPlayerPropertyKey = table<Rows.PlayerProperty>('RefPlayerProperty', 'key');
  readonly RefRechargeBargainGift = table<Rows.RechargePack>('RefRechargeBargainGift', 'id');
  readonly RefRechargeTax = table<Rows.RechargePack>('RefRechargeTax', 'id');
  readonly RefSDKConfig = table<Rows.SDKConfig>('RefSDKConfig', 'key');
  readonly RefSelectItemBag = table<Rows.SelectItemBag>('RefSelectItemBag', 'key');
  readonly RefShareInfo = table<Rows.ShareInfo>('RefShareInfo', 'key');
  readonly RefWorldZone = table<Rows.WorldZone>('RefWorldZone', 'id');

  isRefOK = false;

  private running: Promise<undefined> | undefined;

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
