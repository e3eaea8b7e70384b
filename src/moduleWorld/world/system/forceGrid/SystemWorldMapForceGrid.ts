import { loader } from '../../../../engine';
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { EventCenterEventType } from '../../../../script/controller/EventCenter';
import { isMyLeague } from '../../../../script/controller/common/rows/players';
import { Game } from '../../../../script/Game';
import { RefGame } from '../../../../script/ref/RefGame';
import { zorderForceGrid, zorderForceGridQuan } from '../../layers';
import { SystemWorldBase } from '../../SystemWorldBase';
import { LeagueLand } from './LeagueLand';

const ATLAS = `${RefGame.resPath}forceGridRange.atlas`;

/** Borders of the land that leagues hold. */
export class SystemWorldMapForceGrid extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldMapForceGrid';

  readonly zorderForceGridQuanFlag = 'zorderForceGridQuanFlag';
  /** Land has changed hands, or the player his league. */
  needUpdateLeagueZone = true;
  private league: bigint | undefined;
  private lands: LeagueLand[] = [];

  override async init(): Promise<void> {
    const borders = this.createGComponent(zorderForceGrid);
    const rings = this.createGComponent(zorderForceGridQuan, this.zorderForceGridQuanFlag);
    for (const layer of [borders, rings]) {
      layer.touchable = false;
      // What comes and moves there leaves the rest of the world as it is
      layer.isolated = true;
    }
    Game.addListener(EventCenterEventType.leagueZoneChange, this, this.eventLeagueZoneChange);
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo');
    eventProxy.addListener(EventType.onChange, this, this.onChangePlayerLeagueInfo);
    this.onChangePlayerLeagueInfo();
  }

  override destroy(): void {
    Game.removeCallerListener(this);
    GameCacheMgr.instance.getCache('CmdPlayerLeagueInfo').eventProxy.removeCallerListener(this);
    this.clear();
    super.destroy();
  }

  override setVisible(visible: boolean): void {
    // The pictures may not have come the last time
    if (visible) void loader.load(ATLAS, 'atlas');
  }

  eventLeagueZoneChange(): void {
    this.needUpdateLeagueZone = true;
  }

  onChangePlayerLeagueInfo(): void {
    const league = Game.ModelMgr.ModelLeague.getMyLeagueId();
    if (league === this.league) return;
    this.league = league;
    this.needUpdateLeagueZone = true;
  }

  override delayBeforeUpdate(): void {
    if (!loader.get(ATLAS)) return;
    if (this.needUpdateLeagueZone) this.survey();
    else if (!this.ecs.isDelayStateChange) return;
    for (const land of this.lands)
      if (this.ecs.isScreenIntersects(land.rect)) land.show();
      else land.hide();
  }

  private survey(): void {
    this.needUpdateLeagueZone = false;
    this.clear();
    const layers = { borders: this.getGCompont()!, rings: this.getGCompont(this.zorderForceGridQuanFlag)! };
    for (const fort of Game.ModelMgr.ModelLeagueZoneInfo.getForts())
      if (fort.league && fort.cells.length)
        this.lands.push(new LeagueLand(layers, this.ecs.tileMap, fort, isMyLeague(fort.league)));
  }

  private clear(): void {
    for (const land of this.lands) land.hide();
    this.lands = [];
  }

  override update(): void {
    for (const land of this.lands) land.update();
  }
}
