/*
 * Shows city skins and lets the player switch between the members of a family before choosing one.
 * Switching notes the member in the shared `cityLooks`, from which the base class and the name
 * plate page take what to draw. Nothing is sent while he switches; `release` puts on the changed
 * look of the worn family.
 */
import { FW } from '../../../../framework/FW';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';
import { showCity } from './showCity';
import { TabPlayerBase } from './TabPlayerBase';
import { wear } from './wear';

const KING = 'ornament_1030010';
/** Size of cities in the list, of that on the map. */
const LISTED = 0.45;

/** How the player's city looks on the map. Looks of one family can be tried on; that of the city stays on when he leaves. */
export class TabPlayerCityLook extends TabPlayerBase {
  static override readonly __cname: string = 'TabPlayerCityLook';

  override tlSpecialKey = [KING];

  getPoolUrl() {
    return 'ui://playerInfo/组件_分页_城堡外观' as const;
  }

  override init(): void {
    // Drops trials before the first drawing, so that the page starts with what is really worn.
    this.looks.clear();
    super.init();
  }

  override release(): void {
    // Read before `clear`, which would empty it. Trials of families that he doesn't wear aren't in
    // it and are simply dropped.
    const { changed } = this.looks;
    if (changed && Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) void wear(changed);
    this.looks.clear();
    super.release();
  }

  private get looks() {
    return Game.CtrlMgr.CtrlPlayer.cityLooks;
  }

  protected override setInfoOther(look: Ornament): void {
    showCity(this.com.tm('组件_展台', '组件_通用_建筑_世界'), look);
  }

  protected override renderListItemOther(cell: ViewAt<'ui://playerInfo/组件_外观_城堡'>, look: Ornament): void {
    const stand = cell.tm('组件_展台');
    stand.tm('组件_通用_建筑_世界').updateByRefId(look.worldTypeId ?? 0);
    // A row's own `iconScale` wins over the usual 0.45.
    stand.setScale(look.iconScale ?? LISTED);
    stand.shiftY = look.iconOffset ?? 0;
  }

  protected override onClickSpecial(): void {
    Game.showTip(FW.G_W('努力成为国王才能拥有它！'));
  }

  protected override onUse(): void {
    if (Game.ModelMgr.ModelPlayer.checkPlayerHaveInWorld()) super.onUse();
    else Game.showTip(FW.G_W('请先前往世界，再使用城池外观'));
  }

  protected override onSwitch(): void {
    const next = this.selectInfo && Game.ModelMgr.ModelPlayer.getRefOrnamentCityLookSwitchNext(this.selectInfo.id);
    // Without a next member the switch does nothing.
    if (!next) return;
    this.looks.tryOn(next);
    this.selectInfo = next;
    this.updateView();
  }
}
