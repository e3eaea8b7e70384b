import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../../script/controller/EventCenter';
import type { Payloads } from '../../../script/controller/EventCenter';
import { askUnlessTold } from '../../../script/controller/tip/askUnlessTold';
import { Game } from '../../../script/Game';
import type { Needed, TechLevel } from '../../../script/ref/rows/technology';
import { offerFor, packsFor } from '../ways/shortfall';
import { showNeed } from './showNeed';
import { missingFor, nextOf, playerLevel, praise, stepOf } from './standing';

/** What waits for the research, and goes on after it. */
export type Waiting = Payloads[EventCenterEventType.techLevelUp][0];

export interface Study {
  readonly refId: number;
  readonly info?: Waiting;
}

/** Researches the next level of a technology, or what it needs first. */
export class PanelTechLevelUp extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTechLevelUp';

  private refId = 0;
  private waiting: Waiting;
  /** Technologies from which the player has gone to what they need: after the research he comes back to the last one. */
  private readonly origins: number[] = [];
  private askHelp = false;
  private helpCondition = 0;
  /** What he may pay diamonds for, and how many. */
  private lackItemId = 0;
  private price = 0;
  private isPointing = false;

  getPoolUrl() {
    return 'ui://tech/组件_科技_升级' as const;
  }

  init({ info, refId }: Study): void {
    const { com } = this;
    this.isIgnorePanel = true;
    this.refId = refId;
    this.waiting = info;
    com.tm('按钮_研究').setClick(this, this.levelUp);
    com.tm('按钮_钻石研究').setClick(this, this.buy);
    com.tm('按钮_获取').setClick(this, this.getMissing);
    com.tm('组件_金币', '按钮_获取').setClick(this, this.getGold);
    com.tm('组件_道具', '按钮_获取').setClick(this, this.getMissing);
    com.tm('按钮_联盟帮助').setClick(this, this.askLeague);
    Game.addListener(EventCenterEventType.leagueHelpTips, this, this.refresh);
    this.updateView();
  }

  override becomeTop(): void {
    void this.refresh();
  }

  override release(): void {
    if (this.isPointing) Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
  }

  /** Leads a player to whom that was shown. */
  pointAtHelp(): void {
    const button = this.com.tm('按钮_联盟帮助');
    if (!button.reallyShown) return;
    this.isPointing = true;
    Game.CtrlMgr.CtrlGuide.addCustomGuideCom(button);
  }

  private async refresh(): Promise<void> {
    const { refId } = this;
    const answer = await Game.AppNetwork.sendQuiet('CmdTechDevelopConsumeGoldReqMsg', { refId }, this);
    if (!answer || refId !== this.refId) return;
    this.askHelp = answer.askHelp;
    this.helpCondition = answer.helpCondition;
    this.updateView();
  }

  // ---- What is shown ----

  private updateView(): void {
    const { com, refId } = this;
    const level = Game.ModelMgr.ModelTech.levelOf(refId);
    const next = nextOf(refId);
    this.lackItemId = 0;
    this.price = 0;
    if (!next) return void this.closePanel();
    com.tm('组件_通用_弹窗').text = Game.RefMgr.RefTech.getData(refId)?.name ?? '';
    for (const [name, shown] of [
      ['组件_当前', level],
      ['组件_下一级', level + 1],
    ] as const) {
      com.tm(name, 'icon').url = Game.RefMgr.getTechIcon(refId, shown);
      com.tm(name, '文本_等级').text = `Lv. ${shown}`;
    }
    com.tm('文本_描述').text = next.desc;
    com.tmc('目的').isOn = !!this.purpose;
    com.tm('文本_目的').text = this.purpose;
    const missing = missingFor(next);
    com.tmc('前置').selectedPage = missing ? '有' : '无';
    if (missing) return this.showMissing(missing);
    this.showHelp(stepOf(refId, level) ?? next);
    this.showExperience(next);
    this.showCost(next);
  }

  /** What the player wants it for. */
  private get purpose(): string {
    const origin = this.origins.at(-1);
    if (origin) return FW.G_W('{0}需要它', Game.RefMgr.RefTech.getData(origin)?.name ?? '');
    return this.waiting ? FW.G_W('研究完成后继续合成') : '';
  }

  private showMissing({ level, refId }: Needed): void {
    const { com } = this;
    const own = Game.ModelMgr.ModelTech.levelOf(refId);
    com.tm('图片_前置').url = Game.RefMgr.getTechIcon(refId, level);
    com.tm('文本_前置').fill({ name: Game.RefMgr.RefTech.getData(refId)?.name ?? '', level });
    com.tm('进度条_前置').max = level;
    com.tm('进度条_前置').value = own;
    com.tm('文本_前置等级').text = own;
    com.tm('文本_前置需要').text = `/${level}`;
    com.tm('按钮_前置').setClick(this, () => {
      this.origins.push(this.refId);
      this.turnTo(refId);
    });
  }

  private turnTo(refId: number): void {
    this.refId = refId;
    this.askHelp = false;
    this.helpCondition = 0;
    this.updateView();
    void this.refresh();
  }

  private showHelp({ helpNumLimit = 0 }: TechLevel): void {
    const { askHelp, com, helpCondition } = this;
    com.tmc('求助').selectedPage = askHelp ? '已求助' : helpNumLimit ? '可求助' : '无';
    com.tm('文本_求助').text = askHelp
      ? FW.G_W('盟友已帮助{0}个道具', helpCondition)
      : FW.G_W('可向盟友求助{0}个道具', helpNumLimit);
  }

  /** It counts the cost without discounts. */
  private showExperience({ consume: [cost] }: TechLevel): void {
    const { com } = this;
    const { exp = 0, isMax, level, nextExp = 0, prgValue } = Game.ModelMgr.ModelPlayer.getPlayerExpInfo();
    const gain = Math.floor((cost?.number ?? 0) / (Game.RefMgr.RefGameConfig.setting('expPerNeedGoldRatio') ?? Infinity));
    const rises = !isMax && exp + gain >= nextExp;
    com.tm('文本_经验').text = gain ? `+${BigNumberUtil.shotNumber(gain)}` : '';
    com.tm('进度条_经验').value = prgValue;
    com.tm('进度条_经验预览').value = isMax || rises ? 100 : Math.floor((100 * (exp + gain)) / nextExp);
    com.tm('文本_玩家等级').text = rises ? FW.G_W('升级') : `Lv. ${level}`;
  }

  private showCost(next: TechLevel): void {
    const { com } = this;
    const [own, item] = next.consume;
    if (!own || !item) return;
    const held = Game.ModelMgr.ModelItem.getItemCountById(item.refId);
    const gold = Game.ModelMgr.ModelPlayer.getPropertyByKey('gold');
    const hasGold = showNeed(com.tm('组件_金币'), own.refId, gold, this.goldCost);
    const hasItem = showNeed(com.tm('组件_道具'), item.refId, held, item.number);
    const isYoung = playerLevel() < next.needPlayerLevel;
    if (hasGold && !hasItem && !isYoung) this.offer(item.refId, item.number - held);
    com.tmc('模式').selectedPage = isYoung || (hasGold && hasItem) ? '研究' : '获取';
    com.tm('按钮_研究').tmc('变灰').isOn = isYoung;
    com.tm('按钮_研究').text = isYoung ? FW.G_W('需要等级{0}', next.needPlayerLevel) : FW.G_W('研究');
    com.tmc('钻石').isOn = this.price > 0;
  }

  /** Only what is for sale. */
  private offer(item: number, missing: number): void {
    const { com } = this;
    const offer = offerFor(item);
    if (!offer) return;
    this.lackItemId = item;
    this.price = packsFor(offer, missing) * offer.priceValue;
    com.tm('按钮_钻石研究', '组件_通用_资源').updateByKey('diamond');
    com.tm('按钮_钻石研究', '文本_需要数量').text = this.price;
  }

  private get goldCost(): number {
    return Game.ModelMgr.ModelTech.getConsume(nextOf(this.refId)?.consume[0]?.number ?? 0);
  }

  // ---- What the player does ----

  private async levelUp(): Promise<void> {
    const { lackItemId, refId } = this;
    const { needPlayerLevel = 0 } = nextOf(refId) ?? {};
    if (playerLevel() < needPlayerLevel) return Game.showTip(FW.G_W('玩家等级{0}级解锁!', needPlayerLevel));
    const button = this.com.tm('按钮_研究');
    const place = button.localToGlobal(button.width / 2, button.height / 2);
    for (const gain of ['exp', 'fightPower'] as const) Game.CtrlMgr.CtrlPlayer.showPropertyChange(gain, place);
    if (!(await Game.AppNetwork.send('CmdTechDevelopLevelUpReqMsg', { refId, lackItemId }, this))) return;
    praise();
    const origin = this.origins.pop();
    if (this.waiting && !origin) {
      Game.dispatchEvent(EventCenterEventType.techLevelUp, this.waiting);
      await this.closePanel();
      return;
    }
    this.turnTo(origin ?? refId);
  }

  private async buy(): Promise<void> {
    const isPaid = (): boolean => Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price, 'diamond', true);
    await askUnlessTold('research', FW.G_W('是否消耗{0}钻石升级科技?', this.price), () => {
      if (!this.isDestroyed() && isPaid()) void this.levelUp();
    });
  }

  private getGold(): void {
    void Game.CtrlMgr.CtrlUI.showPanelGetGolds(true, this.goldCost);
  }

  /** Gold comes first. */
  private getMissing(): void {
    const item = nextOf(this.refId)?.consume[1];
    if (!Game.ModelMgr.ModelPlayer.isPropertyOKByKey(this.goldCost, 'gold') || !item) return this.getGold();
    const numHas = Game.ModelMgr.ModelItem.getItemCountById(item.refId);
    Game.CtrlMgr.CtrlTech!.showPanelMaterialGetNew({ id: item.refId, numHas, numNeed: item.number, techRefId: this.refId });
  }

  private async askLeague(): Promise<void> {
    if (this.isPointing) Game.CtrlMgr.CtrlGuide.removeCustomGuideCom();
    if (!Game.ModelMgr.ModelLeague.checkIsEnterLeague()) return;
    if (await Game.AppNetwork.send('CmdLeagueAskHelpReqMsg', { helpTechRefId: this.refId }, this)) await this.refresh();
  }
}
