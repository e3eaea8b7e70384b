import { clock } from '../../../engine';
import { CacheSubEnum } from '../../../netProto/CmdInterface';
import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import { ModelImpl } from '../ModelImpl';
import { routeWorld } from './routing';

/** Milliseconds that the map gets to settle before the HUD looks for the player's city. */
const SETTLING = 500;

/** During a war between servers the player's city may stand on the enemy's, and he may look at either world. */
export abstract class WarWorlds extends ModelImpl {
  static override readonly __cname: string = 'WarWorlds';

  private enemy = 0;
  /** Server that holds the player's city if it isn't at home. */
  private cityAt = 0;
  /** Unknown before the role has entered. */
  private shown: number | undefined;

  // ---- Servers. 0 stands for none, or for the home server ----

  /** The enemy's, for as long as there is a war. */
  get battleCrossServerId(): number {
    return this.enemy;
  }
  set battleCrossServerId(id: number) {
    this.enemy = id;
    if (!id) this.cityAt = 0;
    this.checkWorldIsCrossService();
  }

  get worldServerId(): number {
    return this.cityAt;
  }
  set worldServerId(id: number) {
    this.cityAt = id;
    this.showServerId = this.shown ?? id;
  }

  /** Server whose world is on the map. */
  get showServerId(): number {
    return (this.checkIsOpen() && this.shown) || this.home;
  }
  set showServerId(id: number) {
    const former = this.showServerId;
    this.shown = id;
    this.checkWorldIsCrossService();
    if (this.showServerId !== former) this.forgetMap();
  }

  /** What stood on the map belongs to another world. The camera lies outside then, and asks for what is around it. */
  private forgetMap(): void {
    const { ModelWorldItem } = Game.ModelMgr;
    ModelWorldItem.clear();
    if (ModelWorldItem.getSelectRange()) ModelWorldItem.setSelectRange([0, 0, 0, 0]);
    this.goToWorldEnd();
  }

  protected get home(): number {
    return Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
  }

  protected forgetWorlds(): void {
    this.battleCrossServerId = 0;
    this.shown = undefined;
  }

  // ---- Where the player is ----

  /** Whether there is a war. */
  checkIsOpen(): boolean {
    return !!this.enemy;
  }

  get isHaveWorld(): boolean {
    return this.checkIsOpen() && !!this.cityAt;
  }

  /** The player's city stands on the enemy's server. */
  get isCrossServer(): boolean {
    return this.isHaveWorld && this.cityAt !== this.home;
  }

  get isNowInOtherServer(): boolean {
    return this.showServerId !== this.home;
  }

  /** The map shows the world with the player's city. */
  get isServerSameMyWorldBuild(): boolean {
    return this.checkServerSameMyWorldBuild(this.showServerId);
  }

  /** He only looks at the world on the map. */
  get isloginModeSee(): boolean {
    return !this.isServerSameMyWorldBuild;
  }

  /** Whether the player's city stands on a server, the home server unless told otherwise. */
  checkServerSameMyWorldBuild(id?: number): boolean {
    return (this.cityAt || this.home) === (id || this.home);
  }

  /** A server, or the one that answers for the map. */
  getServerIdOrWorldServerId(id?: number): number {
    return id || (Game.AppNetwork.messageNameWorldSceneUseNetSocket1 ? this.enemy : this.home);
  }

  isMyServerId(id?: number): boolean {
    return this.getServerIdOrWorldServerId(id) === this.home;
  }

  // ---- Which connection serves the map ----

  setCurWorldSocket(isMapAbroad: boolean): void {
    routeWorld(this.checkIsOpen(), this.isCrossServer ? 1 : 0, isMapAbroad ? 1 : 0);
  }

  /** Whoever only looks at the enemy's world says so with each request. */
  checkWorldIsCrossService(): void {
    this.setCurWorldSocket(this.isCrossServer && this.isNowInOtherServer);
  }

  /** Has the server with the player's city tell of marches. */
  async subscribeMarches(): Promise<void> {
    const tlCacheSubEnum = [CacheSubEnum.Sub_CmdMarchEnum];
    await Game.AppNetwork.sendQuiet('CmdCacheSubReqMsg', { tlCacheSubEnum, crossServerId: this.isCrossServer });
  }

  // ---- From one world to the other ----

  /** The player's city goes to the enemy's server, as soon as he logs in there. */
  doGoCrossService(): void {
    this.cityAt = this.enemy;
    this.showServerId = this.enemy;
  }

  /** The map shows the world with the player's city again. */
  checkGoToServerSameMyWorldBuild(): void {
    this.showServerId = this.cityAt;
  }

  /** The same after the radar, which may have shown the other world. */
  async returnWorldFromRadarMap(): Promise<void> {
    if (!this.checkIsOpen()) return;
    this.checkWorldIsCrossService();
    // The camera lies outside, and asks for what is around it
    Game.ModelMgr.ModelWorldItem.setSelectRange([1, 1, 1, 1]);
    await this.subscribeMarches();
  }

  /** The map has opened, or shows another world: the HUD looks anew at where the player's city lies. */
  goToWorldEnd(): void {
    clock.once(SETTLING, this, this.tellOfCity);
  }

  private tellOfCity(): void {
    Game.dispatchEvent(EventCenterEventType.updateWorldMyPos);
  }
}
