import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import { needed } from '../../../press.tour';

/** An army of the player that is on its way to something. */
export const myTravellers = (): CmdMarch =>
  needed(
    Game.ModelMgr.ModelMarch.getMyCmdMarch()?.values.find(({ cmdMarchStatus }) => cmdMarchStatus === CmdMarchStatus.march_to),
    'army on its way',
  );
