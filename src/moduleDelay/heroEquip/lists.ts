import { FW } from '../../framework/FW';
import { listOf, turn } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import type { Piece } from '../../script/view/goods/taps';
import type { Component, Text } from '../../uikit';
import { lines } from './lines';
import type { Line } from './lines';

/** Lists that tell what a piece does, by the names that all views have for them. */
export const lists = {
  loadAttribute(view: Component, piece: Piece, isHave = true): void {
    const { id, refId = id, level } = piece;
    const { strIntroCur, tlLevelOpen } = lines.getTlDataIntroQianghua(refId, level);
    const current: Line[] = strIntroCur ? [{ intro: FW.G_W('基础属性：{0}', strIntroCur), quality: 1 }] : [];
    lists.loadListAtt(view, lines.getTlDataIntroTupo(piece, isHave), '列表_突破');
    lists.loadListAtt(view, [...current, ...tlLevelOpen], '列表_强化');
    lists.loadListAtt(view, lines.getTlDataIntroPlaces(piece, isHave), '列表_洗炼');
  },

  loadListAtt(view: Component, shown: readonly Line[], name: string): void {
    listOf(view, name)?.initVirtualList(lists, lists.renderListItemHeroEquipAttributeCommon)(shown);
  },

  renderListItemHeroEquipAttributeCommon(_index: number, row: Component, { intro, isLock, quality }: Line): void {
    const title = row.tm('title') as Text;
    title.text = intro;
    Game.CtrlMgr.CtrlCommon.setTextColor(title, isLock ? 0 : quality);
    turn(row, '解锁', 'no');
  },

  /** The same where the player has just come that far. */
  renderLearned(index: number, row: Component, line: Line): void {
    lists.renderListItemHeroEquipAttributeCommon(index, row, line);
    turn(row, '解锁', line.isNew ? 'yes' : 'no');
  },
};
