/*
 * Shows the armies in a stronghold and decides what the player may do there. Two questions steer
 * nearly every override: whether servers are at war, and who holds the place now. In war the steps
 * fall through to PanelDefendInfo; in peace the holder dismisses armies or gives the place up, and
 * others send or recall help. The zone and the deadline come from the copy kept in init, while
 * league and holder are looked up again at each tap.
 */
import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import { CmdMarchType } from '../../../../netProto/CmdInterface';
import type { CmdWorldDefendInfo, CmdWorldMajorCityExtend } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { countdown } from '../../../utils/countdown';
import { isSelf } from '../../common/rows/players';
import { strongholdLook } from '../strongholdLook';
import { askToGiveUp } from './giveUp';
import { PanelDefendInfo } from './PanelDefendInfo';
import type { Garrison, GarrisonRow } from './PanelDefendInfo';

/** The garrison of a stronghold. Whoever holds it decides who stays there, unless servers are at war. */
export class PanelMajorCityJoin extends PanelDefendInfo {
  static override readonly __cname: string = 'PanelMajorCityJoin';

  /** As it was when the panel opened. */
  private stronghold!: CmdWorldMajorCityExtend;

  /**
   * Asked afresh at each use, so the branches below can change while the panel is open.
   */
  private get isWar(): boolean {
    return Game.ModelMgr.ModelCrossService.isStateFight();
  }

  /**
   * Falls back to what init kept when the world item no longer carries a stronghold.
   */
  private get strongholdNow(): CmdWorldMajorCityExtend {
    return this.worldItem.getCmdWorldMajorCityExtend() ?? this.stronghold;
  }

  override init(garrison: Garrison): void {
    // Must come before super.init, because look and strongholdNow read this field.
    this.stronghold = garrison.worldItem.getCmdWorldMajorCityExtend()!;
    super.init(garrison);
    const { com, isWar, stronghold } = this;
    com.tm('文本_目标名字').text = Game.RefMgr.RefWorldZone.getData(stronghold.worldZoneId)!.name;
    if (isWar) return;
    // The holder gets no button for helping himself.
    const mayHelp = !isSelf(stronghold.playerId) && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('major_city');
    com.tm('按钮_协防').visible = mayHelp;
    com.tm('按钮_协防').setClick(this, this.onClickHelpAlly);
    countdown(this, {
      // At this time the panel closes by itself. In war init has returned before, so no countdown
      // runs.
      until: () => stronghold.occupyNormalTime,
      tick: (seconds) => void (com.tm('文本_时间').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: this.closePanel,
    });
  }

  protected override get look(): number {
    return strongholdLook(this.stronghold.worldZoneId)?.id ?? super.look;
  }

  /**
   * '跨服准备' needs isStateFight and isStateReady together; in peace readiness isn't even asked.
   */
  protected override getShowType(): '其他' | '要塞' | '跨服准备' {
    if (!this.isWar) return '要塞';
    return Game.ModelMgr.ModelCrossService.isStateReady() ? '跨服准备' : '其他';
  }

  // ---- Help ----

  private onClickHelpAlly(): void {
    // A zone without type or level counts as 0, and a pair without a row in the table allows no
    // aid.
    const { majorCityType: type = 0, majorTypeLevel: level = 0 } = Game.RefMgr.RefWorldZone.getData(this.stronghold.worldZoneId)!;
    // Goes straight to the base method, past the override below and its check of the league.
    if (Game.RefMgr.RefMajorCityTypeNew.getData({ type, level })?.allowAid) super.onClickGoHelp();
    else Game.showTip(FW.G_W('此要塞无法协防'));
  }

  /**
   * The order matters: a foreign league is refused before anything is sent, and a held stronghold
   * gets its march at once, without the base method.
   */
  protected override onClickGoHelp(): void {
    if (this.isWar) super.onClickGoHelp();
    else if (!this.isOurs) this.refuse(FW.G_W('当前要塞不归属您的联盟，无法增援'));
    else if (this.getIsPeace()) void this.doSendMarch();
    else super.onClickGoHelp();
  }

  /**
   * True when somebody holds the stronghold; a holder of 0 or none gives false.
   */
  private getIsPeace(): boolean {
    return !!this.strongholdNow.playerId;
  }

  protected override async doSendMarch(): Promise<void> {
    if (this.isWar) await super.doSendMarch();
    else await this.chooseArmy({ cmdMarchType: CmdMarchType.march_major_city_aid });
  }

  // ---- Armies there ----

  /** A player without a league isn't asked for it. */
  private get isOurs(): boolean {
    const league = Game.ModelMgr.ModelLeague.getMyLeagueId();
    return !league || league === this.strongholdNow.leagueId;
  }

  private refuse(why: string): void {
    Game.showTip(why);
    void this.closePanel();
  }

  /**
   * With the player as holder in peace, his own army gets 放弃 and each other army 遣返. In all other
   * cases the base class chooses.
   */
  protected override setItemBtn(row: GarrisonRow, army: CmdWorldDefendInfo): void {
    const isHolder = isSelf(this.strongholdNow.playerId);
    if (this.isWar || !isHolder) super.setItemBtn(row, army);
    else if (isSelf(army.cmdBasePlayer.id)) this.showStep(row, FW.G_W('放弃'), () => this.onClickGiveUp());
    else this.showStep(row, FW.G_W('遣返'), () => this.onClickRepatriate(army));
  }

  protected override sendReturn(army: CmdWorldDefendInfo): void {
    if (this.isWar || this.isOurs) this.doSendReturn(army);
    else this.refuse(FW.G_W('当前要塞不归属您的联盟，无法撤回'));
  }

  private async onClickRepatriate({ marchId }: CmdWorldDefendInfo): Promise<void> {
    const { worldZoneId } = this.stronghold;
    // The list is loaded again after a truthy answer; otherwise it stays as it is.
    if (await Game.AppNetwork.send('CmdMajorCityRepatriateReqMsg', { worldZoneId, marchId }, this)) await this.request();
  }

  private onClickGiveUp(): void {
    askToGiveUp(this, this.sendGiveUp);
  }

  private async sendGiveUp(): Promise<void> {
    // The countdown may close the panel while the question is still open, and a late yes must then
    // send nothing.
    if (this.destroying) return;
    const { playerId, worldZoneId } = this.stronghold;
    if (!isSelf(playerId)) this.refuse(FW.G_W('当前要塞不归属您，无法放弃'));
    else if (await Game.AppNetwork.send('CmdMajorCityGiveUpReqMsg', { worldZoneId }, this)) await this.closePanel();
  }
}
