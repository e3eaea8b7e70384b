import type { CmdPlayerClientInfo } from '../src/netProto/messages';
import type { GameServer } from './game/GameServer';
import { notePower } from './game/player/power';
import type { Account, Role } from './accounts';
import { now } from './protocol';
import { addRole } from './roles';

/** Gives the veteran's role what a feature needs to show all that it has. */
export type Equip = (role: Role, game: GameServer) => void;

/** A file for each feature. */
const features = import.meta.glob<Equip | undefined>(['./veteran/*.ts', '!./veteran/*.test.ts'], {
  eager: true,
  import: 'equip',
});

/** What a browser on this machine tells of itself. */
const BROWSER = {
  appType: 'web',
  bigChannel: 'local',
  smallChannel: 'desktop',
  smallChannelPack: 'desktop-01',
} as CmdPlayerClientInfo;

/** A role that has everything open and one of everything, and another one that has just begun. */
export function addVeteran(account: Account, [first, second]: readonly GameServer[]): void {
  const role = addRole(first!, account, BROWSER);
  for (const equip of Object.values(features)) equip?.(role, first!);
  notePower(role.store);
  role.lastLogin = now();
  addRole(second!, account, BROWSER, { name: 'Apprentice' });
}
