import { beforeEach, expect, it, vi } from 'vitest';
import { enterGame, sleep } from '../../../../tests/kit/game';
import { GoodsType, typeOf } from '../../../../src/script/ref/goodsTypes';
import { Game } from '../../../../src/script/Game';
import type { AppNetwork } from '../../../../src/script/net/AppNetwork';
import type { Session } from '../../Session';
import { GOLDEN_TICKET, LEGENDARY_WILD_FRAGMENT, TAVERN_TICKET } from '../../goods';

/** Between two free common draws. */
const PAUSE = 600_000;

let player: Session;
let send: AppNetwork['send'];
beforeEach(async () => {
  ({ player } = await enterGame());
  player.put('CmdPlayer', { level: 20, diamond: 100_000 });
  send = Game.AppNetwork.send.bind(Game.AppNetwork);
});

const count = (refId: number): number => player.store.get('CmdItem', String(refId))?.number ?? 0;
const diamonds = (): number => player.store.get('CmdPlayer')!.diamond;
const draw = async (id: number) => (await send('CmdDrawcardActionReqMsg', { id }))?.cmdGoodsList?.tlCmdGoods;

it('takes nothing for a free draw, else tickets, and diamonds for those that are missing', async () => {
  player.put('CmdItem', { refId: TAVERN_TICKET, number: 4 }, TAVERN_TICKET);
  const left = async (id: number): Promise<number[]> => {
    await draw(id);
    return [count(TAVERN_TICKET), 100_000 - diamonds()];
  };
  const seen = [await left(1), await left(1), await left(2), await left(1)];
  sleep(PAUSE);
  seen.push(await left(1));
  expect(seen).toEqual([
    [4, 0],
    [3, 0],
    [0, 140],
    [0, 160],
    [0, 160],
  ]);
  player.put('CmdPlayer', { diamond: 19 });
  expect([await draw(1), diamonds()]).toEqual([undefined, 19]);
});

it('begins with a hero, and finds something in each pool whatever chance decides', async () => {
  for (const id of [1, 3]) expect((await draw(id))!.map(({ refId }) => typeOf(refId))).toEqual([GoodsType.hero]);
  const chance = vi.spyOn(Math, 'random');
  const found = new Set<GoodsType>();
  for (const id of [1, 3, 5, 7, 9, 11])
    for (let i = 0; i < 16; i++) {
      chance.mockReturnValue(i / 16);
      for (const { refId } of (await draw(id))!) found.add(typeOf(refId));
    }
  expect([...found].toSorted((a, b) => a - b)).toEqual([
    GoodsType.item,
    GoodsType.hero,
    GoodsType.heroFragment,
    GoodsType.skillBook,
    GoodsType.skillBookFragment,
  ]);
});

it('exchanges a hundred points of high draws for a gift, and stops at the limit of the day', async () => {
  player.put('CmdItem', { refId: GOLDEN_TICKET, number: 110 }, GOLDEN_TICKET);
  const claim = async () => !!(await send('CmdDrawcardHighRewardReqMsg', {}));
  for (let i = 0; i < 9; i++) await draw(4);
  const claims = [await claim()];
  await draw(4);
  claims.push(await claim(), await claim());
  expect([claims, count(LEGENDARY_WILD_FRAGMENT)]).toEqual([[false, true, false], 50]);
  const elite = [];
  for (let i = 0; i < 6; i++) elite.push(!!(await draw(6)));
  expect(elite).toEqual([true, true, true, true, true, false]);
});
