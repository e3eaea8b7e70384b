import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import type { BattleParam } from '../battle/Battle';
import { ResultPanel } from './ResultPanel';

/** The player has won one of the fights for a plot of land. The last one may bring captives, too. */
export class PanelBattleFinishWinMass extends ResultPanel {
  static override readonly __cname: string = 'PanelBattleFinishWinMass';

  private massId = 0;
  private chapterId = 0;
  private isCleared = false;
  private isAsking = false;

  getPoolUrl() {
    return 'ui://battleFinish/gcom_battle_win_mass' as const;
  }

  protected show({ baseMassId = 0, chapterId = 0, massIndex = 0, power }: BattleParam): void {
    const { com } = this;
    const { ModelBaseMass } = Game.ModelMgr;
    const chapters = ModelBaseMass.getTlRefBassOpenChapter(baseMassId, massIndex);
    const chapter = ModelBaseMass.getBassOpenChapterData(baseMassId, massIndex, chapterId);
    const count = chapters.length - chapterId;
    this.massId = baseMassId;
    this.chapterId = chapterId;
    this.isCleared = count <= 0;
    com.tm('文本_名字').text = chapter?.chapterName ?? '';
    com.tm('文本_剩余').fill({ count });
    com.tmc('通关').isOn = this.isCleared;
    com.tm('列表_关卡').initVirtualList(this, this.renderChapter)(chapters.map((each) => each.chapterId));
    const captives = ModelBaseMass.getMassOpenData(baseMassId, massIndex)?.advertReward ?? [];
    com.tmc('视频').isOn = !!(Game.AppSdk.isOpenAd && captives.length);
    com.tm('按钮_俘虏').setClick(this, this.takeCaptives);
    com.tm('按钮_下一场').setClick(this, this.fightOn);
    this.showPower(power);
    this.showSpoils(chapter?.dropGoods);
  }

  private renderChapter(index: number, item: ViewAt<'ui://battleFinish/组件_关卡'>, chapterId: number): void {
    item.tmc('首个').isOn = !index;
    item.tmc('完成').isOn = chapterId <= this.chapterId;
    if (chapterId === this.chapterId) item.getTransition('t0').play();
  }

  private async fightOn(): Promise<void> {
    if (this.isAsking) return;
    this.isAsking = true;
    const { massId: baseMassId } = this;
    const chapterId = this.chapterId + 1;
    const cmdBaseMassBattleRspMsg = await Game.AppNetwork.send('CmdBaseMassBattleReqMsg', { baseMassId, chapterId }, this);
    this.isAsking = false;
    if (!cmdBaseMassBattleRspMsg || this.isDestroyed()) return;
    await this.closePanel();
    const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
    const tlDefaultSelect = CtrlBattle.lastFight;
    await CtrlBattle.showPanelBaseMassMarch({ baseMassId, chapterId, cmdBaseMassBattleRspMsg, tlDefaultSelect });
  }

  /** The fight stays until they have been dealt with. */
  async takeCaptives(): Promise<void> {
    void Game.CtrlMgr.CtrlBattle!.showPanelBattleGetSoldier(this.battle);
    await this.closeOnly();
  }

  protected override onLeave(): void {
    const isFirst = this.isCleared && Game.ModelMgr.ModelBaseMass.checkFirstOpenNewMass(this.massId);
    if (isFirst) Game.ModelMgr.ModelGuide.collect('guide_batt_win');
  }
}
