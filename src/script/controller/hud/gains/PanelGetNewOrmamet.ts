/*
 * Shows a look with its bonuses and gives one button either of two tasks. If the look is worn
 * already, the button is for sharing; otherwise it leads to onUse, which makes the look where
 * needed and then puts it on. isWorn asks the model anew at each call, so its answer can differ
 * between init and the end of onUse.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { EffectText, Ornament } from '../../../ref/rows/ornaments';
import { wear } from '../../player/looks/wear';
import { GainPanel } from './GainPanel';

/** Presents a new look of the player's city on the map, which he can put on at once. */
export class PanelGetNewOrmamet extends GainPanel {
  static override readonly __cname: string = 'PanelGetNewOrmamet';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁新皮肤' as const;
  }

  init(refId: number): void {
    const { com } = this;
    const { RefOrnament, RefWorldType } = Game.RefMgr;
    const ornament = RefOrnament.getData(refId);
    const place = ornament?.worldTypeId && RefWorldType.getData(ornament.worldTypeId);
    // A missing row, or a worldTypeId of 0, ends init before anything is filled in.
    if (!ornament || !place) return;
    const { effectOwnedDesc = [], effectUsedDesc = [] } = ornament;
    com.tm('组件_通用_建筑').updateByRefId(place.id);
    com.tm('文本_名字').text = place.name;
    com.tmc('拥有').isOn = !!effectOwnedDesc.length;
    com.tmc('使用').isOn = !!effectUsedDesc.length;
    com.tm('listOwn').initVirtualList(this, this.renderBonus)(effectOwnedDesc);
    com.tm('listUse').initVirtualList(this, this.renderBonus)(effectUsedDesc);
    const button = com.tm('按钮_立即使用');
    if (isWorn(ornament)) this.offerSharing(button);
    else {
      button.text = FW.G_W('立即使用');
      button.setClick(this, this.onUse, [ornament]);
    }
  }

  private renderBonus(_index: number, row: ViewAt<'ui://getNewSoldier/组件_解锁新皮肤_加成'>, { desc, value }: EffectText): void {
    row.tm('文本_加成').text = desc;
    row.tm('文本_加成_数值').text = value;
  }

  private async onUse(ornament: Ornament): Promise<void> {
    const { ModelPlayer } = Game.ModelMgr;
    if (!ModelPlayer.checkPlayerHaveInWorld()) {
      Game.showTip(FW.G_W('请先前往世界，再使用城池外观'));
      await this.closePanel();
      return;
    }
    // make runs only where the condition isn't met yet. If it fails, the panel stays open and the
    // button can be tapped again.
    if (!ModelPlayer.getCondictionResult(ornament) && !(await this.make(ornament))) return;
    // Asked after make, because the look can be worn by then and wear would have nothing left to
    // do.
    if (isWorn(ornament)) Game.showTip(FW.G_W('修改成功!'));
    else await wear(ornament);
    // The player may have closed the panel while the requests were under way.
    if (!this.isDestroyed()) await this.closePanel();
  }

  /** Makes it of the fragments that its pack has brought. False if that has failed. */
  private async make({ giftId }: Ornament): Promise<boolean> {
    // Only the first reward counts as the fragments. Without a gift or rewards there is nothing to
    // send, and the result is true, so that onUse goes on to wear.
    const [fragments] = (giftId && Game.RefMgr.RefRechargeOrnamentGift.getData(giftId)?.rewards) || [];
    return !fragments || !!(await Game.AppNetwork.send('CmdItemProduceOrnamentReqMsg', { refId: fragments.refId }, this));
  }
}

/** Whether the player's city has this look now. */
const isWorn = ({ id }: Ornament): boolean => Game.ModelMgr.ModelPlayer.getCmdOrnamentUseByTypeKey('baseSkin')?.refId === id;
