/*
 * Plays battle reports through `Battle`, with the playing of effects and the result panels
 * replaced by spies. `prepare` sets this up and hands out `begin`, which starts a report, and
 * `play`, which steps the frames and answers each result with its frame. Both use `results`, which
 * the panel spies fill, so a test awaits `begin` before it calls `play`. Some tests also look at
 * the battle itself between frames, through the callback of `play`.
 */
import { expect, it, vi } from 'vitest';
import { expectReport } from '../../../tests/kit';
import { battleReport, DEFENDER } from '../../../tests/kit/battle';
import type { Waves } from '../../../tests/kit/battle';
import { enterGame } from '../../../tests/kit/game';
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import type { CmdBattleWrap } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { BattleType } from '../../script/model/ModelBattle';
import { Battle } from './Battle';
import type { BattleStart } from './Battle';

/** A battle whose frames pass by hand, and in which nobody has to wait for what an action shows. */
async function prepare() {
  await enterGame();
  const ctrl = (await Game.CtrlMgr.getCtrlBattle())!;
  await Promise.all(['battle', 'battleMapBg'].map((name) => FW.PackageMgr.addUIPackage(name)));
  const battle = Battle.getOrCreate();
  await battle.initOnce();
  const { effects } = battle;
  vi.spyOn(effects, 'playBattleRound').mockReturnValue();
  vi.spyOn(effects, 'playBattleAction_').mockReturnValue();
  vi.spyOn(effects, 'isBattleActionFinish').mockReturnValue(true);
  let results: string[] = [];
  vi.spyOn(ctrl, 'showPanelBattleFinishWin').mockImplementation(() => void results.push('win'));
  vi.spyOn(ctrl, 'showPanelBattleFinishFail').mockImplementation(() => void results.push('fail'));
  vi.spyOn(ctrl, 'showPanelBattleFinishExercise').mockImplementation((_, isWin) => void results.push(`exercise ${isWin}`));

  const begin = async (cmdBattleWrap: CmdBattleWrap, more: Partial<BattleStart> = {}): Promise<void> => {
    // A battle keeps `running` after its result; it is `releaseToPool` that ends it. Without that
    // the tables of `BattleHelp`, which `init` only adds to, would still hold the armies of the
    // last report.
    if (battle.running) await battle.releaseToPool();
    results = [];
    await battle.init({ cmdBattleWrap, battleType: BattleType.world, observerPlayerId: 5n, ...more });
  };
  /** Answers the results, with the frames in which they came. */
  const play = (frames = 1000, before?: (frame: number) => void): string[] => {
    const told: string[] = [];
    for (let frame = 1; frame <= frames; frame++) {
      // Comes before the update, so a wish made here is there for the same frame, and a look sees
      // what the frame before has left.
      before?.(frame);
      battle.updateFrameLoop();
      told.push(...results.splice(0).map((result) => `${frame} ${result}`));
    }
    return told;
  };
  return { battle, begin, play };
}

/**
 * One entry for each wave, which maps sites to the soldiers of the armies there, from front to
 * back: here one army of 100 on site 1.
 */
const ONE: Waves = [{ 1: [100] }];

it('shows how it went, from the side that watches', async () => {
  const { begin, play } = await prepare();
  const empty = { ...battleReport(), tlCmdBattleBatch: [] };
  const cases: [Partial<BattleStart>, string][] = [
    [{}, '36 win'],
    [{ observerPlayerId: DEFENDER }, '36 fail'],
    [{ observerPlayerId: DEFENDER, battleType: BattleType.exercise }, '36 exercise false'],
  ];
  for (const [more, result] of cases) {
    await begin(empty, more);
    expect([play(), clock.scale]).toEqual([[result], 1]);
  }
});

it('ends three frames after the player has skipped it, wherever it stands', async () => {
  const { battle, begin, play } = await prepare();
  const report = battleReport({ attackers: ONE, defenders: ONE });
  await begin(report);
  const last = Number.parseInt(play()[0]!, 10);
  for (let skipped = 1; skipped < last; skipped++) {
    await begin(report);
    // `||=` sets the wish in one frame and doesn't take it back. A skip at `last - 1` gives `last
    // + 2`, later than without a skip, so the fight must run on beyond `last`.
    expect(play(last + 9, (frame) => (battle.isNeedSkip ||= frame === skipped))).toEqual([`${skipped + 3} win`]);
  }
  // Wishes that come with the result are too late, and the next fight knows nothing of them
  for (let time = 1; time <= 2; time++) {
    await begin(report);
    const late = (frame: number): void => {
      if (frame > last) battle.isNeedSkip = battle.isNeedExit = true;
    };
    // The flags are read before `play` runs, as array entries are evaluated in order. In the
    // second round they would still be true from `late` if `init` didn't reset them.
    expect([battle.isNeedSkip, battle.isNeedExit, play(last + 9, late)]).toEqual([false, false, [`${last} win`]]);
  }
});

