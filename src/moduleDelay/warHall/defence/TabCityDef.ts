import { logSink } from '../../../framework/base/log';
import { FW } from '../../../framework/FW';
import { CmdHeroStateEnum } from '../../../netProto/CmdInterface';
import type { CmdFormation, CmdHero } from '../../../netProto/messages';
import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { TAB_WARHALL } from '../../../script/controller/CtrlUtil';
import { Game } from '../../../script/Game';
import type { Goods } from '../../../script/ref/rows/goods';
import { RefGame } from '../../../script/ref/RefGame';
import { sumOf } from '../../../script/ref/sumOf';
import { SoldierActionType, SoldierShowType, SoldierType } from '../../../script/view/faces/soldierLook';
import type { ShowRows, ViewAt } from '../../../uikit';

/** Land, machines and air. */
const TYPES = [1, 2, 3];

const POSITIONS = ['优先', '其次', '最后'] as const;
const LEADERS = ['组件_武将1', '组件_武将2'] as const;

/** Who defends the city, and who follows when they have fallen. */
export class TabCityDef extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabCityDef';

  override _explainKey = 'zhanzhengdating';
  private formation: CmdFormation | undefined;
  /** In which types of soldiers follow. */
  private order: number[] = [];
  /** By the types. The picker changes these very lists. */
  private leaders: number[][] = [];
  private showHeroes!: ShowRows<number>;
  private showSoldiers!: ShowRows<Goods>;
  private showLeaders!: ShowRows<number[]>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_城防' as const;
  }

  init(): void {
    const { com } = this;
    const CtrlWarHall = Game.CtrlMgr.CtrlWarHall!;
    com.tmc('页面').selectedPage = '信息';
    this.showHeroes = com
      .tm('list1')
      .initVirtualList(this, this.renderHero, this.onClickHero)
      .keyedBy((id) => id);
    this.showSoldiers = com
      .tm('list2')
      .initVirtualList(this, this.renderSoldier)
      .keyedBy(({ refId }) => refId);
    this.showLeaders = com.tm('list3').initVirtualList(this, this.renderLeaders);
    com.tm('按钮_守城部队').setClick(this, this.onChange);
    com.tm('按钮_高级设置').setClick(this, this.onSetting);
    com.tm('按钮_士兵援助').setClick(CtrlWarHall, CtrlWarHall.showPanelSoldierHelp);
    for (const [i, position] of POSITIONS.entries()) {
      com.tm(`按钮_${position}左`).setClick(this, this.step, [i, -1]);
      com.tm(`按钮_${position}右`).setClick(this, this.step, [i, 1]);
    }
    com.tm('按钮_保存').setClick(this, this.onSaveConfig);
    com.tm('按钮_取消').setClick(this, this.onCancel);
    this.show(undefined);
    void this.updateView();
  }

  override exit(): void {
    this.onCancel();
  }

  override becomeTop(opened: boolean): void {
    if (opened) return;
    if (this.isSetting) this.showLeaders(this.leaders);
    else void this.updateView();
  }

  /** The settings for reserves are on show. */
  get isSetting(): boolean {
    return this.com.tmc('页面').selectedPage === '设置';
  }

  // ---- Those who stand ready ----

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseDefendInfoReqMsg', {}, this);
    if (answer?.cmdFormation) this.show(answer.cmdFormation);
  }

  private show(formation: CmdFormation | undefined): void {
    const { com } = this;
    this.formation = formation;
    const batch = formation?.tlCmdFormationBatch[0];
    const soldiers = sumOf((batch?.tlCmdFormationSite ?? []).map(({ number, soldierRefId: refId }) => ({ refId, number })));
    const heroes = batch?.cmdHeroFormation?.tlHeroRefId ?? [];
    com.tmc('守军').isOn = !!soldiers.length;
    com.tmc('英雄').isOn = !!heroes.length;
    com.tm('文本_士兵').fill({ count: soldiers.reduce((sum, { number }) => sum + number, 0), kinds: soldiers.length });
    this.showHeroes(heroes);
    this.showSoldiers(soldiers);
  }

  private renderSoldier(_index: number, item: ViewAt<'ui://warHall/组件_战争大厅_守军'>, { number, refId }: Goods): void {
    item.tm('组件_通用_士兵').updateAniByRefId(refId, SoldierType.def, SoldierActionType.idle, SoldierShowType.center);
    item.tm('文本_等级').fill({ level: Game.RefMgr.RefSoldier.getData(refId)?.level ?? 0 });
    item.tm('文本_数量').fill({ count: number });
  }

  private renderHero(_index: number, item: ViewAt<'ui://warHall/组件_战争大厅_守将'>, id: number): void {
    const hero = Game.ModelMgr.ModelHero.getCmdHero(id);
    if (!hero) logSink.write('warn', 'TabCityDef', `玩家不存在英雄,Id:${id}`);
    item.visible = !!hero;
    if (!hero) return;
    item.tm('组件_英雄').updateByRefId(id);
    item.tm('文本_等级').text = hero.level;
    item.tm('文本_名字').text = Game.RefMgr.RefHero.getData(id)?.name ?? '';
    item.tmc('状态').selectedPage = stateOf(hero);
  }

  private onClickHero(_item: object, _index: number, id: number): void {
    void Game.CtrlMgr.getCtrlHero().then((heroes) => (this.isDestroyed() ? undefined : heroes?.showPanelHero(id)));
  }

  private async onChange(): Promise<void> {
    const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
    const [batch] = this.formation?.tlCmdFormationBatch ?? [];
    if (!this.isDestroyed()) await CtrlBattle?.showPanelWarHallDefMarch(batch, TAB_WARHALL.DEFENSE);
  }

  // ---- Reserves ----

  private async onSetting(): Promise<void> {
    const { com } = this;
    com.tmc('页面').selectedPage = '设置';
    const answer = await Game.AppNetwork.send('CmdBaseDefendSeniorInfoReqMsg', {}, this);
    if (this.isDestroyed()) return;
    if (!answer) return this.onCancel();
    const { tlAirHero, tlCmdSoldierType, tlLandHero, tlMechanicalHero } = answer;
    this.order = tlCmdSoldierType.length ? [...tlCmdSoldierType] : [...TYPES];
    this.leaders = [tlLandHero, tlMechanicalHero, tlAirHero].map((heroes) => [...heroes]);
    this.showOrder();
    this.showLeaders(this.leaders);
  }

  private showOrder(): void {
    for (const [i, type] of this.order.entries())
      this.com.tm(`文本_补充${(i + 1) as 1 | 2 | 3}`).text = Game.RefMgr.RefSoldierType.getData(type)?.name ?? '';
  }

  /** Each position turns by itself. */
  private step(position: number, by: number): void {
    const type = this.order[position];
    if (!type) return;
    this.order[position] = ((type - 1 + by + TYPES.length) % TYPES.length) + 1;
    this.showOrder();
  }

  private renderLeaders(index: number, item: ViewAt<'ui://warHall/组件_战争大厅_后备'>, heroes: number[]): void {
    const heroType = TYPES[index]!;
    const { name = '', typeIcon } = Game.RefMgr.RefSoldierType.getData(heroType) ?? {};
    item.tm('icon').url = RefGame.urlOf(typeIcon);
    item.tm('文本_兵种').fill({ name });
    for (const [i, slotName] of LEADERS.entries()) {
      const slot = item.tm(slotName);
      const hero = Game.ModelMgr.ModelHero.getCmdHero(heroes[i] ?? 0);
      slot.tmc('类型').selectedPage = hero ? '英雄' : '选择英雄';
      if (hero) {
        slot.tm('组件_英雄').updateByCmdX(hero);
        slot.tmc('状态').selectedPage = stateOf(hero);
      }
      slot.tm('按钮_透明').setClick(this, this.choose, [{ heroType, site: i + 1, tlMarchHeroRefId: heroes }]);
    }
  }

  private choose(choice: Parameters<NonNullable<typeof Game.CtrlMgr.CtrlWarHall>['showPanelSelectHero']>[0]): void {
    void Game.CtrlMgr.CtrlWarHall!.showPanelSelectHero(choice);
  }

  private async onSaveConfig(): Promise<void> {
    const [tlLandHero = [], tlMechanicalHero = [], tlAirHero = []] = this.leaders;
    if (!this.order.length) return;
    const config = { tlCmdSoldierType: this.order, tlLandHero, tlMechanicalHero, tlAirHero };
    const answer = await Game.AppNetwork.send('CmdBaseDefendSeniorDeployReqMsg', config, this);
    if (!answer?.isSuccess) return;
    Game.showTip(FW.G_W('保存设置成功'));
    this.onCancel();
  }

  /** What was changed is forgotten. */
  onCancel(): void {
    this.com.tmc('页面').selectedPage = '信息';
  }
}

const stateOf = ({ cmdHeroStateEnum }: CmdHero) => (cmdHeroStateEnum === CmdHeroStateEnum.HeroState_idle ? '空闲' : '出征中');
