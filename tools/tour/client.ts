import type * as Framework from '../../src/framework/FW';
import { boot } from '../../src/framework/boot';
import type * as Client from '../../src/script/Game';

// What runs in the page of the running game takes the game's own modules from its loader

export const { modules, myrequire } = boot.myrequireObj!;
export const exportsOf = <T extends object>(id: string): T => modules[id]!.exports as T;
export const { FW } = exportsOf<typeof Framework>('framework/FW');
export const { Game } = exportsOf<typeof Client>('script/Game');
