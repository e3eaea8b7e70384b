import { beforeEach, expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import type { CmdHero, CmdHeroTalent } from '../../../../src/netProto/messages';
import { Game } from '../../../../src/script/Game';
import type { AppNetwork } from '../../../../src/script/net/AppNetwork';
import { carryOver } from '../../../../src/script/ref/heroGrowth';
import { addSoldier } from '../../city/buildings';
import { freeCell } from '../../city/ground';
import { ATTACK, captain } from '../../fights/captains';
import { putHero, talentSpanOf } from '../../heroes';
import type { Session } from '../../Session';
import { EPIC_WILD_FRAGMENT } from '../../goods';

const [OKORU, VERABETH, SAIYARA] = [1_200_003, 1_200_012, 1_200_014] as const;
const FRAGMENT = 100_000;
const IRONCLAD = 200_010;
const [NOTES, TALENT_BOOK] = [500_401, 504_029];
/** From here on heroes have talents. */
const HIGHEST = 25;

let player: Session;
let send: AppNetwork['send'];
beforeEach(async () => {
  ({ player } = await enterGame());
  send = Game.AppNetwork.send.bind(Game.AppNetwork);
});

const heroOf = (id: number): CmdHero => player.store.get('CmdHero', String(id))!;
const have = (cache: 'CmdItem' | 'CmdFragment', refId: number, number: number): unknown =>
  player.put(cache, { refId, number }, refId);
const count = (cache: 'CmdItem' | 'CmdFragment', refId: number): number => player.store.get(cache, String(refId))?.number ?? 0;

it('makes heroes of fragments and raises them, and each step is worth something in fights', async () => {
  have('CmdFragment', OKORU + FRAGMENT, 30 + 3 + 12 + 5);
  have('CmdItem', NOTES, 5);
  player.change(() => addSoldier(player.store, IRONCLAD, freeCell(player.store, IRONCLAD)));
  const worth = (): number[] => [Number(player.store.get('CmdPlayer')!.fightPower), captain(heroOf(OKORU)).helps.get(ATTACK)!];
  expect(await send('CmdHeroComposeReqMsg', { heroRefId: OKORU })).toBeTruthy();
  const seen = [worth()];
  const cmdHeroLevelUp = [{ itemRefId: NOTES, itemNumber: 4 }];
  expect(await send('CmdHeroLevelUpReqMsg', { heroRefId: OKORU, cmdHeroLevelUp })).toBeTruthy();
  seen.push(worth());
  for (const quick of [false, true]) {
    expect(await send('CmdHeroStarUpReqMsg', { heroRefId: OKORU, quick })).toBeTruthy();
    seen.push(worth());
  }
  expect(heroOf(OKORU)).toMatchObject({ level: 3, exp: 0, starRefId: 5 });
  expect([count('CmdItem', NOTES), count('CmdFragment', OKORU + FRAGMENT)]).toEqual([1, 5]);
  for (const [i, values] of seen.entries())
    for (const [k, value] of values.entries()) expect(value).toBeGreaterThan(seen[i - 1]?.[k] ?? 0);
});

it('takes no more books than a hero can use', async () => {
  putHero(player.store, OKORU, { level: 19 });
  have('CmdItem', NOTES, 900);
  await send('CmdHeroLevelUpReqMsg', { heroRefId: OKORU, cmdHeroLevelUp: [{ itemRefId: NOTES, itemNumber: 500 }] });
  expect([heroOf(OKORU).level, count('CmdItem', NOTES)]).toEqual([20, 824]);
});

it('refuses what a hero can’t have, and takes nothing for it', async () => {
  putHero(player.store, OKORU, { level: 20 });
  have('CmdItem', NOTES, 9);
  have('CmdItem', EPIC_WILD_FRAGMENT, 9);
  have('CmdFragment', OKORU + FRAGMENT, 2);
  const talent = { heroRefId: OKORU, index: 0 };
  const answers = [
    await send('CmdHeroComposeReqMsg', { heroRefId: OKORU }),
    await send('CmdHeroComposeReqMsg', { heroRefId: VERABETH }),
    // Twenty levels without a star
    await send('CmdHeroLevelUpReqMsg', { heroRefId: OKORU, cmdHeroLevelUp: [{ itemRefId: NOTES, itemNumber: 1 }] }),
    await send('CmdHeroLevelUpReqMsg', { heroRefId: OKORU, cmdHeroLevelUp: [{ itemRefId: EPIC_WILD_FRAGMENT, itemNumber: 1 }] }),
    await send('CmdHeroStarUpReqMsg', { heroRefId: OKORU, quick: true }),
    await send('CmdHeroFragmentConvertReqMsg', {
      itemRefId: EPIC_WILD_FRAGMENT,
      heroFragmentRefId: VERABETH + FRAGMENT,
      number: 1,
    }),
    await send('CmdHeroFragmentConvertReqMsg', {
      itemRefId: EPIC_WILD_FRAGMENT,
      heroFragmentRefId: OKORU + FRAGMENT,
      number: -1,
    }),
    await send('CmdHeroTalentOpenReqMsg', talent),
  ];
  expect(answers.filter(Boolean)).toEqual([]);
  expect([count('CmdItem', NOTES), count('CmdItem', EPIC_WILD_FRAGMENT), count('CmdFragment', OKORU + FRAGMENT)]).toEqual([
    9, 9, 2,
  ]);
});

it('lets talents grow, change and go to another hero', async () => {
  putHero(player.store, VERABETH, { starRefId: HIGHEST });
  putHero(player.store, SAIYARA, { starRefId: HIGHEST });
  player.put('CmdPlayer', { diamond: 900 });
  have('CmdFragment', VERABETH + FRAGMENT, 22);
  have('CmdItem', TALENT_BOOK, 2);
  const heroRefId = VERABETH;
  const slot = { heroRefId, index: 0 };
  const talent = (): CmdHeroTalent => heroOf(heroRefId).tlCmdHeroTalent[0]!;

  expect(await send('CmdHeroTalentOpenReqMsg', { heroRefId, index: 1 })).toBeFalsy();
  expect(await send('CmdHeroTalentOpenReqMsg', slot)).toBeTruthy();
  const { addValue = [] } = (await send('CmdHeroTalentRealizeReqMsg', { ...slot, times: 10 })) ?? {};
  const gained = addValue.reduce((sum, each) => sum + each, 0);
  expect([addValue.length, talent().addValue, count('CmdFragment', heroRefId + FRAGMENT)]).toEqual([10, gained, 2]);

  const former = talent().refId;
  expect(await send('CmdHeroTalentRefreshReqMsg', slot)).toBeTruthy();
  const drawn = talent().refreshRefId;
  expect([talent().refId, drawn === former, Game.ModelMgr.ModelHero.getTalentRefreshTimes()]).toEqual([former, false, 1]);
  // It waits for the player
  const blocked = [
    await send('CmdHeroTalentRefreshReqMsg', slot),
    await send('CmdHeroTalentRealizeReqMsg', { ...slot, times: 1 }),
    await send('CmdHeroTalentReplaceReqMsg', { heroRefId1: SAIYARA, heroRefId2: heroRefId }),
  ];
  expect(blocked.filter(Boolean)).toEqual([]);
  expect(await send('CmdHeroTalentRefreshSaveReqMsg', { ...slot, talentRefId: drawn })).toBeTruthy();
  const kept = carryOver(gained, talentSpanOf(heroRefId, former), talentSpanOf(heroRefId, drawn));
  expect(talent()).toEqual({ refId: drawn, addValue: kept, refreshTimes: 1, refreshRefId: 0 });

  // After nine changes the player chooses
  player.change(() => putHero(player.store, heroRefId, { tlCmdHeroTalent: [{ ...talent(), refreshTimes: 9 }] }));
  expect(await send('CmdHeroTalentRefreshReqMsg', slot)).toBeFalsy();
  expect(await send('CmdHeroTalentRefreshReqMsg', { ...slot, talentRefId: former })).toBeTruthy();
  expect(await send('CmdHeroTalentRefreshSaveReqMsg', { ...slot, talentRefId: drawn })).toBeTruthy();
  expect(talent()).toEqual({ refId: drawn, addValue: kept, refreshTimes: 0, refreshRefId: 0 });

  expect(await send('CmdHeroTalentReplaceReqMsg', { heroRefId1: SAIYARA, heroRefId2: heroRefId })).toBeTruthy();
  expect([heroOf(SAIYARA).tlCmdHeroTalent.length, heroOf(heroRefId).tlCmdHeroTalent]).toEqual([1, []]);
  expect([player.store.get('CmdPlayer')!.diamond, count('CmdItem', TALENT_BOOK)]).toEqual([300, 0]);
});
