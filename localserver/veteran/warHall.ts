/*
 * Prepares the player's war hall from two sources of soldiers. His own idle ones are grouped by
 * kind and sorted, then fill the city's defence and a saved army. The exercises use lent
 * formations instead, which name kinds and numbers but no soldier ids, so they take nobody from
 * his own troops.
 */
import type { CmdFormation } from '../../src/netProto/messages';
import { compete, setTeam } from '../game/exercises/national';
import { train } from '../game/exercises/personal';
import { setDefence } from '../game/fights/defence';
import { saveArmy } from '../game/player/savedArmies';
import { askForHelp } from '../game/world/aid';
import { idleOf } from '../game/world/strength';
import { worldOf } from '../game/world/World';
import type { Equip } from '../veteran';

const TEAM = { index: 0, tlHeroRefId: [1_200_001, 1_200_026] };
const SCOUTS = { index: 0, tlHeroRefId: [1_200_014] };

const SITES = 8;
const FRIENDS = 2;

/** Soldiers on each site of an army. */
const armyOf = (sites: readonly { refId: number; ids?: readonly number[]; number?: number }[]): CmdFormation => ({
  formationSiteNum: sites.length,
  tlCmdFormationBatch: [
    {
      tlCmdFormationSite: sites.map(({ ids = [], number = ids.length, refId }, i) => ({
        site: i + 1,
        soldierRefId: refId,
        number,
        tlSoldierId: [...ids],
        soldierLife: '',
        soliderLiftRatio: 0,
      })),
      cmdHeroFormation: null,
      cmdTrapFormation: null,
    },
  ],
});

/** Those whom exercises lend. */
const lent = (...kinds: readonly number[]): CmdFormation => armyOf(kinds.map((refId) => ({ refId, number: 5 })));

/** His best soldiers guard his city and friends help them; a team is saved, and he has exercised today. */
export const equip: Equip = (role, game) => {
  const { store } = role;
  const kinds = new Map<number, number[]>();
  // Collects the ids of idle soldiers under their kind, so that each kind can fill one site.
  for (const id of idleOf(store)) {
    const { refId } = store.get('CmdSoldier', String(id))!;
    kinds.set(refId, [...(kinds.get(refId) ?? []), id]);
  }
  // Sorts by the last three digits of the kind, highest first: 201_005 gives 5 and goes before
  // 200_006 only if that gave less, which it doesn't, as 6 beats 5. Kinds with equal digits keep
  // the order in which they were found.
  const best = [...kinds].sort(([a], [b]) => (b % 1000) - (a % 1000)).map(([refId, ids]) => ({ refId, ids }));
  const [guards] = armyOf(best.slice(0, SITES)).tlCmdFormationBatch;
  // Takes the first two of the same kinds that guard the city, so the saved army names soldiers
  // who are in the defence too.
  const [scouts] = armyOf(best.slice(0, 2)).tlCmdFormationBatch;
  setDefence(store, {
    team: { ...guards, cmdHeroFormation: TEAM },
    order: [1, 3, 2],
    leaders: { 1: [1_200_003], 3: [1_200_010] },
  });
  saveArmy(role, { id: 1, cmdFormationBatch: { ...scouts!, cmdHeroFormation: SCOUTS } });
  for (let friend = 0; friend < FRIENDS; friend++) askForHelp(worldOf(game), role, true);

  const player = { game, role, store };
  train(player, lent(200_003));
  train(player, lent(200_003, 201_003, 202_003, 200_003));
  // The same team is saved and then sent against both robots, whose ids are bigints.
  const team = lent(200_005, 201_005, 202_005, 201_005, 202_005);
  setTeam(store, team);
  for (const robot of [101n, 103n]) compete(player, team, robot);
};
