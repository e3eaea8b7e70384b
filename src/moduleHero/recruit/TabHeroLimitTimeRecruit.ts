import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { CmdDrawcardTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ActivitySetting, RefActivityData } from '../../script/model/activity/RefActivityData';
import type { Goods } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import { CtrlHeroRecruit } from './CtrlHeroRecruit';
import { DrawTab } from './DrawTab';
import { drawChances } from './pools';
import type { PoolRow } from './pools';

const TIMES = { 按钮_1次: 1, 按钮_10次: 10 } as const;

/** A hero who is there for the time of an event. */
export class TabHeroLimitTimeRecruit extends DrawTab {
  static override readonly __cname: string = 'TabHeroLimitTimeRecruit';

  private _cmdActivity: CmdActivitySimple | undefined;
  private _refActivityData: RefActivityData | undefined;
  private _heroRefId = 0;
  private _consumRefId = 0;
  private _haveRecruit = 0;
  private _maxRecruit = 0;
  /** Diamonds for a missing ticket, once the server has told them. */
  private _priceValue: number | undefined;
  /** Draws that are under way. */
  private times = 0;

  getPoolUrl() {
    return 'ui://herozhaomu/组件_英雄_限时招募' as const;
  }

  override init(): void {
    super.init();
    const { com } = this;
    for (const [name, times] of Object.entries(TIMES)) {
      const button = com.tm(name as keyof typeof TIMES);
      button.text = FW.G_W('招募{0}次', times);
      button.setClick(this, this.onClickRecruit, [times]);
    }
    com.tm('奖励预览').setClick(this, this.showPool);
    com.tm('按钮_通用_问号').setClick(this, this.showChances);
    com.tm('英雄详情').setClick(this, () => void Game.CtrlMgr.CtrlHero!.showPanelHero(this._heroRefId, undefined, true));
    this._cmdActivity = Game.ModelMgr.ModelHeroLimitTimeRecruit.getCmdActivity();
    countdown(this, {
      until: () => this._cmdActivity?.cmdActivityTime.endTime,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
    const { ModelHeroLimitTimeRecruit } = Game.ModelMgr;
    this.showHero(ModelHeroLimitTimeRecruit.getHeroRefId(), ModelHeroLimitTimeRecruit.getItemRefId());
  }

  override enter(): void {
    void this.askInfo();
  }

  override becomeTop(): void {
    this.showCounts();
  }

  private get isOpen(): boolean {
    const isOpen = Game.ModelMgr.ModelHeroLimitTimeRecruit.checkIsOpen();
    if (!isOpen) Game.showTip(FW.G_W('活动已结束'));
    return isOpen;
  }

  protected async askInfo(): Promise<void> {
    const activityId = this._cmdActivity?.id;
    if (!this.isOpen || activityId === undefined) return;
    const answer = await Game.AppNetwork.send('CmdDrawcardLimitInfoReqMsg', { activityId }, this);
    if (!answer) return;
    const { ModelActivity, ModelHeroLimitTimeRecruit } = Game.ModelMgr;
    const tables = ModelActivity.parseActivityInfoRef(this._refActivityData, answer.content);
    this._refActivityData = tables;
    const settings = ModelHeroLimitTimeRecruit.getActivityInfoRef<ActivitySetting>(tables, 'Config', 'key');
    const goodsOf = (key: string): Goods | undefined => (settings?.get(key)?.value as readonly Goods[] | undefined)?.[0];
    this._haveRecruit = answer.todayTimes;
    this._maxRecruit = Number(settings?.get('dayLimitTimes')?.value ?? 0);
    this._priceValue = goodsOf('consumeDiamond')?.number;
    // The model may have asked in vain
    if (!this._heroRefId) this.showHero(Number(settings?.get('heroId')?.value ?? 0), goodsOf('consumeItem')?.refId ?? 0);
    this.showCounts();
  }

  // ---- What is offered ----

  private showHero(heroId: number, ticket: number): void {
    const { com } = this;
    const hero = Game.RefMgr.RefHero.getData(heroId, false);
    if (!hero || !ticket) return;
    this._heroRefId = heroId;
    this._consumRefId = ticket;
    com.tm('组件_英雄_形象').updateByRefId(heroId);
    Game.CtrlMgr.CtrlCommon.loadHeroNameAndType(heroId, com);
    com.tm('文本_品质').text = Game.RefMgr.RefHeroQuality.getData(hero.quality)?.qualityColor ?? '';
    const book = Game.RefMgr.RefSkillBook.getData(hero.book);
    com.tm('文本_技能名字').text = book?.name ?? '';
    com.tm('文本_描述').text = book ? Game.RefMgr.RefGoods.getSkillDesc(book) : '';
    com.tm('组件_通用_物品').updateByRefId(hero.book);
    com.tm('券').url = Game.RefMgr.RefGoods.getRef(ticket)?.icon ?? '';
    for (const [name, times] of Object.entries(TIMES)) this.showTickets(com.tm(name as keyof typeof TIMES), ticket, times);
    this.showCounts();
  }

  private get _haveCount(): number {
    return this._consumRefId ? Game.ModelMgr.ModelItem.getItemCountById(this._consumRefId) : 0;
  }

  private showCounts(): void {
    this.com.tm('技能书数量').fill({ num: this._haveCount });
    this.com.tm('剩余招募次数').fill({ num: Number.isFinite(this.left) ? this.left : 0 });
    for (const [name, times] of Object.entries(TIMES)) this.com.tm(name as keyof typeof TIMES).greyed = times > this.left;
  }

  /** Draws of today, without end until the server has told. */
  private get left(): number {
    return this._refActivityData ? Math.max(0, this._maxRecruit - this._haveRecruit) : Infinity;
  }

  private get pool(): readonly PoolRow[] | undefined {
    const tables = this._refActivityData;
    return tables && Game.ModelMgr.ModelHeroLimitTimeRecruit.getActivityInfoRef<PoolRow>(tables, 'Pool');
  }

  private async showChances(): Promise<void> {
    if (!this.pool) await this.askInfo();
    const { pool } = this;
    if (pool && !this.isDestroyed())
      void Game.CtrlMgr.CtrlHero!.showPanelProbability(drawChances(CmdDrawcardTypeEnum.limit_time, pool));
  }

  private async showPool(): Promise<void> {
    if (!this.pool) await this.askInfo();
    const { pool } = this;
    if (pool && !this.isDestroyed()) void CtrlHeroRecruit.instance.showPanelHeroRecruitRead(pool);
  }

  // ---- Draws ----

  onClickRecruit(times: number): void {
    if (!this.isOpen) return;
    const missing = times - this._haveCount;
    // Without a price only tickets can pay
    if (!this._consumRefId || (missing > 0 && this._priceValue === undefined)) return void this.askInfo();
    if (!this.checkRest(times, this.left)) return;
    this.times = times;
    this.draw(missing, this._priceValue ?? 0);
  }

  protected question(price: number, missing: number): string {
    return FW.G_W('是否花费{0}钻石，购买{1}个限时招募券', price, missing);
  }

  protected async request(): Promise<boolean> {
    const { _cmdActivity, _consumRefId, times } = this;
    const answer = await Game.AppNetwork.send('CmdDrawcardLimitActionReqMsg', { times, activityId: _cmdActivity!.id }, this);
    if (!answer) return false;
    const { tlCmdGoods } = answer.cmdGoodsList;
    void CtrlHeroRecruit.instance.showPanelHeroRecruitRewardLimit([times, tlCmdGoods, this.onClickRecruit, this, _consumRefId]);
    this._haveRecruit += times;
    this.showCounts();
    return true;
  }
}
