import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CmdPlayerClientFunction } from '../../netProto/messages';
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

  /** What the server hasn't confirmed yet. */
  private readonly unsaved = new Map<string, string>();

  onExitGame(): void {
    this.unsaved.clear();
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success && this.unsaved.size) await this.save([...this.unsaved].map(([key, value]) => ({ key, value })));
  }

  /** As the server has them. A later choice of the player counts for more. */
  take(settings: readonly CmdPlayerClientFunction[]): void {
    const store = GameCacheMgr.instance.getLocalCache(STORE);
    for (const { key, value } of settings) if (!this.unsaved.has(key)) store.update(key, value);
  }

  getLocalGameCache(key: string): string | undefined {
    return GameCacheMgr.instance.getLocalCache(STORE).get(key) as string | undefined;
  }

  /** Holds at once. Without a network the server hears of it after the next reconnect. */
  async saveLocalGameCache(key: string, value: string): Promise<void> {
    GameCacheMgr.instance.getLocalCache(STORE).update(key, value);
    this.unsaved.set(key, value);
    if (await Game.AppNetwork.checkNetIsOK()) await this.save([{ key, value }]);
  }

  private async save(settings: readonly CmdPlayerClientFunction[]): Promise<void> {
    const request = { tlCmdPlayerClientFunction: settings };
    if (!(await Game.AppNetwork.sendQuiet('CmdPlayerClientFunctionSaveReqMsg', request, this))) return;
    // Meanwhile the player may have chosen something else
    for (const { key, value } of settings) if (this.unsaved.get(key) === value) this.unsaved.delete(key);
  }
}

export const model = ModelLocalGameCache;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelLocalGameCache: ModelLocalGameCache;
  }
}
