/*
 * Plays battle effects against a real battle on a field and checks where they appear, how long
 * they last and what is left of them. Most tests build their field with `stand`, which holds the
 * fight still, and then drive the parts of `battle.effects` by hand. Time moves with `frames` or
 * `clock.advance`, so durations come out as counts of frames. What is visible is read from the two
 * effect layers by the last part of the resource URL, and the later tests let whole fights run to
 * look for leftovers.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { until } from '../../../../../tests/kit';
import { battleReport, siteEffect } from '../../../../../tests/kit/battle';
import { fight, frames, openField } from '../../../../../tests/kit/battlefield';
import { enterGame } from '../../../../../tests/kit/game';
import { untilQuiet } from '../../../../../tests/kit/outside';
import { clock, loader, stage } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import { PackageMgr } from '../../../../framework/packages/PackageMgr';
import type { CmdBattleAction } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { StepParam } from '../../../../script/ref/rows/battle';
import type { Battle } from '../../Battle';
import type { Component } from '../../../../uikit';
import { ComBattleSoldier } from '../../com/ComBattleSoldier';

beforeEach(async () => {
  await enterGame();
});

/** Frames until the first wave has come. */
const ENTRANCE = 5;
const HIT = 'ui://battleSkill/com_slash';
/** A skill that covers whoever is on its leader's side. */
const COVER = 15031;

/** What lies on the layers for effects. */
const shown = ({ layers }: Battle): string[] =>
  [...layers.comUp.children, ...layers.comDown.children].map(({ resourceURL2 }) => resourceURL2!.split('/').at(-1)!);

/**
 * Throws if the army has no entity, so it is for armies that are on the field.
 */
const soldierOf = (battle: Battle, army: number): ComBattleSoldier =>
  battle.getEntity(ComBattleSoldier.getEntityId(army))!.soldier;

/** Army 1 stands against 101 and those beside it, and nobody acts unless he is told to. */
async function stand(...lives: number[]): Promise<Battle> {
  // Numbers the sites from 1 in the order of the arguments: `stand(40, 900)` gives `{ 1: [40], 2:
  // [900] }`, which the tests then address as armies 101 and 102.
  const sites = Object.fromEntries(lives.map((life, i) => [i + 1, [life]]));
  const report = battleReport({ attackers: [{ 1: [900] }], defenders: [sites], soldiers: [200001] });
  // They look at each other
  const tlCmdBattleCombat = [{ tlCmdBattleAction: [{ ...IDLE, site: 1 }] }];
  // Puts one idle action in place of the combats of the first round, so the report itself brings
  // no blows.
  Object.assign(report.tlCmdBattleBatch[0]!.tlCmdBattleRound[0]!, { tlCmdBattleCombat });
  const battle = await openField({ isShown: true, report });
  // With the action reported as unfinished, the fight waits where it is. A test that needs the
  // true answer has to restore this mock first.
  vi.spyOn(battle.effects, 'isBattleActionFinish').mockReturnValue(false);
  frames(battle, ENTRANCE);
  return battle;
}

const IDLE: CmdBattleAction = { site: 0, playerId: 1001n, skillRefId: 0, battleHeroId: 0, tlCmdBattleSiteEffect: [] };

/**
 * The default site follows from the army: 101 is hit at 1001, 102 at 1002. `soldierLife` is what
 * remains after the blow, not what is taken.
 */
const hits = (army: number, soldierLife: number, site = 900 + army) =>
  siteEffect(site, { showNumber: 40n, tlCmdBattleEffectEntity: [{ effecterId: army, soldierLife: BigInt(soldierLife) }] });

it('gives an effect back once, by whatever ends it first, and leaves its next showing alone', async () => {
  const battle = await stand(900);
  const { player } = battle.effects;
  const at = { x: 100, y: 100 };
  const to = { x: 0, y: 0 };
  const lasting = [
    { url: HIT },
    { url: HIT, flyTime: 64, to },
    { url: HIT, flyTime: 9000, to },
    { url: HIT, flyTime: 64, delayRemove: 64, to },
  ].map(({ to, ...param }) => {
    const play = player.playSkillAni(undefined, param, { ...at, to })!;
    const turned = play.com.rotation;
    let count = 0;
    for (; !play.isOver; count++) frames(battle, 1);
    // Plays again at once, so that the pool hands out the component just given back. Anything
    // still running from the first showing would now act on this one.
    const next = player.playSkillAni(undefined, { url: HIT }, at)!;
    // Time for a leftover of the first showing to do harm. The flight of 9000 ms would still be
    // under way here, so an unchanged x of 100 and rotation of 0 show that it was stopped.
    frames(battle, 12);
    const seen = [count, turned, next.com === play.com, next.isOver, next.com.x, next.com.rotation];
    // Ending twice must count once. A component put into the pool twice could be handed to two
    // showings at the same time.
    next.end();
    next.end();
    return seen;
  });
  // Columns: frames until the end, rotation at the start, then for the second showing whether it
  // reuses the component, is over, its x and its rotation. A flight of 64 ms ends after 4 frames,
  // with a delay of 64 ms after 8, and one of 9000 ms is cut off at 26 frames like an effect that
  // doesn't fly.
  expect(lasting).toEqual([
    [26, 0, true, false, 100, 0],
    [4, -36, true, false, 100, 0],
    [26, -36, true, false, 100, 0],
    [8, -36, true, false, 100, 0],
  ]);
  expect(shown(battle)).toEqual([]);
});

