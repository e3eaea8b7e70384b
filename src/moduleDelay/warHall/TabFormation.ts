import { FW } from '../../framework/FW';
import type { CmdBaseSaveFormation, CmdFormationBatch, CmdFormationSite } from '../../netProto/messages';
import type { PanelWorldMarch } from '../../moduleBattle/deployment/PanelWorldMarch';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { TAB_WARHALL } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import { sumOf } from '../../script/ref/sumOf';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';
import type { PanelWarHall } from './PanelWarHall';
import { addTo } from '../../script/utils/addTo';

/** A place for a team. */
interface Slot {
  readonly id: number;
  /** Of the player, from which on it is open. */
  readonly level: number;
  readonly batch: CmdFormationBatch | undefined;
}

/** A hero, or soldiers of a kind. */
type Content = number | Goods;

/** Teams that marches can use: the player sets them up here, or a march brings one. */
export class TabFormation extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabFormation';

  private showSlots!: ShowRows<Slot>;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_编队' as const;
  }

  init(): void {
    this.showSlots = this.com.tm('list').initVirtualList(this, this.renderSlot);
  }

  override enter(): void {
    void this.updateView();
  }

  override becomeTop(opened: boolean): void {
    if (!opened) void this.updateView();
  }

  /** What a march has brought. */
  private get brought(): CmdFormationBatch | undefined {
    return (this.parent as PanelWarHall).team?.cmdBaseSaveFormation.cmdFormationBatch;
  }

  // ---- What is saved ----

  private async updateView(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseSaveFormationInfoReqMsg', {}, this);
    if (!answer) return;
    const saved = new Map(answer.tlCmdBaseSaveFormation.map(({ cmdFormationBatch, id }) => [id, trim(cmdFormationBatch)]));
    const levels = Object.entries(Game.RefMgr.RefGameConfig.setting('saveFormation') ?? {});
    const slots = levels.map(([id, level]): Slot => ({ id: Number(id), level, batch: saved.get(Number(id)) }));
    this.showSlots(sortBy(slots, ({ id }) => [id]));
    this.com.tm('list').scrollToView(0);
  }

  private renderSlot(_index: number, row: ViewAt<'ui://warHall/组件_战争大厅_编队_行'>, slot: Slot): void {
    const { batch, id, level } = slot;
    const isOpen = level <= (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0);
    const heroes = batch?.cmdHeroFormation?.tlHeroRefId ?? [];
    const sites = batch?.tlCmdFormationSite ?? [];
    const isTaken = heroes.length > 0 || sites.length > 0;
    const [step, words] = this.brought
      ? isTaken
        ? ['替换', '点击"替换"按钮保存编队']
        : ['保存', '点击"保存"按钮保存编队']
      : ['设置', '点击"设置"按钮进行编队'];
    const button = row.tm('按钮_设置');
    row.tmc('解锁').isOn = isOpen;
    row.tm('文本_标题').fill({ num: id });
    row.tm('文本_描述').text = FW.G_W(words);
    row.tm('文本_开放').fill({ level });
    button.tm('title').text = FW.G_W(step);
    button.tmc('变灰').isOn = !isOpen;
    button.touchable = isOpen;
    if (this.brought) button.setClick(this, this.askToSave, [id, FW.G_W(step)]);
    else button.setClick(this, this.setUp, [slot]);
    const soldiers = sortBy(sumOf(sites.map(({ number, soldierRefId: refId }) => ({ refId, number }))), ({ refId }) => [
      -levelOf(refId),
    ]);
    row.tm('list').initVirtualList(this, this.renderContent)(isOpen ? [...heroes, ...soldiers] : []);
  }

  private renderContent(_index: number, cell: ViewAt<'ui://warHall/组件_战争大厅_编队_格'>, content: Content): void {
    const { ModelHero } = Game.ModelMgr;
    const isHero = typeof content === 'number';
    cell.tmc('类型').selectedPage = isHero ? '英雄' : '士兵';
    if (isHero) {
      cell.tm('组件_通用_英雄').updateByRefId(content, undefined, ModelHero.getRefHeroStarConsumeByHeroId(content)?.starNumber);
      cell.tm('文本_等级').fill({ level: ModelHero.getCmdHero(content)?.level ?? 0 });
      return;
    }
    cell.tm('组件_通用_物品').updateByRefId(content.refId, content.number);
    cell.tm('组件_通用_物品').tmc('显示等级').selectedPage = '否';
    cell.tm('文本_等级').fill({ level: levelOf(content.refId) });
  }

  // ---- Saving ----

  private async setUp({ batch, id }: Slot): Promise<void> {
    if (!Game.ModelMgr.ModelSoldier.getCanSetDefineTlCmdSoldier().length) return Game.showTip(FW.G_W('无空闲士兵'));
    const CtrlBattle = await Game.CtrlMgr.getCtrlBattle();
    if (!this.isDestroyed()) await CtrlBattle?.showPanelWarHallDefMarch(batch, TAB_WARHALL.FORMATION, id);
  }

  private askToSave(id: number, step: string): void {
    const tip = FW.G_W('是否{0}当前编队', step);
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: () => !this.isDestroyed() && this.save(id) });
  }

  /** The march goes on with it. */
  private async save(id: number): Promise<void> {
    const cmdBaseSaveFormation: CmdBaseSaveFormation = { id, cmdFormationBatch: this.brought! };
    if (!(await Game.AppNetwork.send('CmdBaseSaveFormationReqMsg', { cmdBaseSaveFormation }, this))) return;
    const march = FW.GamePanelMgr.getGamePanelByClassName('PanelWorldMarch') as PanelWorldMarch | undefined;
    march?.updateTlFormationData(cmdBaseSaveFormation);
    Game.showTip(FW.G_W('替换编队成功！'));
    await (this.parent as PanelWarHall).closePanel();
  }
}

const levelOf = (refId: number): number => Game.RefMgr.RefGoods.getRef(refId)?.level ?? 0;

/** Without soldiers whom the player hasn't any more. */
function trim(batch: CmdFormationBatch): CmdFormationBatch {
  const left = new Map<number, number>();
  for (const { refId } of Game.ModelMgr.ModelSoldier.getCanSetDefineTlCmdSoldier()) addTo(left, refId);
  const tlCmdFormationSite = batch.tlCmdFormationSite.flatMap((site): CmdFormationSite[] => {
    const there = left.get(site.soldierRefId) ?? 0;
    const number = Math.min(site.number, there);
    left.set(site.soldierRefId, there - number);
    return number ? [{ ...site, number }] : [];
  });
  return { ...batch, tlCmdFormationSite };
}
