import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import type { Rect } from '../../../../framework/utils/DiamondMap';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { EventCenterEventType } from '../../../../script/controller/EventCenter';
import { Game } from '../../../../script/Game';
import { STATIONED } from '../../../../script/model/ModelMarch';
import { ComWorldMarch } from '../../com/ComWorldMarch';
import { EntityWorldMarch } from '../../entity/EntityWorldMarch';
import { zorderDust, zorderMarch, zorderMarchLine } from '../../layers';
import { SystemWorldBase } from '../../SystemWorldBase';
import { WorldRunningType } from '../../WorldRunningType';
import { MarchFollow } from './MarchFollow';
import { SubWorldMarch } from './SubWorldMarch';

/** Whoever does this is part of what stands there, or still gathers. */
const UNSEEN = new Set<number>([...STATIONED, CmdMarchStatus.collect, CmdMarchStatus.wait_mass]);

/** How far beyond the screen lines are drawn: whoever moves the map a little changes none of them. Map pixels. */
const AROUND = 128;

/** Those who march together are one army. */
const isSeen = (march: CmdMarch): boolean =>
  !UNSEEN.has(march.cmdMarchStatus) &&
  (march.cmdMarchStatus !== CmdMarchStatus.march_mass || Game.ModelMgr.ModelMarch.checkMarchIsLeader(march));

/** Marches and their lines. */
export class SystemWorldMarch extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldMarch';

  readonly marchLine = 'marchLine';
  readonly showDustFlag = 'showDustFlag';
  /** The part of the map in which lines are drawn. */
  readonly linesRect: Rect = { x: 0, y: 0, width: 0, height: 0 };
  private readonly following = new MarchFollow(this);
  /** Marches have come or changed since the last frame. */
  private isChanged = true;

  override async init(): Promise<void> {
    const figures = this.createGComponent(zorderMarch);
    figures.displayObject!.sortableChildren = true;
    // Fingers that begin on an army move the map, too
    figures.touchable = false;
    const lines = this.createGComponent(zorderMarchLine, this.marchLine);
    lines.touchable = false;
    // What comes and goes there leaves the rest of the world as it is
    figures.isolated = lines.isolated = true;
    this.createGComponent(zorderDust, this.showDustFlag).touchable = false;
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdMarch');
    eventProxy.addListener(EventType.onAdd, this, this.changeCmdMarch);
    eventProxy.addListener(EventType.onUpdate, this, this.updateCmdMarch);
    eventProxy.addListener(EventType.onRemove, this, this.removeMarch);
    Game.addListener(EventCenterEventType.updateWorldMyPos, this, this.updateWorldMyPos);
    await FW.PackageMgr.addUIPackage('march');
  }

  override destroy(): void {
    GameCacheMgr.instance.getCache('CmdMarch').eventProxy.removeCallerListener(this);
    Game.removeCallerListener(this);
    this.following.follow();
    super.destroy();
  }

  override setVisible(visible: boolean): void {
    if (!visible) this.following.hide();
  }

  override initEnableUpdate(): void {
    this.enableDelayBeforeUpdate = this.enableUpdate = true;
  }

  override getComOfInterest() {
    return [ComWorldMarch];
  }

  override getSubConstructor() {
    return SubWorldMarch;
  }

  override checkSelectEntity(stageX: number, stageY: number): string | undefined {
    const tapped = this.getSubMap().values.filter((army) => army.isTapped(stageX, stageY));
    // Whoever is further down stands in front
    return tapped.sort((a, b) => b.y - a.y)[0]?.entity.id;
  }

  override update(): void {
    const { runningType, selectEntityId = '' } = this.ecs;
    if (this.isChanged) this.updateCreateEntity();
    const tapped = runningType === WorldRunningType.selectClick ? this.getSub(selectEntityId) : undefined;
    if (tapped) this.setFollowMarchId(tapped.march.id);
    super.update();
    this.following.update();
  }

  /** Lines change only when the screen leaves the part of the map for which they were drawn. */
  override delayBeforeUpdate(): void {
    const { linesRect: rect } = this;
    const { height, width, x, y } = this.ecs.screenRect;
    if (x >= rect.x && y >= rect.y && x + width <= rect.x + rect.width && y + height <= rect.y + rect.height) return;
    rect.x = x - AROUND;
    rect.y = y - AROUND;
    rect.width = width + 2 * AROUND;
    rect.height = height + 2 * AROUND;
    super.delayBeforeUpdate();
  }

  // ---- Marches that come and go ----

  private get marches(): readonly CmdMarch[] {
    return GameCacheMgr.instance.getValues('CmdMarch') ?? [];
  }

  changeCmdMarch(): void {
    this.isChanged = true;
  }

  private updateCmdMarch(march: CmdMarch, changes: Readonly<Partial<CmdMarch>>): void {
    this.isChanged = true;
    this.getSub(ComWorldMarch.getEntityId(march.id))?.updateCmdMarch(changes);
  }

  private removeMarch({ id }: CmdMarch): void {
    this.removeMarchById(id);
  }

  removeMarchById(id: number): void {
    this.ecs.removeEntity(ComWorldMarch.getEntityId(id), true);
  }

  removeMarchAll(): void {
    this.setFollowMarchId();
    for (const { id } of this.marches) this.removeMarchById(id);
  }

  /** The world of another server shows none. */
  private updateWorldMyPos(): void {
    if (Game.ModelMgr.ModelCrossService.isServerSameMyWorldBuild) this.updateCreateEntity();
    else this.removeMarchAll();
  }

  private updateCreateEntity(): void {
    if (!Game.ModelMgr.ModelCrossService.isServerSameMyWorldBuild) return;
    this.isChanged = false;
    for (const march of this.marches) {
      const id = ComWorldMarch.getEntityId(march.id);
      if (!isSeen(march)) this.removeMarchById(march.id);
      else if (!this.ecs.getEntityOrAdd(id)) this.ecs.addEntity3(EntityWorldMarch, march);
    }
  }

  // ---- Following one ----

  /** The camera goes along with it until it arrives; with none, it stays. */
  setFollowMarchId(id?: number): void {
    this.following.follow(id);
  }

  getFollowMarchId(): number | undefined {
    return this.following.id;
  }
}