it('has the next army of a site step forward, and survivors fight on in the next wave', async () => {
  const { battle, begin, play } = await prepare();
  const attackers: Waves = [{ 1: [50, 50], 2: [100] }, { 3: [200] }];
  const defenders: Waves = [
    { 1: [30, 80], 2: [60] },
    { 2: [90], 4: [60, 20] },
  ];
  await begin(battleReport({ attackers, defenders }));
  const { battleHelp } = battle;
  const sites = [1, 2, 3, 1001, 1002, 1004];
  const seen: string[] = [];
  // Reads like "101/1:30 of 2": army 101 in wave 1 has 30 soldiers and is one of 2 left on its
  // site. The index of the battle in front counts waves from 0, that of the soldier from 1.
  const look = (): string => {
    const fronts = sites.map((site) => {
      const soldier = battle.getSitePlayingSoldier(site)?.soldier;
      const place = battle.getBattleSitePos(site);
      return soldier?.isPlaying && place
        ? `${soldier.id}/${soldier.batchIndex}:${soldier.soldierNumber} of ${battleHelp.getBatchSiteAliveCount(site)}`
        : '-';
    });
    return `${battle.batchIndex} ${fronts.join(' | ')}`;
  };
  play(300, () => {
    const now = look();
    if (now !== seen.at(-1)) seen.push(now);
  });
  // A hit takes 40 here: 102 falls from 80 to 40, and 101 with its 30 is gone at once. Survivors 2
  // and 3 go over as 2/2 and 3/2 with the soldiers they had left, before the newcomers appear. At
  // the end the index is 2, past the last wave, and `getBattleSitePos` still finds their places in
  // earlier ones.
  expect(seen).toMatchInlineSnapshot(`
    [
      "-1 - | - | - | - | - | -",
      "0 - | - | - | - | - | -",
      "0 1/1:50 of 2 | 3/1:100 of 1 | - | 101/1:30 of 2 | 103/1:60 of 1 | -",
      "0 1/1:50 of 2 | 3/1:100 of 1 | - | 102/1:80 of 1 | 103/1:60 of 1 | -",
      "0 1/1:50 of 2 | 3/1:100 of 1 | - | 102/1:40 of 1 | 103/1:60 of 1 | -",
      "0 1/1:10 of 2 | 3/1:100 of 1 | - | 102/1:40 of 1 | 103/1:60 of 1 | -",
      "0 2/1:50 of 1 | 3/1:100 of 1 | - | 102/1:40 of 1 | 103/1:60 of 1 | -",
      "0 2/1:50 of 1 | 3/1:100 of 1 | - | - | 103/1:60 of 1 | -",
      "0 2/1:50 of 1 | 3/1:100 of 1 | - | - | 103/1:20 of 1 | -",
      "0 2/1:50 of 1 | 3/1:100 of 1 | - | - | - | -",
      "1 2/2:50 of 1 | 3/2:100 of 1 | - | - | - | -",
      "1 2/2:50 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | 104/2:90 of 1 | 105/2:60 of 2",
      "1 2/2:50 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | 104/2:50 of 1 | 105/2:60 of 2",
      "1 2/2:50 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | 104/2:10 of 1 | 105/2:60 of 2",
      "1 2/2:50 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | - | 105/2:60 of 2",
      "1 2/2:10 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | - | 105/2:60 of 2",
      "1 2/2:10 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | - | 105/2:20 of 2",
      "1 2/2:10 of 1 | 3/2:100 of 1 | 4/2:200 of 1 | - | - | 106/2:20 of 1",
      "1 - | 3/2:100 of 1 | 4/2:200 of 1 | - | - | 106/2:20 of 1",
      "1 - | 3/2:100 of 1 | 4/2:200 of 1 | - | - | -",
      "2 - | 3/2:100 of 1 | 4/2:200 of 1 | - | - | -",
    ]
  `);
});

it('shows one army on each site where a new wave stands before those who have survived', async () => {
  const { battle, begin, play } = await prepare();
  // Army 2 survives the first wave on site 1, where army 3 then arrives. The front goes to the
  // lowest tier, so 3 takes over and 2 is no longer shown.
  await begin(battleReport({ attackers: [{ 1: [50, 400] }, { 1: [300] }], defenders: [{ 1: [100] }, { 1: [100] }] }));
  const seen = new Set<string>();
  play(300, () => {
    // Were two shown at once, their ids would join to something like "2,3" and fail the
    // comparison.
    const fronts: number[] = [];
    battle.getEntityMap().work(({ soldier }) => {
      if (soldier.isPlaying && soldier.site === 1) fronts.push(soldier.id);
    });
    seen.add(fronts.join());
  });
  expect([...seen]).toEqual(['', '1', '2', '3']);
});

it('goes on when an action can not be shown', async () => {
  const { battle, begin, play } = await prepare();
  await begin(battleReport({ attackers: ONE, defenders: ONE }));
  // Just the first call throws; later ones fall back to the stub from `prepare`.
  vi.mocked(battle.effects.playBattleAction_).mockImplementationOnce(() => {
    throw new Error('No such skill');
  });
  expect(play()).toHaveLength(1);
  expectReport('No such skill');
});
