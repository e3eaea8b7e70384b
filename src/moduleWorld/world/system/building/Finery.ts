import { FW } from '../../../../framework/FW';
import type { CmdWorldPlayerExtend } from '../../../../netProto/messages';
import type { WorldItem } from '../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../script/Game';
import { RefGame } from '../../../../script/ref/RefGame';
import type { Component, ViewAt } from '../../../../uikit';

const FINERY = 'ui://world/组件_世界_城池旗帜';

/** `subType` of looks that leave no room for decorations. */
const MASK = 2;

/** The flag of a city's owner, and what he has decorated it with. */
export class Finery {
  private view: ViewAt<typeof FINERY> | undefined;

  /** Lies on the city's picture. */
  show(city: CmdWorldPlayerExtend, item: WorldItem, picture: Component): void {
    this.view ??= FW.PackageMgr.getOrCreateCom2(FINERY);
    const { view } = this;
    if (!view) return;
    picture.addChild(view);
    view.sortingOrder = 1;
    const look = Game.ModelMgr.ModelWorldItem.getWorldItemSkinRef(item) ?? item.getCmdWorldPoint().worldType;
    const { offsetFlag: [left, top] = [0, 0], scale } = Game.RefMgr.RefWorldType.getData(look) ?? {};
    // Both are equally large on all cities
    view.setScale(1 / (scale || 1));
    const flag = Game.RefMgr.RefFlagId.getData(city.flag)?.icon2;
    view.tm('flagIcon').url = RefGame.urlOf(flag);
    view.tm('flagIcon').setXY(-left, -top);
    this.decorate(view, city);
  }

  private decorate(view: ViewAt<typeof FINERY>, { baseSkinRefId, castleDecorationRefId }: CmdWorldPlayerExtend): void {
    const { RefCastleDecoration, RefOrnament } = Game.RefMgr;
    const loader = view.tm('组件_建筑装饰');
    const skin = baseSkinRefId ? RefOrnament.getData(baseSkinRefId) : undefined;
    const icon = castleDecorationRefId ? RefOrnament.getData(castleDecorationRefId)?.icon2 : undefined;
    const isShown = skin && skin.subType !== MASK && icon;
    loader.url = isShown ? RefGame.urlOf(icon) : '';
    const places = isShown ? RefCastleDecoration.get(castleDecorationRefId) : undefined;
    const place = places?.find(({ data }) => data.cityOrnamentIds.includes(baseSkinRefId))?.data;
    loader.setXY(place?.offSetX ?? 0, place?.offSetY ?? 0);
  }

  remove(): void {
    if (this.view) FW.PackageMgr.returnToPool2(this.view);
    this.view = undefined;
  }
}
