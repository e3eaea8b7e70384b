import { FW } from '../../framework/FW';
import type { CmdWorldMajorCityLeague } from '../../netProto/messages';
import { PanelFloatWindow } from '../../script/controller/common/floating/PanelFloatWindow';
import type { Target } from '../../script/controller/common/floating/placing';
import { Game } from '../../script/Game';
import type { CityWay } from '../../script/model/ModelGetWay';
import type { WorldZone } from '../../script/ref/rows/world';
import { sortBy } from '../../script/utils/sortBy';
import type { ShowRows, ViewAt } from '../../uikit';

/** Kinds of strongholds, whatever their levels are called. */
const NAMES: Readonly<Record<number, string>> = { 1: '哨塔', 2: '城寨', 3: '要塞', 4: '雄关' };

/** Tells of a material, and leads to strongholds that yield it. */
export class PanelHeroEquipMaterial extends PanelFloatWindow {
  static override readonly __cname: string = 'PanelHeroEquipMaterial';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://heroEquip/组件_获取方式' as const;
  }

  override init(target: Target & { readonly refId: number }): void {
    const { refId } = target;
    const { body: card } = this;
    const { desc = '', name = '' } = Game.RefMgr.RefGoods.getRef(refId) ?? {};
    card.tm('组件_通用_物品').updateByRefId(refId);
    card.tm('组件_通用_物品').notShowTips = true;
    card.tm('文本_名字').text = name;
    card.tm('文本_内容').text = desc;
    card.tm('文本_数量').fill({ num: Game.ModelMgr.ModelItem.getCountByRefId(refId) });
    const show = card.tm('list').initVirtualList(this, this.renderListItem, (_item, _index, way) => void this.onClickItem(way));
    show();
    card.tm('按钮_更多').setClick(this, this.showOthers, [refId]);
    super.init(target);
    void this.updateList(refId, show);
  }

  private async updateList(refId: number, show: ShowRows<CityWay>): Promise<void> {
    const ways = await Game.ModelMgr.ModelGetWay.getTlItemGetwayGetRef([{ key: 'majorCity' }], refId);
    if (this.isDestroyed()) return;
    show(ways);
    this.body.tmc('空').isOn = !ways.length;
    this.updateFloatWindow();
  }

  private renderListItem(_index: number, item: ViewAt<'ui://heroEquip/组件_获取方式_要塞'>, { type }: CityWay): void {
    item.tm('文本_名字').text = FW.G_W(NAMES[type] ?? '');
  }

  private async showOthers(key: number): Promise<void> {
    await this.closePanel();
    await Game.CtrlMgr.CtrlCommon.showPanelGetWay({ key });
  }

  /** Leads to one of the best kind that nobody holds, else to the best free one, else to the best of all. */
  private async onClickItem({ limit, list, type }: CityWay): Promise<void> {
    const { CtrlCondition } = Game.CtrlMgr;
    if (Game.ModelMgr.ModelCrossService.isStateFight()) return Game.showTip(FW.G_W('跨服战期间，要塞无法得到材料'));
    if (limit && (await CtrlCondition.checkLimit(limit, true))) return;
    const answer = await Game.AppNetwork.send('CmdWorldRadarReqMsg', {}, this);
    if (!answer) return;
    const zone = bestOf(answer.tlCmdWorldMajorCityLeague, type, Math.max(...list.map(({ level }) => level)));
    if (!zone) return this.warn('还是没有找到？');
    const { x, y } = Game.ModelMgr.ModelCommon.getTileMapItemXyByWorldZoneId(zone.id);
    const world = await Game.CtrlMgr.getCtrlWorld();
    await this.closePanel();
    world?.doGoWorldScene(x, y);
  }
}

/** Strongholds of a type, of which those of a level yield most. */
export function bestOf(all: readonly CmdWorldMajorCityLeague[], type: number, level: number): WorldZone | undefined {
  const zones = all.flatMap(({ cmdBasePlayer, leagueId, worldZoneId }) => {
    const zone = Game.RefMgr.RefWorldZone.getData(worldZoneId, false);
    return zone?.majorCityType === type ? [{ zone, isHeld: !!leagueId || !!cmdBasePlayer }] : [];
  });
  const [best] = sortBy(zones, ({ isHeld, zone: { majorTypeLevel = 0 } }) => [
    Number(isHeld),
    Number(isHeld || majorTypeLevel !== level),
    -majorTypeLevel,
  ]);
  return best?.zone;
}
