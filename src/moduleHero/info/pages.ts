import { Game } from '../../script/Game';

/** Torn pages, for which books are exchanged. */
export const PAGES = 500_500;

export const pagesHeld = (): number => Game.ModelMgr.ModelItem.getItemCountById(PAGES);
