import type { CmdFormation, CmdHeroFormation } from '../../../src/netProto/messages';
import type { ExpeditionCheckpoint } from '../../../src/script/ref/rows/contests';
import { rowsOf } from '../../tables';
import { lasting } from '../daily';
import { lentSites, lentTroops } from '../exercises/lent';
import type { Roster } from '../exercises/lent';
import { captain } from '../fights/captains';
import { foe } from '../fights/foes';
import { lineUp, recruitsFrom } from '../fights/forces';
import type { Force } from '../fights/forces';
import { fightOut } from '../fights/reports';
import { leadersOf, lineUpOf } from '../fights/troops';
import { attributesOf, heroes } from '../heroes';
import { basePlayerOf } from '../people/speakers';
import { armyHelp, COUNTERS, effectsAt, helpOfParts } from '../player/effects';
import { keyed, named, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { currentOf } from './expedition';

const army = new Map(rowsOf<{ id: number; soldierRefId: number }>('expeditionArmy').map((row) => [row.id, row.soldierRefId]));

/** Whoever waits at a checkpoint: the same each time. */
export function enemiesAt({ area, army: waves, heros, soldierComponents, techIds }: ExpeditionCheckpoint): Force {
  const levels = new Map(techIds?.map(({ level, refId }) => [refId, level]));
  const helpers = [helpOfParts(soldierComponents ?? []), armyHelp(effectsAt(COUNTERS, (id) => levels.get(id) ?? 0))];
  const captains = heros.map(({ bookIds, level, refId, star: starRefId, talentIds }) => {
    const books = [heroes.get(refId)!.book, ...bookIds];
    const tlCmdHeroSkill = books.map((itemRefId, i) => ({ site: i + 1, itemRefId }));
    const tlCmdHeroTalent = talentIds.map((id) => ({ refId: id, addValue: 0, refreshTimes: 0, refreshRefId: 0 }));
    const hero = { refId, level, starRefId, tlCmdHeroSkill, tlCmdHeroTalent };
    return captain({ ...hero, tlCmdHeroAttribute: attributesOf(hero) });
  });
  const [first] = captains;
  const { icon = '' } = heroes.get(first?.refId ?? 0) ?? {};
  return {
    player: foe(named('expeditionArea', area), first?.level ?? 1, icon),
    waves: waves.map((wave) => {
      const goods = wave.flatMap((kinds) =>
        Object.entries(kinds).map(([id, number]) => ({ refId: army.get(Number(id))!, number })),
      );
      return { sites: lineUp(recruitsFrom(goods)), captains, helpers };
    }),
  };
}

/** Soldiers whom the player leads there instead of his own. */
const rosterAt = ({ attackSoldier }: ExpeditionCheckpoint): Roster =>
  Object.fromEntries(attackSoldier.map(({ number, refId }) => [refId, number]));

/** How a player has set them up the last time. */
const former = lasting((): { sites: CmdFormation['tlCmdFormationBatch'][number]['tlCmdFormationSite'] } => ({ sites: [] }));

function nextOf(store: Store): ExpeditionCheckpoint {
  const place = currentOf(store);
  if (!place) throw new Refusal(keyed('max_level'));
  return place;
}

/** What the player chooses his army from, and whom he will meet. */
export function troopsFor(store: Store, formation: CmdHeroFormation | null) {
  const place = nextOf(store);
  const roster = rosterAt(place);
  const { cmdMarchFormation, cmdSoldierAttribute } = lentTroops(store, roster, formation, leadersOf(store, formation, true));
  const proposed = new Map(former(store).sites.map((each) => [each.site, each]));
  const tlCmdMarchFormationSite = cmdMarchFormation.tlCmdMarchFormationSite.map((site) => {
    const { number: siteNum, soldierRefId = 0 } = proposed.get(site.site) ?? {};
    return soldierRefId in roster ? { ...site, soldierRefId, siteNum } : site;
  });
  return {
    cmdFormation: lineUpOf(enemiesAt(place)),
    cmdMarchFormation: { ...cmdMarchFormation, tlCmdMarchFormationSite },
    cmdSoldierAttribute,
  };
}

export function fightFor(session: Session, formation: CmdFormation) {
  const { game, role, store } = session;
  const place = nextOf(store);
  const [batch] = formation.tlCmdFormationBatch;
  const captains = leadersOf(store, batch?.cmdHeroFormation, true);
  const sites = lentSites(formation, rosterAt(place));
  if (!sites.size) throw new Refusal(keyed('no_such'));
  former(store).sites = batch!.tlCmdFormationSite;
  return { place, ...fightOut(game, [{ player: basePlayerOf(role!), waves: [{ sites, captains }] }], [enemiesAt(place)]) };
}
