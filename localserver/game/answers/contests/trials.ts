import type { CmdFormation } from '../../../../src/netProto/messages';
import { CmdRankType } from '../../../../src/netProto/CmdInterface';
import { findBuilding, soldiers } from '../../city/buildings';
import { foe, forceOfFoe } from '../../fights/foes';
import { forceOf, recruitsFrom } from '../../fights/forces';
import type { Force } from '../../fights/forces';
import { fightOut } from '../../fights/reports';
import { armyOf, capacitiesOf, lineUpOf, powerOf, troopsOf } from '../../fights/troops';
import { grant, payDiamonds, told } from '../../goods';
import { heroes } from '../../heroes';
import { pageOf, placeOf, rankRow } from '../../contests/ranks';
import { keyed, named, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';
import { addAttempt, heroesIn, nextTier, pass, passedBy, priceOf, ranksOf, recordsOf, soldiersIn } from '../../contests/trials';
import { takeAttempt, tierOf, timesOf } from '../../contests/trials';
import type { Tier } from '../../contests/trials';

/** Level of those who lead the first enemies, and how many steps raise it by one. */
const LEADERS = 8;

function enemiesOf({ enemy, level, soldierRefId }: Tier): Force {
  const { image } = soldiers.get(soldierRefId)!;
  return forceOfFoe(foe(named('resType', soldierRefId), LEADERS + level, image), recruitsFrom(enemy));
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
  CmdTrailInfoReqMsg: (_request, { store }) => ({
    CmdTrail: { ...timesOf(store), tlCmdTrailType: passedBy(store) },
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
    const tier = nextTier(store, type);
    if (!cmdFormation) throw new Refusal(keyed('no_such'));
    checkKinds(store, type, cmdFormation);
    const own = forceOf(role!, armyOf(store, cmdFormation, capacitiesOf(store)));
    takeAttempt(store);
    const { isWon, report } = fightOut(game, [own], [enemiesOf(tier)]);
    if (isWon) {
      pass(game, role!, tier, report.cmdBattleField.battleId);
      grant(store, tier.reward);
    }
    return {
      cmdTrailType: passedBy(store).find((each) => each.type === type)!,
      win: isWon,
      cmdBattleWrap: report,
      ...told(isWon ? tier.reward : []),
      ...timesOf(store),
    };
  },

  CmdTrailBuyTimesReqMsg(_request, { store }) {
    payDiamonds(store, priceOf(store));
    addAttempt(store);
    return timesOf(store);
  },

  CmdTrailRankReqMsg({ cmdRankType, ...page }, { game, role }) {
    const ranks = ranksOf(game, cmdRankType - CmdRankType.trail_1 + 1);
    const rows = ranks.map(({ player, score }, i) => ({ cmdRankPlayerInfo: rankRow(game, player, i + 1), tierRefId: score }));
    return { tlCmdTrailRank: pageOf(rows, page), myRanking: placeOf(ranks, role!.id), totalSize: ranks.length };
  },
};
