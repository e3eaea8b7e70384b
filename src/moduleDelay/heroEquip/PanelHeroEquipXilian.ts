import { FW } from '../../framework/FW';
import type { CmdEquip } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { PanelHeroEquipBase } from './PanelHeroEquipBase';
import type { Wanted } from './PanelHeroEquipBase';
import { lines } from './lines';
import type { Line } from './lines';
import { lists } from './lists';

const PLACES = [1, 2, 3, 4, 5];
/** Lines of this quality can be changed for another one of it, and nobody loses one of these unasked. */
const ORANGE = 5;
const PURPLE = 4;
const RUNE = 'item_shuxingzhihuanshi';
/** Milliseconds from the light on the former lines to the new ones. */
const REVEAL = 300;

type Column = '列表_洗炼1' | '列表_洗炼2';

/** Gives pieces new lines, which wait until the player keeps or drops them. */
export class PanelHeroEquipXilian extends PanelHeroEquipBase {
  static override readonly __cname: string = 'PanelHeroEquipXilian';

  override defaultTitle = FW.G_W('洗炼');
  /** Places whose lines stay. */
  private locked = new Set<number>();
  private shownId: number | undefined;
  private showPlaces!: ShowRows<number>;

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_洗炼' as const;
  }

  override init(wanted?: Wanted): void {
    const { com } = this;
    com.tm('按钮_洗炼').setClick(this, this.refine);
    com.tm('按钮_保存').setClick(this, () => this.end(true));
    com.tm('按钮_放弃').setClick(this, () => this.end(false));
    this.showPlaces = com.tm('列表_状态').initVirtualList(this, this.renderPlace);
    super.init(wanted);
    if (this.urgent) void Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W('当前有装备洗炼属性未保存，请先处理') });
  }

  /** A piece whose new lines wait. */
  protected override get urgent(): Wanted | undefined {
    return Game.ModelMgr.ModelItem.getTlCmdEquip().find(isWaiting);
  }

  protected override entriesOf(type: number): CmdEquip[] {
    return Game.ModelMgr.ModelItem.getHeroEquipItemByType(type);
  }

  protected override showChosen(): void {
    const { chosen, com } = this;
    const { tlLockId = [] } = chosen?.cmdEquipRefine ?? {};
    if (chosen?.id !== this.shownId) this.locked.clear();
    this.shownId = chosen?.id;
    if (chosen && isWaiting(chosen) && tlLockId.length) this.locked = new Set(tlLockId);
    com.tmc('ing').isOn = !!(chosen && isWaiting(chosen));
    com.tmc('操作').isOn = !!this.places;
    this.showLines('列表_洗炼1', this.current);
    this.showLines('列表_洗炼2', this.waiting);
    this.showLocks();
  }

  /** How many lines the piece can have. */
  private get places(): number {
    const { cmdEquipRefine, refId = 0 } = this.chosen ?? {};
    return Game.RefMgr.RefHeroEquip.getData(refId, false)?.quality ?? cmdEquipRefine?.cur.length ?? 0;
  }

  private get current(): Line[] {
    return lines.getTlDataIntroXilian(this.chosen?.cmdEquipRefine.cur ?? []);
  }

  private get waiting(): Line[] {
    return lines.getTlDataIntroXilian(this.chosen?.cmdEquipRefine.refine ?? []);
  }

  private showLines(column: Column, shown: readonly Line[]): void {
    const all = PLACES.map((place): Line => {
      const isLock = place > this.places;
      return shown[place - 1] ?? { intro: isLock ? FW.G_W('未解锁') : FW.G_W('未洗炼'), quality: 1, isLock, isCustom: true };
    });
    lists.loadListAtt(this.com, this.chosen ? all : [], column);
  }

  // ---- Locks ----

  private showLocks(): void {
    const { com, locked, places } = this;
    const costs = places ? Game.RefMgr.RefHeroEquipConfig.setting('refineConsume', false)?.[locked.size] : undefined;
    this.showPlaces(this.chosen ? PLACES : []);
    this.showCosts(costs);
    com.tm('按钮_洗炼').tmc('变灰').isOn = !!(this.lacking.length || locked.size >= places);
  }

  private renderPlace(_index: number, item: ViewAt<'ui://heroEquip/组件_英雄装备_洗炼状态'>, place: number): void {
    const line = this.current[place - 1];
    item.tmc('显示锁').isOn = !!line;
    item.tmc('交换').isOn = line?.quality === ORANGE;
    item.tm('按钮_锁').tmc('状态').selectedPage = this.locked.has(place) ? '锁' : '开';
    item.tm('按钮_锁').setClick(this, this.lock, [place]);
    item.tm('按钮_转换').setClick(this, this.askToChange, [place]);
  }

  private lock(place: number): void {
    if (this.chosen && isWaiting(this.chosen)) return Game.showTip(FW.G_W('请先保存或放弃'));
    if (!this.locked.delete(place)) this.locked.add(place);
    this.showLocks();
  }

  // ---- New lines ----

  private async refine(): Promise<void> {
    const { chosen, locked, places } = this;
    if (!chosen) return;
    if (isWaiting(chosen)) return Game.showTip(FW.G_W('请先保存或放弃'));
    if (locked.size >= places) return Game.showTip(FW.G_W('全部都锁住了，无法洗炼'));
    if (!this.checkCostOK()) return;
    const request = { equipId: chosen.id, tlLockId: [...locked] };
    if (!(await Game.AppNetwork.send('CmdEquipRefineReqMsg', request, this))) return;
    Game.CtrlMgr.CtrlMusic.playSound('xilian');
    await this.reveal(PLACES.filter((place) => place <= places && !locked.has(place)));
  }

  private askToChange(place: number): void {
    if (this.chosen && isWaiting(this.chosen)) return Game.showTip(FW.G_W('当前装备洗炼属性未保存，请先处理'));
    if (this.locked.has(place)) return Game.showTip(FW.G_W('锁住的属性不能转换，请先取消锁住'));
    const { id = 0, name = '' } = Game.RefMgr.RefItemDaoJuKey.getData(RUNE, false) ?? {};
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('是否消耗1个{0}转换成另一条橙色属性。', name),
      isDouble: true,
      showStatusLabel: true,
      statusLabelText: FW.G_W('拥有：{0}', Game.ModelMgr.ModelItem.getItemCountById(id)),
      rightCallback: () => this.change(place),
    });
  }

  private async change(lockColor: number): Promise<void> {
    if (!this.chosen) return;
    const request = { equipId: this.chosen.id, tlLockId: [], lockColor };
    if (await Game.AppNetwork.send('CmdEquipRefineReqMsg', request, this)) await this.reveal([lockColor]);
  }

  /** Light falls on the former lines, and then on what takes their place. */
  private async reveal(places: readonly number[]): Promise<void> {
    this.flash('列表_洗炼1', places);
    await FW.Task.delay(REVEAL);
    if (this.isDestroyed()) return;
    this.refresh();
    this.flash('列表_洗炼2', places);
  }

  private flash(column: Column, places: readonly number[]): void {
    for (const place of places)
      (this.com.tm(column).itemAt(place - 1) as ViewAt<'ui://heroEquip/组件_英雄装备_洗炼行'>).getTransition('t0').play();
  }

  /** Keeps or drops them. */
  private end(isKept: boolean): void {
    const { current, waiting } = this;
    const [lost, others] = isKept ? [current, waiting] : [waiting, current];
    const isLoss = lost.some(({ id, quality }, i) => quality >= PURPLE && others[i]?.id !== id);
    if (!isLoss) return void this.save(isKept);
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W(isKept ? '当前有紫色以上属性被替换，是否替换' : '当前有紫色以上属性被放弃，是否放弃'),
      isDouble: true,
      rightCallback: () => this.save(isKept),
    });
  }

  private async save(isKept: boolean): Promise<void> {
    if (!this.chosen) return;
    const request = { equipId: this.chosen.id, replace: Number(isKept) };
    if (await Game.AppNetwork.send('CmdEquipRefineSaveReqMsg', request, this)) this.refresh();
  }
}

const isWaiting = ({ cmdEquipRefine }: CmdEquip): boolean => cmdEquipRefine.refine.length > 0;
