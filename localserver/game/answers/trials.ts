import type { CmdFormation } from '../../../src/netProto/messages';
import { CmdRankType } from '../../../src/netProto/CmdInterface';
import { findBuilding, soldiers } from '../city/buildings';
import { fight } from '../fights/fight';
import { foe, forceOfFoe } from '../fights/foes';
import { forceOf, recruitsFrom } from '../fights/forces';
import type { Force } from '../fights/forces';
import { keepReport } from '../fights/reports';
import { armyOf, capacitiesOf, lineUpOf, powerOf, troopsOf } from '../fights/troops';
import { grant, pay } from '../goods';
import { heroes } from '../heroes';
import { keyed, named, Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Store } from '../Store';
import { addAttempt, heroesIn, nextTier, pass, passedBy, priceOf, ranksOf, recordsOf, soldiersIn } from '../trials';
import { takeAttempt, tierOf, timesOf } from '../trials';
import type { Tier } from '../trials';

const DIAMONDS = 11;

/** Level of those who lead the first enemies, and how many steps raise it by one. */
const LEADERS = 8;

/** Enemies by the type of the trial. */
const HEADS = ['heads/jorun.png', 'heads/garrim.png', 'heads/marnix.png', 'heads/nayel.png'];

function enemiesOf({ enemy, level, soldierRefId, type }: Tier): Force {
  return forceOfFoe(foe(named('resType', soldierRefId), LEADERS + level, HEADS[type - 1]!), recruitsFrom(enemy));
}

/** All but one trial are for soldiers and heroes of one kind. */
function checkKinds(store: Store, type: number, { tlCmdFormationBatch: [batch] }: CmdFormation): void {
  const ids = batch?.tlCmdFormationSite.flatMap(({ tlSoldierId }) => tlSoldierId) ?? [];
  const leaders = batch?.cmdHeroFormation?.tlHeroRefId ?? [];
  const isOf = (wanted = 0, kind = 0): boolean => !wanted || kind === wanted;
  const areRight =
    ids.every((id) => isOf(soldiersIn[type], soldiers.get(store.get('CmdSoldier', String(id))?.refId ?? 0)?.type)) &&
    leaders.every((id) => isOf(heroesIn[type], heroes.get(id)?.zhiye));
  if (!areRight) throw new Refusal(keyed('no_such'));
}

/** Each trial is a ladder of fights against enemies who never change. Nobody is hurt in them. */
export const answers: Handlers = {
  CmdTrailInfoReqMsg: (_request, { game, role }) => ({
    CmdTrail: { ...timesOf(game, role!), tlCmdTrailType: passedBy(game, role!) },
  }),

  CmdTrailTierInfoReqMsg: ({ tierRefId }, { game }) => ({
    tlCmdTrailRecord: recordsOf(game, tierRefId),
    fightPower: String(Math.round(powerOf(enemiesOf(tierOf(tierRefId))))),
  }),

  CmdTrailSoldierInfoReqMsg: ({ cmdHeroFormation, tierRefId }, { store }) => ({
    ...troopsOf(store, cmdHeroFormation),
    targetCmdFormation: lineUpOf(enemiesOf(tierOf(tierRefId))),
  }),

  CmdTrailBattleReqMsg({ cmdFormation, type }, { game, role, store }) {
    if (!findBuilding(store, 'shilianchang')) throw new Refusal(keyed('closed'));
    const tier = nextTier(game, role!, type);
    if (!cmdFormation) throw new Refusal(keyed('no_such'));
    checkKinds(store, type, cmdFormation);
    const own = forceOf(role!, armyOf(store, cmdFormation, capacitiesOf(store)));
    takeAttempt(game, role!);
    const { isWon, report } = fight([own], [enemiesOf(tier)]);
    const battleId = keepReport(game, report);
    if (isWon) {
      pass(game, role!, tier, battleId);
      grant(store, tier.reward);
    }
    return {
      cmdTrailType: passedBy(game, role!).find((each) => each.type === type)!,
      win: isWon,
      cmdBattleWrap: report,
      cmdGoodsList: { tlCmdGoods: isWon ? tier.reward : [] },
      ...timesOf(game, role!),
    };
  },

  CmdTrailBuyTimesReqMsg(_request, { game, role, store }) {
    pay(store, [{ refId: DIAMONDS, number: priceOf(role!) }]);
    addAttempt(game, role!);
    return timesOf(game, role!);
  },

  CmdTrailRankReqMsg({ cmdRankType, page, pageSize }, { game, role }) {
    const all = ranksOf(game, cmdRankType - CmdRankType.trail_1 + 1);
    const shown = all.slice((page - 1) * pageSize, page * pageSize);
    return {
      tlCmdTrailRank: shown.map(({ player: { headFrameRefId, id, img, name }, tierRefId }, i) => ({
        cmdRankPlayerInfo: { id, name, img, zoneId: 0, headFrame: headFrameRefId, ranking: (page - 1) * pageSize + i + 1 },
        tierRefId,
      })),
      myRanking: 1 + all.findIndex(({ player }) => player.id === role!.id),
      totalSize: all.length,
    };
  },
};
