import type { Component } from '../../uikit';
import type { Level } from '../Level';
import { Chest, Fire, Monster, Water } from './foes';
import { Lift } from './Lift';
import type { Piece } from './Piece';
import { Pin } from './Pin';
import { Boulder, Slab, Slope, Trap, Wall } from './rocks';
import { Role } from './Role';

/** By what the names of children hold; the first one counts. All others are only seen. */
const KINDS: readonly (readonly [key: string, kind: new (com: Component, level: Level) => Piece])[] = [
  ['body_wall_rect', Wall],
  ['body_trap_rect', Trap],
  ['body_wall_poly', Slope],
  ['body_circle', Boulder],
  ['body_rect_role', Role],
  ['body_rect_monster', Monster],
  ['body_rect_switch', Pin],
  ['body_rect_treasure_chest', Chest],
  ['body_rect_fire', Fire],
  ['body_rect_water', Water],
  ['body_rect_stone', Slab],
  ['body_rect_up_down', Lift],
];

export const kindOf = (name: string) => KINDS.find(([key]) => name.includes(key))?.[1];
