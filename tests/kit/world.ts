import { ProtoCoder } from '../../src/framework/net/ProtoCoder';
import type { CmdWorldPoint } from '../../src/netProto/messages';

/** Columns of the sample world. */
const COLUMNS = 320;

/** Something on the map as a server tells of it, with what it adds for things of its kind. */
export function worldPoint(
  worldType: number,
  minX: number,
  minY: number,
  more: Partial<CmdWorldPoint> = {},
  extension?: Extension,
): CmdWorldPoint {
  const gridId = minY * COLUMNS + minX;
  const cmdGameExtend = extension && { clazzName: extension[0], message: ProtoCoder.encodeDataByName(...extension) };
  const rest = { level: 1, name: '', range: 1, fromServerId: 0, cmdGameExtend: cmdGameExtend ?? null };
  return { gridId, id: BigInt(gridId), minX, minY, worldType, ...rest, ...more };
}

type Extension = [clazzName: string, message: object];
