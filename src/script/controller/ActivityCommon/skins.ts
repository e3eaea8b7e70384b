import type { Component, ShapeAt, ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import type { EffectText } from '../../ref/rows/ornaments';

type Whole = ShapeAt<'ui://activityTypeGift/组件_活动类型_礼包'>['children'];
/** What `skinOnSale` brings to a page. */
type Page = Component<{ children: Pick<Whole, 'icon' | '文本_皮肤' | 'listOwn' | 'listUse'>; controllers: object; moves: never }>;

/** The skin that is advertised unless an activity names another one. */
export const USUAL_SKIN = 1_030_005;

/** Shows a skin and what it does for its owner. */
export function showSkinOnSale(page: Page, id: number): void {
  const skin = Game.RefMgr.RefOrnament.getData(id);
  if (!skin) return;
  page.tm('icon').url = RefGame.urlOf(skin.icon);
  page.tm('文本_皮肤').text = skin.name;
  page.tm('listOwn').initVirtualList(page, renderEffect)(skin.effectOwnedDesc);
  page.tm('listUse').initVirtualList(page, renderEffect)(skin.effectUsedDesc);
}

function renderEffect(_index: number, row: ViewAt<'ui://common/组件_通用_皮肤加成'>, { desc, value }: EffectText): void {
  row.tm('title').text = desc;
  row.tm('文本_加成').text = value;
}
