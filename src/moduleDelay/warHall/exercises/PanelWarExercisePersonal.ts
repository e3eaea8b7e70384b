/*
 * Shows the dragon, the three best attacks, the player's own best damage and the attempts he has
 * left. `init` draws what comes from configuration and an empty podium; `updateView` fills in the
 * server's figures whenever the panel becomes top or through `renews`. The attempts it stores
 * decide later whether `challenge` goes ahead.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdExercisePersonal } from '../../../netProto/messages';
import { PanelFullBase } from '../../../script/controller/common/PanelFullBase';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { Game } from '../../../script/Game';
import { BattleType } from '../../../script/model/ModelBattle';
import type { Goods } from '../../../script/ref/rows/goods';
import type { ViewAt } from '../../../uikit';
import { challenge } from './challenge';
import { showDragon } from './TabWarExercise';
import { renews } from '../../../script/utils/renews';

/**
 * Each number is both a ranking to look for and the suffix of component names, such as `no1`. `as
 * const` keeps the numbers literal, so the names built from them are literal types too.
 */
const PODIUM = [1, 2, 3] as const;

/** The player's best attack on the dragon of the exercises, and those of others. */
export class PanelWarExercisePersonal extends PanelFullBase {
  static override readonly __cname: string = 'PanelWarExercisePersonal';

  /**
   * Stays 0 until the first answer, so a challenge before that is refused.
   */
  private attemptsLeft = 0;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_个人演习' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    const CtrlWarHall = Game.CtrlMgr.CtrlWarHall!;
    showDragon(com.tm('组件_士兵'));
    com.tm('按钮_排行榜').setClick(CtrlWarHall, CtrlWarHall.showPanelWarExercisePersonalRank);
    com.tm('按钮_记录').setClick(CtrlWarHall, CtrlWarHall.showPanelWarExeRecordPersonal);
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, ['gerenyanxi']);
    com.tm('按钮_挑战').setClick(this, this.challenge);
    // The rewards come from configuration and are drawn this once; updates don't touch them.
    com.tm('list').initVirtualList(this, this.renderGoods)(Game.RefMgr.RefExerciseConfig.setting('showReward') ?? []);
    this.showPodium([]);
    renews(this, this.updateView);
  }

  override becomeTop(): void {
    void this.updateView();
  }

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdExercisePersonalInfoReqMsg', {}, this);
    // After the wait the panel may be gone, and its components with it.
    if (!answer || this.isDestroyed()) return;
    const { com } = this;
    const { attackTimes, maxDamage, tlCmdExercisePersonalRankItem } = answer.cmdExercisePersonal;
    // With a maximum of 3 and 1 used attempt, 2 are left. Without the setting the maximum is 0.
    // The result may fall below 0, which the button shows as 0 and `challenge` treats as used up.
    this.attemptsLeft = (Game.RefMgr.RefExerciseConfig.setting('maxAttackTimes') ?? 0) - attackTimes;
    const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDFunctionList);
    com.tmc('红点').isOn = !!badge.getExercisePersonalRD();
    com.tm('文本_我的伤害').text = BigNumberUtil.shotNumber(maxDamage);
    com.tm('按钮_挑战', '文本_挑战').fill({ num: Math.max(0, this.attemptsLeft) });
    this.showPodium(tlCmdExercisePersonalRankItem);
  }

  private renderGoods(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { refId }: Pick<Goods, 'refId'>): void {
    cell.updateByRefId(refId);
  }

  private showPodium(best: CmdExercisePersonal['tlCmdExercisePersonalRankItem']): void {
    const { com } = this;
    for (const place of PODIUM) {
      // Searched by ranking and not by position, so a gap stays where it is: with rankings 1 and 3
      // alone, the second place is drawn empty.
      const entry = best.find(({ cmdRankingListPlayerLevelInfo: { cmdRankPlayerInfo } }) => cmdRankPlayerInfo.ranking === place);
      const head = com.tm(`组件_通用_头像${place}`);
      com.tmc(`no${place}`).selectedPage = entry ? '是' : '无';
      if (entry) {
        const { headFrame, id, img, name } = entry.cmdRankingListPlayerLevelInfo.cmdRankPlayerInfo;
        com.tm(`文本_玩家名称${place}`).text = name;
        com.tm(`文本_玩家伤害${place}`).text = BigNumberUtil.shotNumber(entry.damage);
        head.updateHead(img, 1, !!headFrame, headFrame);
        // The handler holds the id of this entry, so each update has to set it again for whoever
        // holds the place now.
        head.setClick(this, () => Game.CtrlMgr.CtrlPlayerInfo.showPanel(id));
      } else {
        head.updateHeadBg();
        // A place filled by an earlier update can be empty now. If the handler stayed, a click
        // would still open the player who stood there before.
        head.removeOn('click');
      }
    }
  }

  private async challenge(): Promise<void> {
    const { AppNetwork } = Game;
    // This calls the imported function, not the method of the same name, which could be reached
    // only through `this`.
    await challenge({
      attemptsLeft: this.attemptsLeft,
      options: { isWarExercise: true },
      battleType: BattleType.exercise,
      // Both requests are arrow functions, so they keep this panel as the one that sends them when
      // the battle screen calls them later.
      ask: (cmdHeroFormation) => AppNetwork.send('CmdExercisePersonalSoldierInfoReqMsg', { cmdHeroFormation }, this),
      fight: (cmdFormation) => AppNetwork.send('CmdExercisePersonalBattleReqMsg', { cmdFormation }, this),
    });
  }
}
