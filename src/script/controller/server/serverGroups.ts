import { FW } from '../../../framework/FW';
import type { CmdUserPlayer } from '../../../netProto/accounts';
import type { ServerInfo } from '../../model/serverList';

/** A role of the player stands for its server, too. */
export type ServerRow = CmdUserPlayer | ServerInfo;

export interface ServerGroup {
  readonly name: string;
  readonly rows: readonly ServerRow[];
}

/** The player's roles, what the operator recommends, and all servers by areas of so many priorities. Areas are never empty. */
export function groupServers(
  servers: readonly ServerInfo[],
  roles: readonly CmdUserPlayer[],
  areaSize: number,
): readonly ServerGroup[] {
  const areas = new Map<number, ServerInfo[]>();
  for (const server of servers) {
    const last = Math.ceil(server.priority / areaSize) * areaSize;
    areas.set(last, [...(areas.get(last) ?? []), server]);
  }
  return [
    { name: FW.G_W('我的服务器'), rows: servers.length ? roles : [] },
    { name: FW.G_W('推荐服务器'), rows: servers.filter(({ commend }) => commend === 1 || commend === 3) },
    ...[...areas].map(([last, rows]) => ({
      name: FW.G_W('{0}-{1}区', last - areaSize + 1, last),
      rows,
    })),
  ];
}
