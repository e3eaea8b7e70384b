import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

/** The server's answer to an entry fills it. */
const STORE = 'LocalStorage';

/** Choices of the player that follow his role from device to device: the server keeps them. */
export class ModelLocalGameCache extends ModelImpl {
  static override readonly __cname: string = 'ModelLocalGameCache';

  static get instance(): ModelLocalGameCache {
    return only(ModelLocalGameCache);
  }

  getLocalGameCache(key: string): string | undefined {
    return GameCacheMgr.instance.getLocalCache(STORE).get(key) as string | undefined;
  }

  /** Holds at once. Without a network the server doesn't hear of it, and it is gone with the next entry. */
  async saveLocalGameCache(key: string, value: string): Promise<void> {
    GameCacheMgr.instance.getLocalCache(STORE).update(key, value);
    if (!(await Game.AppNetwork.checkNetIsOK())) return;
    await Game.AppNetwork.sendQuiet('CmdPlayerClientFunctionSaveReqMsg', { tlCmdPlayerClientFunction: [{ key, value }] }, this);
  }
}

export const model = ModelLocalGameCache;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLocalGameCache: ModelLocalGameCache;
  }
}
