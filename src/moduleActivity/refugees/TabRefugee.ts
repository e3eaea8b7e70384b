/*
 * Shows what an escort pays and offers three ways on: to get letters, to use one, and to look for
 * ruins. init fills in what stays the same and sets the clicks, and updateView only writes how
 * many letters there are. The letter is found in the table by its key, and its id then serves both
 * to count it and to show it in the bag. Ruins are asked for at the tap, so the list opens with
 * fresh places.
 */
import { FW } from '../../framework/FW';
import { TabActivityBase } from '../../script/controller/ActivityCommon/TabActivityBase';
import type { HubButton } from '../../script/controller/ActivityCommon/hubButtons';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';

/** Travellers in ruins wait for an escort: how a player hears of them, and where they are. */
export class TabRefugee extends TabActivityBase {
  static override readonly __cname: string = 'TabRefugee';
  override _explainKey = 'zhengjiunanmin';

  getPoolUrl() {
    return 'ui://activityRefugee/组件_活动_拯救难民' as const;
  }

  /**
   * Gives the view its exact type, so that the names passed to tm are checked.
   */
  private get page(): ViewAt<'ui://activityRefugee/组件_活动_拯救难民'> {
    return this.com;
  }

  /**
   * The table must have this entry, as its id and icon are used without a check.
   */
  private get letter() {
    return Game.RefMgr.RefItemDaoJuKey.getData('item_qiujiuxin')!;
  }

  private get letters(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.letter.id);
  }

  override init(button: HubButton): void {
    super.init(button);
    const { page } = this;
    // Only the first formation is looked at; an empty table gives no rewards and hides both
    // places.
    const rewards = Game.RefMgr.RefRefugeeFormation.getTlRef()[0]?.data.teamLeaderReward ?? [];
    // There are two places: a single reward hides the second, and a third would not be shown.
    for (const [i, name] of (['组件_通用_物品1', '组件_通用_物品2'] as const).entries()) {
      const goods = rewards[i];
      page.tm(name).visible = !!goods;
      if (goods) page.tm(name).updateByRefId(goods.refId);
    }
    const use = page.tm('组件_使用求助信', '按钮_使用');
    use.tm('icon').url = RefGame.urlOf(this.letter.icon);
    use.tm('文本_需要数量').text = 1;
    use.setClick(this, this.useLetter);
    page.tm('组件_获取求助信', '按钮_前往').setClick(this, this.getLetters);
    page.tm('组件_前往难民营', '按钮_前往').setClick(this, this.findRuins);
  }

  updateView(): void {
    this.page.tm('组件_获取求助信', '文本_拥有').fill({ count: this.letters });
  }

  /**
   * A result of true lets the player through to the tasks.
   */
  private getLetters(): void {
    if (Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('taskCaptain', true))
      void Game.CtrlMgr.CtrlCondition.onClickGotoKey('junxianrenwu');
  }

  /**
   * The letter is not spent here: the bag opens at it, and the player goes on from there.
   */
  private async useLetter(): Promise<void> {
    if (this.letters) await (await Game.CtrlMgr.getCtrlBag())?.showPanelBag(ITEM_TYPE.SPECIAL_ITEM, this.letter.id);
    else Game.showTip(FW.G_W('道具数量不足'));
  }

  /**
   * No answer ends this silently, while an empty list brings a tip, so a failed request is not
   * taken for a map without ruins.
   */
  private async findRuins(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdRefugeeInfoReqMsg', {}, this);
    if (!answer) return;
    const { tlCmdWorldPosition: ruins } = answer;
    if (ruins.length) await (await Game.CtrlMgr.getCtrlActivity())?.showPanelRefugeeList(ruins);
    else Game.showTip(FW.G_W('暂时没有发现遗迹废墟'));
  }
}
