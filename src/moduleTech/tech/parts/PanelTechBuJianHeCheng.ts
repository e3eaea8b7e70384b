/*
 * Shows the part in one place beside its next level, and merges it upwards one level per tap. Only
 * the place is kept: the part's id is read from the cache at each use, so a redraw after a merge
 * moves on to the new level by itself. `becomeTop` and `action` both go through `updateView`,
 * which closes the panel once there is no part or no next level.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { SoldierCompoment } from '../../../script/ref/rows/army';
import { amountOf, linesOf, partOf, soldierOf } from './parts';

/** Merges a part that soldiers carry with others like it, as often as the player has enough of them. */
export class PanelTechBuJianHeCheng extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechBuJianHeCheng';

  /** The place where it is. */
  private site = 0;
  private hasMerged = false;

  getPoolUrl() {
    return 'ui://tech/组件_科技_部件合成' as const;
  }

  init({ id }: { readonly id: number }): void {
    this.site = id;
    this.com.tm('按钮_确定').setClick(this, this.action);
  }

  override becomeTop(): void {
    this.updateView();
  }

  /**
   * 0 when the cache has no record of the place, or when the place is empty.
   */
  private get refId(): number {
    return GameCacheMgr.instance.get('CmdSoldierCompomentSite', this.site)?.refId ?? 0;
  }

  private updateView(): void {
    const { com, refId } = this;
    const part = partOf(refId);
    const next = Game.ModelMgr.ModelTech.getNextLevelRefSoldierCompoment(refId);
    if (!part || !next) {
      // A part that is at its top level from the start closes the panel without this message.
      if (this.hasMerged) Game.showTip(FW.G_W('部件合成成功，已经到达满级'));
      return void this.closePanel();
    }
    // `soldierOf` takes types from 1 and looks up `type - 1`, so a `soldierType` of 0 is raised to
    // 1 and shows the first type.
    const soldier = soldierOf(Math.max(1, part.soldierType));
    if (soldier) com.tm('组件_通用_物品').updateByRefId(soldier.id);
    com.tm('文本_兵种').text = soldier?.name ?? '';
    this.showPart('组件_当前', part);
    this.showPart('组件_下一级', next);
    com.tm('desc2').fill({ num: next.need?.[0]?.number ?? 0 });
    com.tm('按钮_确定').text = this.canMerge ? FW.G_W('合成') : FW.G_W('获取部件');
    void this.compare(soldier?.id ?? 0, refId, next.id);
  }

  private get canMerge(): boolean {
    return Game.ModelMgr.ModelTech.checkCanLvup(this.refId);
  }

  private showPart(name: '组件_当前' | '组件_下一级', { attribute = [], id, level }: SoldierCompoment): void {
    const card = this.com.tm(name);
    const [value] = attribute;
    const kind = value && Game.RefMgr.RefAttribute.getData(value.refId);
    card.tm('组件_通用_物品').updateByRefId(id);
    card.tm('文本_等级').text = `Lv. ${level}`;
    card.tm('文本_数值').text = kind ? `+${amountOf(kind, value.number)}` : '';
  }

  /**
   * The numbers come from the server, so they arrive after the rest of the view is drawn.
   */
  private async compare(soldierRefId: number, oldRefId: number, newRefId: number): Promise<void> {
    const { com } = this;
    const request = { soldierRefId, oldRefId, newRefId };
    const answer = await Game.AppNetwork.sendQuiet('CmdSoldierCompomentChangeInfoReqMsg', request, this);
    const [first] = answer?.tlCmdSoldierCompomentAttributeChange ?? [];
    // Drops an answer that comes too late: if 801101 has become 801102 meanwhile, the lines for
    // the old pair must not cover the new ones.
    if (first && oldRefId === this.refId) [com.tm('文本_之前').text, com.tm('文本_之后').text] = linesOf(first);
  }

  private async action(): Promise<void> {
    // Asked afresh at the tap, so the button acts on what the player has now, whatever its label
    // said when drawn.
    if (!this.canMerge) return void Game.CtrlMgr.CtrlTech!.showPanelTechSoldierComGetWay();
    if (!(await Game.AppNetwork.send('CmdSoldierCompomentLevelUpReqMsg', { id: this.site, num: 1 }, this))) return;
    this.hasMerged = true;
    Game.CtrlMgr.CtrlMusic.playSound('bujianhecheng');
    this.updateView();
  }
}
