import { Game } from '../../../../Game';
import { clock, isPainted, tween } from '../../../../../engine';
import type { Tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import type { UIObject, ViewAt } from '../../../../../uikit';
import { clipsOf, placeInMiddle } from '../../../faces/FacePart';
import type { ComMainCityNpc } from '../../com/ComMainCityNpc';
import type { EntityMainCityNpc } from '../../entity/EntityMainCityNpc';
import { zorderBuilding } from '../../layers';
import { SubMainCityBase } from '../../SubMainCityBase';
import { directionTo, NpcAnimotionState, NpcDir } from './looks';
import type { SystemMainCityNpc } from './SystemMainCityNpc';

/** Pixels of the map a second. Long ways are hurried over. */
const SPEED = 150;
/** Milliseconds. */
const LONGEST_WALK = 2000;
const SPEECH = 2000;

/** A walk, with where it leads. */
interface Walk {
  readonly tween: Tween;
  readonly x: number;
  readonly y: number;
}

/** Shows somebody who walks through the city, and what he says. */
export abstract class SubMainCityNpcBase extends SubMainCityBase<SystemMainCityNpc, EntityMainCityNpc> {
  static override readonly __cname: string = 'SubMainCityNpcBase';

  npcState: NpcAnimotionState;
  npcDir = NpcDir.left_donw;
  /** Waits for the player in the tutorial. */
  isGuilde: boolean;

  protected readonly root: ViewAt<'ui://npc/组件_NPC'>;
  protected walk: Walk | undefined;
  private bubble: ViewAt<'ui://mainCity/组件_气泡'> | undefined;
  private animation: UIObject | undefined;
  private url = '';
  private isLoading = false;

  constructor(system: SystemMainCityNpc, entity: EntityMainCityNpc, [{ npc }]: [ComMainCityNpc]) {
    super(system, entity);
    this.npcState = npc.state ?? NpcAnimotionState.idle;
    this.isGuilde = !!npc.isGuild;
    this.root = FW.PackageMgr.getOrCreateCom2('ui://npc/组件_NPC')!;
    this.root.setXY(npc.x, npc.y);
    this.root.toParent(system.getGCompont()!);
    this.root.tm('按钮_NPC').setClick(this, this.onClickNpc);
    this.root.tm('按钮_NPC').takesTouchAt = (x, y) => this.isSeenAt(x, y);
    this.setCanClick(!!npc.isCanClick);
    if (npc.dialog) this.showNpcDialog(npc.dialog);
  }

  override destroy(): void {
    this.walk?.tween.stop();
    this.clearNpcDialog();
    this.removeCustomGuideCom();
    this.root.tm('按钮_NPC').takesTouchAt = undefined;
    for (const view of [this.bubble, this.animation, this.root]) if (view) FW.PackageMgr.returnToPool2(view);
    super.destroy();
  }

  get isIdle(): boolean {
    return this.npcState === NpcAnimotionState.idle;
  }

  /** Nothing for somebody who doesn't move. */
  abstract getNpcComUrl(state: NpcAnimotionState, direction: NpcDir): string;
  abstract onClickNpc(): void;

  override delayBeforeUpdate(): void {
    void this.checkAni();
  }

  // ---- Moving ----

  /** The next slow frame shows it. */
  switchNpcState(state = NpcAnimotionState.idle, direction = this.npcDir): void {
    this.npcState = state;
    this.npcDir = direction;
  }

  moveTo(x: number, y: number): void {
    const { root } = this;
    this.walk?.tween.stop();
    this.face(x, y, NpcAnimotionState.move);
    const milliseconds = Math.min(LONGEST_WALK, (Math.hypot(x - root.x, y - root.y) / SPEED) * 1000);
    this.walk = { tween: tween(root, { x, y }, milliseconds, { done: () => this.moveEnd() }), x, y };
  }

  protected face(x: number, y: number, state = NpcAnimotionState.idle): void {
    this.switchNpcState(state, directionTo(x - this.root.x, y - this.root.y));
  }

  /** Arrives at once. */
  protected endWalk(): void {
    const { root, walk } = this;
    if (!walk) return;
    root.setXY(walk.x, walk.y);
    this.moveEnd();
  }

  protected moveEnd(): void {
    this.walk?.tween.stop();
    this.walk = undefined;
    this.switchNpcState();
  }

  /** What he looked like stays until the next pictures are there. */
  private async checkAni(): Promise<void> {
    const url = this.getNpcComUrl(this.npcState, this.npcDir);
    if (!url || this.isLoading || url === this.url) return;
    this.isLoading = true;
    this.url = url;
    const next = await FW.PackageMgr.getOrCreateObject(url);
    this.isLoading = false;
    if (!next) return;
    if (this.destroyed) return FW.PackageMgr.returnToPool2(next);
    placeInMiddle(next);
    this.root.tm('组件_动画').addChild(next);
    for (const clip of clipsOf(next)) clip.play({ times: -1 });
    if (this.animation) FW.PackageMgr.returnToPool2(this.animation);
    this.animation = next;
  }

  // ---- Taps ----

  setCanClick(can: boolean): void {
    this.root.tm('按钮_NPC').visible = can;
  }

  /** What stands before him has the taps. While the tutorial waits for him, fingers may miss him a little. */
  private isSeenAt(x: number, y: number): boolean {
    if (this.isGuilde || this.isHaveFinger) return true;
    const picture = this.animation?.displayObject;
    if (!picture || !isPainted(picture, x, y)) return false;
    const touches = this.ecs.building?.touches;
    return !(this.root.parent!.sortingOrder > zorderBuilding ? touches?.signAt(x, y) : touches?.seenAt(x, y));
  }

  // ---- Speech ----

  showNpcDialog(text: string): void {
    const { root, system } = this;
    clock.clear(this, this.clearNpcDialog);
    const bubble = (this.bubble ??= FW.PackageMgr.getOrCreateCom2('ui://mainCity/组件_气泡')!);
    const mouth = root.tm('组件_对话');
    bubble.tm('title').text = text;
    bubble.visible = true;
    bubble.setXY(root.x - root.width / 2 + mouth.x, root.y - root.height / 2 + mouth.y);
    bubble.toParent(system.speechLayer);
    bubble.getTransition('t0').play();
  }

  clearNpcDialog(): void {
    clock.clear(this, this.clearNpcDialog);
    Game.CtrlMgr.CtrlUI.makeRoom(this, false);
    if (this.bubble) this.bubble.visible = false;
  }

  delayClearNpcDialog(): void {
    Game.CtrlMgr.CtrlUI.makeRoom(this, true);
    clock.once(SPEECH, this, this.clearNpcDialog);
  }

  // ---- The tutorial's finger ----

  showFinger(): void {
    const button = this.root.tm('按钮_NPC');
    Game.CtrlMgr.CtrlGuide.addCustomGuideCom(button);
  }

  get isHaveFinger(): boolean {
    return Game.CtrlMgr.CtrlGuide.getCustomGuideComParent() === this.root.tm('按钮_NPC');
  }

  removeCustomGuideCom(): void {
    if (this.isHaveFinger) Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
  }
}
