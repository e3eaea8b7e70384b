import { isTrue } from '../../framework/sdk/channelDocument';

export enum ServerState {
  crowded,
  free,
  full,
  closed,
}

/** A game server as the operator publishes it. */
export interface ServerInfo {
  readonly id: number;
  readonly name: string;
  readonly address: string;
  readonly port: number | string;
  readonly state: ServerState;
  /** 1 recommended, 2 new, 3 both. */
  readonly commend: number;
  /** The highest come first. */
  readonly priority: number;
  /** Why it is closed; empty for the usual words. */
  readonly warning: string;
  /** The server that it was merged into; 0 or less for none. */
  readonly pid?: number | null;
  /** JSON text with the optional fields `host2` and `port2`: a direct way by IP address. */
  readonly extra?: string | null;
}

/** The same from operators who keep all settings in one record. */
export interface MergedServerInfo extends Pick<ServerInfo, 'id' | 'name' | 'port' | 'state'> {
  readonly hosts?: { readonly host_default?: string };
  readonly label: number;
  readonly tips?: string;
  readonly parentId?: number | null;
  readonly sort: number;
}

export interface ServerDocument {
  readonly serverList: readonly object[];
  /** No server counts as closed. */
  readonly ignoreServerState?: unknown;
}

/** What came may as well be a page of some proxy. */
export const isServerDocument = (answer: unknown): answer is ServerDocument =>
  Array.isArray((answer as Partial<ServerDocument> | null | undefined)?.serverList);

/** Numbers may be written as texts. */
type Written<T> = { readonly [K in keyof T]: T[K] | string };

export function readServers({ serverList, ignoreServerState }: ServerDocument, isMerged: boolean): ServerInfo[] {
  const records = (serverList as ServerInfo[]).filter((each) => each?.id);
  const servers: readonly Written<ServerInfo>[] = isMerged ? fromMerged(records as unknown as MergedServerInfo[]) : records;
  return servers.map((server) => ({
    ...server,
    id: Number(server.id),
    state: isTrue(ignoreServerState) ? ServerState.free : Number(server.state),
    commend: Number(server.commend),
    priority: Number(server.priority) || 0,
    pid: Number(server.pid) || 0,
  }));
}

export const fromMerged = (servers: readonly MergedServerInfo[]): ServerInfo[] =>
  servers.map(({ hosts, label, id, name, port, state, tips, parentId, sort }) => ({
    address: hosts?.host_default ?? '',
    commend: label,
    id,
    name,
    port,
    state,
    warning: tips ?? '',
    pid: parentId,
    priority: sort,
  }));

/** Those that players see: servers that were merged show as one, under the smallest of their ids. */
export function shownServers(servers: readonly ServerInfo[]): ServerInfo[] {
  const parents = new Map<number, number>();
  const firsts = new Map<number, number>();
  for (const { id, pid } of servers) {
    if (!pid || pid < 0) continue;
    parents.set(id, pid);
    firsts.set(pid, Math.min(id, firsts.get(pid) ?? id));
  }
  const isFirst = (id: number): boolean => {
    const parent = parents.get(id);
    return parent === undefined || firsts.get(parent) === id;
  };
  return servers.filter(({ id }) => !firsts.has(id) && isFirst(id) && isFirst(parents.get(id) ?? id));
}
