import { SERVERS } from '../documents';
import { IDS } from '../accounts';

/** Where somebody plays, by his id. */
export function serverOf(id: bigint): { serverId: number; serverName: string } {
  const serverId = Math.floor(Number(id) / IDS);
  return { serverId, serverName: SERVERS.find((server) => server.id === serverId)?.name ?? '' };
}
