/*
 * Checks how a battle report is turned into one player's view, how his soldiers are counted, and
 * who may be compared with whom. The cases for `viewBattle` work on small made-up reports and need
 * no game. `troopsOf` and `isComparable` read the game's tables, so their tests enter the game
 * first.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import type { CmdMailBattle, CmdMailBattlePlayer } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { isComparable, troopsOf, viewBattle } from './battleReport';

/**
 * Fills in just what the tested code reads; the cast hides that the rest is absent.
 */
const player = (id: bigint, attack: boolean, more: Partial<CmdMailBattlePlayer> = {}): CmdMailBattlePlayer =>
  ({ cmdBasePlayer: { id }, attack, ...more }) as CmdMailBattlePlayer;

/**
 * A, B and C attack, D and E defend, with ids 1 to 5 in that order.
 */
const [A, B, C, D, E] = [player(1n, true), player(2n, true), player(3n, true), player(4n, false), player(5n, false)];

/**
 * By default the attackers win and nobody is named as leader or strongest; `more` overrides that.
 */
const report = (more: Partial<CmdMailBattle>): CmdMailBattle =>
  ({ tlCmdMailBattlePlayer: [A, B, C, D, E], atkWin: true, leaderId: [], strongestId: [], ...more }) as CmdMailBattle;

// In the rally, leaders 2 and 5 make B and E the heads, and B moves before A. Viewer 3 attacks, so
// he faces E and shares the victory. Viewer 9 wasn't there: he has no side, so he hasn't won, and
// the attacker stands as his opponent.
it.each([
  { of: 'a rally', more: { leaderId: [2n, 5n] }, viewer: 3n, shown: [B, E], against: E, rows: [B, A, C, D, E], isWin: true },
  { of: 'a fight without leaders', more: {}, viewer: 4n, shown: [A, D], against: A, rows: [A, B, C, D, E], isWin: false },
  {
    of: 'a lost attack',
    more: { atkWin: false, leaderId: [3n] },
    viewer: 1n,
    shown: [C, D],
    against: D,
    rows: [C, A, B, D, E],
    isWin: false,
  },
  { of: 'a fight of others', more: {}, viewer: 9n, shown: [A, D], against: A, rows: [A, B, C, D, E], isWin: false },
])('shows $of with the eyes of player $viewer', ({ against, isWin, more, rows, shown, viewer }) => {
  const view = viewBattle(report(more), viewer);
  expect([view.attacker, view.defender]).toEqual(shown);
  expect(view.players).toEqual(rows);
  // His own leader is nobody whom he has fought
  expect([view.isWin, view.opponent]).toEqual([isWin, against]);
});

// Both viewers get the same report. Player 1 attacks, so the defence is hidden and his rival is E;
// player 4 defends, sees all and has B. The strongest of one's own side is passed over.
it('hides the defence only from attackers who came to nothing, and knows the strongest on the other side', () => {
  const hidden = { battleType: 1, displayDefence: false, strongestId: [2n, 5n] };
  const views = [1n, 4n].map((viewer) => viewBattle(report(hidden), viewer));
  expect(views.map(({ isDefenceHidden, rival }) => [isDefenceHidden, rival])).toEqual([
    [true, E],
    [false, B],
  ]);
  expect(viewBattle(report({ ...hidden, displayDefence: true }), 1n).isDefenceHidden).toBe(false);
});

// Of 100 soldiers 30 are damaged and 20 lost, which leaves a row of 50 without a state. All 5 of
// the other kind are lost, so no row of zero follows. The total counts those brought: 100 + 5.
it('counts what became of soldiers', async () => {
  await enterGame();
  const [soldierRefId, other] = [200_003, 201_002];
  const refId = Game.RefMgr.RefGoods.getRefIdBySoldierId(soldierRefId);
  const { total, troops } = troopsOf(
    player(1n, true, {
      tlCmdMailBattlePlayerFormation: [
        { soldierRefId, number: 100 },
        { soldierRefId: other, number: 5 },
      ],
      tlCmdMailBattlePlayerFixingSoldier: [{ soldierRefId, number: 30 }],
      tlCmdMailBattlePlayerDieSoldier: [
        { soldierRefId, number: 20 },
        { soldierRefId: other, number: 5 },
      ],
    }),
  );
  expect(total).toBe(105);
  expect(troops).toEqual([
    { refId, number: 30, state: 1 },
    { refId, number: 20, state: 2 },
    { refId, number: 50 },
    { refId: Game.RefMgr.RefGoods.getRefIdBySoldierId(other), number: 5, state: 2 },
  ]);
});

it('compares nobody with those who are far stronger', async () => {
  await enterGame();
  const strong = (fightPower: string) => player(1n, true, { fightPower });
  const compare = (own: string, other: string): boolean => isComparable(strong(own), strong(other));
  // 50 / 10 = 5 reaches the limit from the settings, 50 / 11 stays below it. '0' is a known power
  // and refused before any division, while an empty one is unknown and lets the comparison pass.
  expect([compare('10', '50'), compare('11', '50'), compare('0', '5'), compare('', '5')]).toEqual([false, true, false, true]);
  expect(isComparable(strong('10'), undefined)).toBe(true);
});
