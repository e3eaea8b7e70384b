import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { Loader, Text } from '../../uikit';
import { bonusOf, effectOf } from './bonuses';

/** A view that has these children. */
interface Portrait {
  tm(name: 'icon'): Loader;
  tm(name: '文本_名字' | '文本_描述' | '文本_属性'): Text;
}

/** Shows a relic with its story and what it does. */
export function showPortrait(view: Portrait, relic: number): void {
  const { desc = '', name = '' } = Game.RefMgr.RefBaseBuildingType.getData(relic) ?? {};
  const effect = effectOf(relic);
  const { label, value } = effect ? bonusOf(effect) : { label: '', value: '' };
  view.tm('icon').url = RefGame.urlOf(Game.RefMgr.RefStoreBuilding.getData(relic)?.icon);
  view.tm('文本_名字').text = name;
  view.tm('文本_描述').text = desc;
  view.tm('文本_属性').text = `${label}  +${value}`;
}
