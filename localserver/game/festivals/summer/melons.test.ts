/*
 * Checks in an entered game that harvestFrom yields goods and clears the field for ripe melons,
 * but not for vines.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../../tests/kit/game';
import { worldOf } from '../../world/World';
import { harvestFrom, melonsOf, RIPE, sow, VINE } from './melons';

it('has thieves come home with ripe melons only', async () => {
  const { player, server } = await enterGame('veteran');
  const [world, role] = [worldOf(server), player.role!];
  // The player may have fields already, so the later counts are relative to this one.
  const before = melonsOf(world, role).length;
  const [vine, ripe] = [sow(world, role, VINE)!, sow(world, role, RIPE)!];
  expect([harvestFrom(world, vine).length, melonsOf(world, role).length]).toEqual([0, before + 2]);
  expect([harvestFrom(world, ripe).length, melonsOf(world, role).length]).toEqual([3, before + 1]);
});
