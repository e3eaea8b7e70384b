import { PopUtil } from '../../../../framework/utils/PopUtil';
import type { PopItem } from '../../../../framework/utils/PopUtil';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { WorldZone } from '../../../ref/rows/world';

/** Zones along both sides of the world. */
const ZONES = 8;

type View = ViewAt<'ui://player/组件_角色_修改区域'>;

/** Zones in which players may live. */
const offered = (): WorldZone[] =>
  Game.RefMgr.RefWorldZone.getTlRef()
    .map(({ data }) => data)
    .filter(({ battleFortType, nohumen }) => !battleFortType && !nohumen);

/** The field, its list and the map on which players choose a zone of the world. */
export class ZoneChoice {
  private readonly showZones: ShowRows<WorldZone>;
  private readonly popItem: PopItem;

  constructor(
    private readonly view: View,
    public zone: number,
    /** What stands there for a zone that nobody knows. */
    private readonly unknown: string,
  ) {
    this.showZones = view.tm('list').initVirtualList(this, this.showZone);
    view.tm('按钮_透明').setClick(null, () => this.open(view.tmc('显示下拉').selectedPage === '否'));
    this.popItem = PopUtil.getInstance().add([view.tm('list'), view.tm('按钮_透明')], this, () => this.open(false));
    this.open(false);
    this.showChoice();
  }

  destroy(): void {
    PopUtil.getInstance().remove(this.popItem);
  }

  private open(isOpen: boolean): void {
    const { view } = this;
    view.tmc('显示下拉').isOn = isOpen;
    if (!isOpen) return;
    const zones = offered();
    this.showZones(zones);
    const index = zones.findIndex(({ id }) => id === this.zone);
    if (index > 0) view.tm('list').scrollToView(index, false, true);
  }

  private showZone(_index: number, row: ViewAt<'ui://player/组件_区域'>, { id, name }: WorldZone): void {
    row.tm('title').text = name.replace('(', '\n(');
    row.tmc('选中').isOn = id === this.zone;
    row.setClick(null, () => {
      this.zone = id;
      this.open(false);
      this.showChoice();
    });
  }

  private showChoice(): void {
    const { view, zone } = this;
    const map = view.tm('组件_地图');
    view.tm('文本_区域', 'title').text = Game.RefMgr.RefWorldZone.getData(zone, false)?.name ?? this.unknown;
    // Ids have the row and the column
    map.tm('标记').setXY((((zone % 1000) - 0.5) / ZONES) * map.width, ((Math.floor(zone / 1000) - 0.5) / ZONES) * map.height);
    map.tm('标记').visible = zone > 0;
    map.getTransition('t0').play();
  }
}