it('has a soldier leap at the enemy, strike and leap back, and whoever has nothing left falls', async () => {
  const battle = await stand(40, 900);
  const { effects } = battle;
  vi.mocked(effects.isBattleActionFinish).mockRestore();
  const places = new Set<string>();
  const seen = new Set<string>();
  const strike = (effect: ReturnType<typeof hits>): number => {
    effects.playBattleAction_({ ...IDLE, site: 1, tlCmdBattleSiteEffect: [effect] });
    let count = 0;
    // The limit keeps an action that never finishes from hanging the test: it would return 200 *
    // 16 = 3200, which fails the check below.
    for (; !effects.isBattleActionFinish() && count < 200; count++) {
      clock.advance(16);
      battle.soldiers.update();
      effects.update();
      for (const name of shown(battle)) seen.add(name);
      places.add(String(soldierOf(battle, 1).moveToOffsetX > 0));
    }
    return count * 16;
  };
  // The order matters, since both strikes share `seen` and `places`: the slash has to be noted
  // before the fall.
  const [wounding, killing] = [strike(hits(102, 860, 1002)), strike(hits(101, 0, 1001))];
  // A precision of -2 allows less than 50 either way, so the killing blow has to take between 550
  // and 650 ms longer than the wounding one.
  expect([wounding > 800, wounding < 1100, killing - wounding]).toEqual([true, true, expect.closeTo(600, -2)]);
  expect([...seen]).toEqual(['com_slash', 'com_bingzhongsiwang_01']);
  expect([...places]).toEqual(['false', 'true']);
  expect([soldierOf(battle, 101).soldierNumber, soldierOf(battle, 102).soldierNumber]).toEqual([0n, 860n]);
  frames(battle, 20);
  const { position, soldier } = battle.getEntity(ComBattleSoldier.getEntityId(1))!;
  expect([position.x, position.y]).toEqual([soldier.initX, soldier.initY]);
});

it('shows those who act in effects that have places for soldiers', async () => {
  const battle = await stand(900);
  await FW.PackageMgr.addUIPackage('skill_common');
  const charge = (action?: CmdBattleAction): unknown[] => {
    const { com } = battle.effects.player.playSkillAni(action, { url: 'ui://skill_common/com_charge' }, { x: 9, y: 9 })!;
    // Counts the children that hold more than one child themselves, which is how a place with a
    // soldier in it is told from an empty one.
    return [com.scaleX, com.children.filter((each) => (each as Component).numChildren > 1).length];
  };
  expect([charge({ ...IDLE, site: 1 }), charge()]).toEqual([
    [1, 3],
    [0.7, 0],
  ]);
});

