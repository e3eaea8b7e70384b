import type { CmdEquip, CmdMailBattlePlayer, CmdSimpleHeroInfo } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { ViewGoodsItem } from '../../../script/view/goods/ViewGoodsItem';

/** Draws what a hero has at a place, or an empty cell. */
type Draw = (cell: ViewGoodsItem, index: number) => void;

/** What heroes are compared by: how many places each has, and what is there. */
export const SUBJECTS = [
  { block: '组件_英雄对比', places: 5, drawOf: skillsOf },
  { block: '组件_英雄天赋对比', places: 4, drawOf: talentsOf },
  { block: '组件_英雄装备对比', places: 5, drawOf: gearOf },
] as const;

function clear(cell: ViewGoodsItem): void {
  cell.resetItem();
  cell.setQualityIcon(1);
  cell.notShowTips = true;
}

/** The book that is his from the beginning comes first, also if he isn't told to have it. */
function skillsOf({ refId, tlCmdHeroSkill }: CmdSimpleHeroInfo): Draw {
  const book = Game.RefMgr.RefHero.getData(refId)?.book;
  const learnt = tlCmdHeroSkill.map(({ itemRefId }) => itemRefId);
  const books = book && !learnt.includes(book) ? [book, ...learnt] : learnt;
  return (cell, index) => {
    const shown = books[index];
    if (!shown) return clear(cell);
    cell.notShowTips = false;
    cell.updateByRefId(shown);
  };
}

function talentsOf({ refId, tlCmdHeroTalent }: CmdSimpleHeroInfo): Draw {
  return (cell, index) => {
    const talent = tlCmdHeroTalent[index];
    if (talent) cell.updateHeroTalent(talent, refId);
    else clear(cell);
  };
}

function gearOf({ tlCmdHeroEquipInfo: worn }: CmdSimpleHeroInfo, { cmdBasePlayer }: CmdMailBattlePlayer): Draw {
  const __custom_actCount = Game.ModelMgr.ModelItem.getCountActHeroEquipExSkill(worn as unknown as readonly CmdEquip[]);
  return (cell, index) => {
    const piece = worn[index];
    if (!piece) return clear(cell);
    cell.notShowTips = false;
    cell.updateHeroEquip({ ...piece, playerId: cmdBasePlayer.id, __custom_actCount });
  };
}
