import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdMarchStatus } from '../../../netProto/CmdInterface';
import type {
  CmdBasePlayer,
  CmdMarch,
  CmdResFieldCollect,
  CmdWorldResFieldExtend,
  CmdWorldResFieldInfoRspMsg,
} from '../../../netProto/messages';
import type { Placed } from '../../../script/controller/common/floating/placing';
import { childOf, fill, listOf, write } from '../../../script/controller/common/rows/children';
import type { MarchParams } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';
import type { Component, List, ProgressBar } from '../../../uikit';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import { showRewards } from '../rewards';
import { Harvest } from './Harvest';
import { yieldOf } from './yields';

/** Has the march show whom it is against, if the server has told of him. */
export const against = (player: CmdBasePlayer | null | undefined): MarchParams =>
  player ? { isLoadPlayer: true, cmdGameExtend: { cmdBasePlayer: player } } : {};

const GATHERING: readonly CmdMarchStatus[] = [CmdMarchStatus.collect, CmdMarchStatus.collect_defend];

/** Base of the cards of fields, whether somebody has built there or not. */
export abstract class FieldCard extends PanelWorldItemInfoBase<CmdWorldResFieldExtend, CmdWorldResFieldInfoRspMsg> {
  static override readonly __cname: string = 'FieldCard';

  /** Some tell a lot. */
  override _isNeedCheckOutH = true;

  protected collect: CmdResFieldCollect | undefined;
  private harvest: Harvest | undefined;

  protected override getCmdWorldExtend(): CmdWorldResFieldExtend | undefined {
    return this.worldItem.getCmdWorldResFieldExtend();
  }

  protected override request(): Promise<CmdWorldResFieldInfoRspMsg | undefined> {
    return Game.AppNetwork.send('CmdWorldResFieldInfoReqMsg', { x: this._x, y: this._y }, this);
  }

  protected override updateView({ cmdResFieldCollect }: CmdWorldResFieldInfoRspMsg): void {
    this.collect = cmdResFieldCollect;
    this.recvRsp(cmdResFieldCollect);
    const scouts = childOf(this.body, '按钮_侦查');
    if (scouts) scouts.greyed = !this.isInReach(cmdResFieldCollect.cmdBasePlayer?.level ?? 0);
  }

  protected abstract recvRsp(collect: CmdResFieldCollect): void;

  /** One that covers its field doesn't point at it. */
  protected override place(placed: Placed): void {
    super.place(placed);
    const { body, pointer } = placed;
    const isCovered = pointer.y > body.y && pointer.y < body.y + this.area.height - 1 && pointer.x > body.x;
    if (pointer.rotation % 180 === 0 && isCovered) this.pointer.visible = false;
  }

  // ---- What they show ----

  protected loadCollectInfo(view: Component): void {
    write(view, '文本_产量', BigNumberUtil.shotNumber(this.collect?.product || '0'));
    write(view, '文本_坐标X', `X:${this._x}`);
    write(view, '文本_坐标Y', `Y:${this._y}`);
    (view.tm('组件_资源') as ResourceIcon | undefined)?.updateByKey(this._refWorldType.key);
  }

  protected loadCanGet(view: Component, hasWorks = false): void {
    showRewards(listOf(view, 'list') as List<'ui://common/组件_通用_物品'>, yieldOf(this._worldType, hasWorks));
  }

  /** What the player's army has gathered, with so many seconds left. */
  protected loadCollectPrg(view: Component, seconds: number): void {
    const harvest = (this.harvest ??= new Harvest(this.collect!, this._refWorldType.key));
    fill(view, '文本_时间', { time: TimeUtil.timeSec2HMSStr(seconds) });
    if (!harvest.countOn(seconds)) return;
    const [num, max] = [harvest.amount, harvest.total].map((amount) => BigNumberUtil.shotNumber(amount));
    fill(view, '文本_进度', { num: num!, max: max! });
    (view.tm('组件_进度条') as ProgressBar).value = harvest.share;
  }

  // ---- What the player does there ----

  protected override onClickInvestigation(): unknown {
    const level = this.collect?.cmdBasePlayer?.level;
    return level !== undefined && this.checkInvestigationLevel(level) && super.onClickInvestigation();
  }

  /** Marches to fields take none. */
  protected override checkToAttackStamina(): boolean {
    return true;
  }

  /** The player's army that gathers there; an older one may still be on its way home. */
  protected getThisMarch(): CmdMarch | undefined {
    const isHere = ({ cmdMarchStatus, toX, toY }: CmdMarch): boolean =>
      toX === this._x && toY === this._y && GATHERING.includes(cmdMarchStatus);
    return Game.ModelMgr.ModelMarch.getMyCmdMarch()?.values.find(isHere);
  }

  protected marchReturn(): void {
    const march = this.getThisMarch();
    if (march) {
      void Game.AppNetwork.send('CmdMarchMidwayReturnReqMsg', { id: march.id, midX: this._x, midY: this._y });
      Game.ModelMgr.ModelMarch.addOptReturnMarch(march);
    }
    void this.closePanel();
  }

  protected onClickDetail(): void {
    const march = this.getThisMarch();
    if (march) void Game.CtrlMgr.CtrlWorld!.showPanelWorldResourceSoldierDetail(march);
  }
}

interface ResourceIcon {
  updateByKey(key: string): void;
}