it('places what steps show', async () => {
  const battle = await stand(900, 900);
  const { player, timeline } = battle.effects;
  const placed: unknown[] = [];
  // Nothing is really shown: the mock notes the URL, the start and, for flights, the end as one
  // rounded line.
  vi.spyOn(player, 'playSkillAni').mockImplementation((_action, { url }, { to, x, y }) => {
    placed.push(
      [url, x, y, ...(to ? [to.x, to.y] : [])].map((each) => (typeof each === 'number' ? Math.round(each) : each)).join(' '),
    );
    return undefined;
  });
  // Army 101 is hit twice, to tell steps that work once for each target from those that work for
  // each blow.
  const blows = [hits(101, 900, 1001), hits(102, 900, 1002), hits(101, 900, 1001)];
  const play = (effectType: string, ...effectParam: StepParam[]): unknown[] => {
    const shown = effectParam.map((param) => ({ url: 'a', ...param }));
    timeline.playEffectTimeline({ ...IDLE, site: 1, tlCmdBattleSiteEffect: blows }, { effectType, effectParam: shown });
    // Empties the same array that the mock writes to, so a result holds just what was placed since
    // the last call.
    return placed.splice(0);
  };
  const at = (army: number, x: number, y: number): void => {
    Object.assign(battle.getEntity(ComBattleSoldier.getEntityId(army))!.position, { x, y });
  };
  at(1, 300, 800);
  at(101, 200, 400);
  at(102, 400, 120);
  // The second parameter is for defenders and adds nothing, because army 1 attacks. The first
  // gives 300 + 5 = 305.
  expect(play('atkPlaceEffect', { target: 'atk', offsetX: 5 }, { target: 'def', playerType: 'def' })).toEqual(['a 305 800']);
  expect(play('defPlaceEffect', { target: 'def' })).toEqual(['a 200 400', 'a 400 120']);
  expect(play('atkFlyEffect', { target: 'atk', flyToType: 'def', endOffsetY: -9 })).toEqual(['a 300 800 200 391']);
  // One flight for each blow, so 101 appears twice. It ends 130 above the army, 400 - 130 = 270,
  // but for 102 that would be 120 - 130 = -10, and 50 is expected instead.
  expect(play('defFlyEffect', { target: 'def', flyToType: 'upDown' })).toEqual([
    'a 200 -300 200 270',
    'a 400 -300 400 50',
    'a 200 -300 200 270',
  ]);
  // A step without parameters must not throw. Had it placed something, that would turn up in the
  // next result.
  timeline.playEffectTimeline({ ...IDLE, site: 1 }, { effectType: 'atkPlaceEffect', effectParam: [null] });
  expect(play('defPlaceEffectTimes', {})).toEqual(['a 200 400', 'a 400 120']);
  clock.advance(250);
  expect(placed).toEqual(['a 200 400']);
  const numbers = vi.spyOn(battle.tips, 'showEffectTip');
  play('triggerEffect', { clsType: 'beattack' });
  // The second blow at site 1001 gets a delay, so that its number doesn't cover the first. A
  // different site doesn't wait.
  expect(numbers.mock.calls.map(([{ site }, delay]) => [site, delay])).toEqual([
    [1001, 0],
    [1002, 0],
    [1001, 99],
  ]);
});

it('keeps a buff around an army until it ends, also when that has come with an earlier wave', async () => {
  const battle = await stand(900, 900);
  const { buffs } = battle.effects;
  const buff = (id: number, site: number, status = 1) =>
    siteEffect(site, { cmdBattleEffectEnum: 2, tlCmdBattleBuff: [{ id, site, skillRefId: COVER, skillEffectId: 1, status }] });
  const auras = (): number => shown(battle).filter((name) => name === 'com_huzhao').length;
  // Pretends that a later wave is fighting than the one these armies came with.
  vi.spyOn(battle, 'batchIndex', 'get').mockReturnValue(2);
  const counts = [buff(1, 1001), buff(2, 1001), buff(3, 1002)].map((each) => {
    buffs.skillBuff(each);
    return auras();
  });
  frames(battle, 200);
  buffs.clearBuffByData([buff(1, 1001, 2), buff(9, 1001, 2)]);
  // The second buff on 101 adds no aura, the one on 102 does. After the two removals, one of them
  // for an id that was never added, a single aura is left.
  expect([counts, auras()]).toEqual([[1, 1, 2], 1]);
  buffs.clear();
  expect(auras()).toBe(0);
  // Some have only numbers of their own
  vi.spyOn(Game.RefMgr.RefHeroSkillBuffEffect, 'getData').mockReturnValue({ id: COVER });
  buffs.skillBuff(buff(4, 1001));
  expect(auras()).toBe(0);
});

it('leaves nothing behind, wherever a fight is left', async () => {
  const battle = await openField({ isShown: true, report: battleReport() });
  const traces = [];
  // Leaves the fight at a different moment each time, from 90 to 185 frames after its start.
  for (let i = 0; i < 20; i++) {
    frames(battle, 90 + 5 * i);
    await battle.releaseToPool();
    // What was still under way doesn't come after the end
    frames(battle, 4);
    traces.push({ shown: shown(battle), textures: loader.textureSizes().length, listeners: stage.listenerCount });
    // Files don't get on while the clock is moved by hand
    await untilQuiet();
    await fight(battle);
  }
  const pool = PackageMgr.getUIPool().values.flat();
  // Compares with the second round and not the first, so that what is loaded once doesn't count as
  // growth. The set is smaller than the pool if an object was given back twice.
  expect([traces.at(-1), new Set(pool).size]).toEqual([{ ...traces[1], shown: [] }, pool.length]);
});

it('comes to an end with all that it shows', async () => {
  const battle = await openField({ isShown: true, report: battleReport() });
  const results = vi.spyOn(battle, 'showResult').mockReturnValue();
  // The result is mocked above, so its first call marks the end of the fight without opening
  // anything.
  await until(() => {
    frames(battle, 100);
    return results.mock.calls.length > 0;
  });
});
