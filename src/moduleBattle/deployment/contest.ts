import type { CmdHeroFormation } from '../../netProto/messages';
import type { MarchOptions, MarchRequest, TroopInfo, WorldMarch } from './worldMarch';

/** A fight away from the map, which the server decides at once. */
export interface Contest {
  readonly options: MarchOptions;
  /** What soldiers are worth there; behind some heroes, once the player has chosen others. */
  ask(heroes?: CmdHeroFormation): Promise<TroopInfo | undefined>;
  fight(army: MarchRequest['cmdFormation']): Promise<unknown>;
}

/** What the player chooses his army from; nothing if the server doesn't tell it. */
export async function armyFor(contest: Contest, heroes?: CmdHeroFormation): Promise<WorldMarch | undefined> {
  const cmdMarchInfoRspMsg = await contest.ask(heroes);
  return (
    cmdMarchInfoRspMsg && {
      cmdMarchInfoRspMsg,
      paramEx: contest.options,
      callback: ({ cmdFormation }) => contest.fight(cmdFormation),
      callbackUpdateChangeHero: ({ cmdHeroFormation }) => armyFor(contest, cmdHeroFormation),
    }
  );
}
