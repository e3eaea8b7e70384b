import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';

/** Address of the small icon of something that players have, such as "gold". */
export const iconOf = (key: string): string => RefGame.urlOf(Game.RefMgr.RefPlayerPropertyKey.getData(key)?.smallicon);
