import { beforeEach, expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import type { RequestName } from '../../../src/script/net/messages';
import { CHEST, isOf, towerOf } from '../contests/climb';
import { registerOf } from '../people/register';
import type { Session } from '../Session';
import type { CacheName } from '../Store';
import { BLUEPRINT, FLOWER_ITEM, GOLD_CHEST, ROSE } from '../goods';

/** In which players have what they have earned. */
const CACHES: readonly CacheName[] = [
  'CmdPlayer',
  'CmdItem',
  'CmdBook',
  'CmdFragment',
  'CmdHero',
  'CmdEquip',
  'CmdSoldier',
  'CmdSoldierCompoment',
  'CmdTech',
];
const [MONSTER, BEHEMOTH] = [201, 204];

let player: Session;
beforeEach(async () => {
  ({ player } = await enterGame('veteran'));
});

const send = (name: RequestName, request: object): Promise<unknown> => Game.AppNetwork.send(name, request as never);
const owned = () => CACHES.map((name) => player.store.rows(name));

const hostOf = ({ game }: Session): bigint => registerOf(game).hosts[0]!.player.id;

/** A team for the city, with a soldier on each of some sites. */
const teamOn = (...sites: number[]) => {
  const soldiers = player.store.rows('CmdSoldier').filter(({ status }) => status === 2);
  const tlCmdFormationSite = sites.map((site, i) => ({ site, tlSoldierId: [soldiers[i]!.id] }));
  return { cmdFormation: { tlCmdFormationBatch: [{ tlCmdFormationSite }] } };
};

const themes: Readonly<Record<string, () => readonly (readonly [name: RequestName, request: object])[]>> = {
  goods: () => [
    ['CmdItemUseReqMsg', { refId: GOLD_CHEST, num: -1 }],
    ['CmdItemUseReqMsg', { refId: FLOWER_ITEM, num: -1, isResolve: false }],
    ['CmdBookBatchComposeReqMsg', { refId: [1_300_001] }],
    ['CmdItemOrnamentConvertReqMsg', { refId: 1_130_003, num: 4 }],
    ['CmdShopDiamondBuyReqMsg', { refId: 3, number: -1 }],
    ['CmdShopDiamondBuyReqMsg', { refId: 3, number: 100 }],
    ['CmdTowerShopBuyReqMsg', { refId: 1, number: -3 }],
    ['CmdBookExchangeReqMsg', { refId: 1_411_101, number: -5 }],
    ['CmdBookExchangeReqMsg', { refId: 1_411_101, number: 0 }],
  ],
  heroes: () => [
    ['CmdHeroEquipUpReqMsg', { heroRefId: 1_200_030, equipId: 1, tlEquipId: [] }],
    ['CmdHeroEquipUpReqMsg', { heroRefId: 1_200_001, equipId: 1, tlEquipId: [1, 9999] }],
    ['CmdHeroEquipDownReqMsg', { heroRefId: 0, equipId: 1, tlEquipId: [] }],
  ],
  research: () => [
    ['CmdTechDevelopLevelUpReqMsg', { refId: 999 }],
    // Against soldiers, and for somebody of a higher level
    ['CmdTechDevelopLevelUpReqMsg', { refId: 310_001 }],
    ['CmdTechDevelopLevelUpReqMsg', { refId: 300_001, lackItemId: BLUEPRINT }],
    ['CmdTechRestrictLevelUpReqMsg', { refId: 300_009, consumeDiamond: true }],
    ['CmdSoldierCompomentLevelUpReqMsg', { id: 11, num: 5 }],
    // Infantry has such a part already
    ['CmdSoldierCompomentUpReqMsg', { id: 14, refId: 801_101 }],
  ],
  contests: () => [
    ['CmdTrailRankReqMsg', { cmdRankType: 1, page: 1, pageSize: 10 }],
    [
      'CmdTowerSoldierInfoReqMsg',
      { blockRefId: towerOf(player.store).tlCmdTowerBlock.find((block) => isOf(block, CHEST))!.blockRefId },
    ],
    ['CmdBaseDefendDeployReqMsg', teamOn(1, 1)],
    ['CmdBaseDefendDeployReqMsg', teamOn(1, 10)],
  ],
  races: () => [
    ['CmdTaskCommanderTakeRewardReqMsg', { refId: 999 }],
    // The highest step of a day, which he hasn't reached
    ['CmdTaskPrepareTakeRewardReqMsg', { refId: 15 }],
    ['CmdActivityCharmSendReqMsg', { activityId: 180, targetPlayerId: player.role!.id, refId: ROSE, number: 1 }],
    ['CmdActivityCharmSendReqMsg', { activityId: 180, targetPlayerId: hostOf(player), refId: ROSE, number: -5 }],
    ['CmdActivityCharmSendReqMsg', { activityId: 180, targetPlayerId: hostOf(player), refId: GOLD_CHEST, number: 1 }],
    ['CmdActivityDrawcardLimitTaskRewardReqMsg', { activityId: 1, refId: 5 }],
    ['CmdActivityConsumeDiamondRankReqMsg', { activityId: 999 }],
  ],
  map: () => [
    ['CmdWorldPointSearchReqMsg', { type: BEHEMOTH, level: -1 }],
    ['CmdWorldPointSearchReqMsg', { type: MONSTER, level: 999 }],
    ['CmdWorldSearchProduceJungerReqMsg', { type: MONSTER, level: 0 }],
  ],
  testers: () => [
    ['CmdSystemGmReqMsg', { cmd: 'push CmdNothingBroMsg {}' }],
    ['CmdSystemGmReqMsg', { cmd: 'push CmdEventBroMsg {' }],
  ],
};

it.each(Object.entries(themes))('refuses what no client asks for, and changes nothing: %s', async (_, wrong) => {
  for (const [name, request] of wrong()) {
    const before = owned();
    expect([name, request, await send(name, request)]).toEqual([name, request, undefined]);
    expect(owned()).toEqual(before);
  }
  // None of them has ended the connection
  expect(await send('CmdTrailInfoReqMsg', {})).toBeTruthy();
});

it('takes a piece off one hero before another one wears it', async () => {
  const { store } = player;
  const piece = store.rows('CmdEquip').find(({ heroId }) => heroId)!;
  const powerOf = (id: number): number => store.get('CmdHero', String(id))!.tlCmdHeroAttribute.at(-1)!.value;
  const other = store.rows('CmdHero').find(({ refId }) => !store.rows('CmdEquip').some(({ heroId }) => heroId === refId))!.refId;
  const before = [piece.heroId, other].map(powerOf);
  expect(await send('CmdHeroEquipUpReqMsg', { heroRefId: other, equipId: piece.id, tlEquipId: [] })).toBeTruthy();
  const gains = [piece.heroId, other].map((id, i) => powerOf(id) - before[i]!);
  expect(gains).toEqual([-piece.fightPower, piece.fightPower]);
});
