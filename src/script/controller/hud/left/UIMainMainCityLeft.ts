import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import type { CmdPlayer, CmdRechargeSoldierCompoment } from '../../../../netProto/messages';
import type { Component } from '../../../../uikit';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { FunctionOpenType } from '../../../model/ModelFunctionLimit';
import { EventCenterEventType } from '../../EventCenter';
import { rules } from './rules';
import { SideColumn } from '../SideColumn';

const ERA = 'btn_age';

/** Offers and functions at the left edge of the city. */
export class UIMainMainCityLeft extends AppGameUI {
  static override readonly __cname: string = 'UIMainMainCityLeft';

  private column!: SideColumn;
  /** The player may use skill books, but the pack for them hasn't been offered to him yet. */
  private owesSkillPack = false;

  getComUrl() {
    return 'ui://main/组件_主UI_主城左UI' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    this.column = new SideColumn({
      container: com.tm('组件_容器'),
      direction: 1,
      table: Game.RefMgr.RefmainLeftBtn,
      rules,
      showsHidden: true,
    });
    this.updateView();
    this.listen();
  }

  override release(): void {
    this.column.destroy();
  }

  /** A button by its key, for the tutorial to point at. */
  getGuideCom(key: string): Component | undefined {
    return this.column.get(key);
  }

  updateView(): void {
    this.column.rebuild();
  }

  private listen(): void {
    Game.addListener(EventCenterEventType.playerLvUp, this, this.levelUp);
    Game.addListener(EventCenterEventType.subPlayerData, this, this.updateView);
    Game.addListener(EventCenterEventType.theNextDay, this, this.updateViewDelay);
    Game.addListener(EventCenterEventType.refrshFunctionState, this, this.refrshFunctionState);
    const caches = GameCacheMgr.instance;
    for (const name of ['CmdActivitySimple', 'CmdAdvert', 'CmdGiftBag', 'CmdRecharge', 'CmdRechargeSoldierCompoment'] as const)
      caches.getCache(name).eventProxy.addListener(EventType.onChange, this, this.updateViewDelay);
    for (const event of [EventType.onAdd, EventType.onUpdate] as const)
      caches.getCache('CmdRechargeSoldierCompoment').eventProxy.addListener(event, this, this.offerParts);
    caches.getCache('CmdPlayer').eventProxy.addListener(EventType.onUpdate, this, this.updateEra);
  }

  private updateViewDelay(): void {
    this.column.rebuildLater();
    if (this.owesSkillPack) void this.offerSkills();
  }

  private levelUp(): void {
    this.updateView();
    if (Game.ModelMgr.ModelFunctionLimit.isFunctionLimitSameByKey('hero_skill')) void this.offerSkills();
  }

  private refrshFunctionState(area: FunctionOpenType, isOpen: boolean): void {
    const button = this.column.get(ERA);
    if (button && area === FunctionOpenType.mainCityAge) button.visible = isOpen;
  }

  private updateEra(_player: CmdPlayer, { socialTimes }: Readonly<Partial<CmdPlayer>>): void {
    if (socialTimes !== undefined) this.column.refresh(ERA);
  }

  // ---- Packs that are offered as soon as there are any ----

  /** Reconnecting brings the same offer again. */
  private async offerParts(offer: CmdRechargeSoldierCompoment, changes: object = offer, _former?: object): Promise<void> {
    if (!Object.keys(changes).length) return;
    if (Game.ModelMgr.ModelShop.isShowSoldierGift() && !FW.GamePanelMgr.getGamePanelByClassName('PanelShopSoldierGif'))
      (await Game.CtrlMgr.getCtrlShopl())?.showPanelShopSoldierGif(true);
  }

  private async offerSkills(): Promise<void> {
    this.owesSkillPack = !Game.ModelMgr.ModelShop.isShowHeroSkillGift();
    if (!this.owesSkillPack && !FW.GamePanelMgr.getGamePanelByClassName('PanelShopHeroSkillGift'))
      (await Game.CtrlMgr.getCtrlShopl())?.showPanelShopHeroSkillGif(false);
  }
}
