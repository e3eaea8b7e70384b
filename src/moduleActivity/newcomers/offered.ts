import type { CmdGameActivity } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** What the server offers to this player because he is new. */
export const offered = (flag: keyof CmdGameActivity) => (): boolean => !!Game.ModelMgr.ModelActivity.cmdGameActivity?.[flag];
