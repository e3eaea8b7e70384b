/*
 * Prepares the game's caches and makes messages to feed them. The protocol has to be there before
 * buildings can encode anything, and readyCaches is what loads it. Its callers share one instance
 * of the caches.
 */
import { BaseImpl } from '../../src/framework/base/BaseImpl';
import { boot } from '../../src/framework/boot';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';

const PROTOCOL = 'subproto/protoCompiled.js';
const UPDATE = 1;

/** The caches, ready for messages. */
export async function readyCaches(): Promise<GameCacheMgr> {
  BaseImpl.showLog = false;
  // A second call finds the protocol there and doesn't load the script again.
  if (!boot.protobufRoot) {
    const script = document.createElement('script');
    script.src = PROTOCOL;
    await new Promise((loaded) => {
      script.addEventListener('load', loaded);
      document.head.append(script);
    });
  }
  ProtoCoder.init();
  await GameCacheMgr.instance.loadProtoCache();
  GameCacheMgr.instance.init();
  return GameCacheMgr.instance;
}

/** A message that brings buildings of these ids. */
export function buildings(ids: readonly number[], level: number): Uint8Array<ArrayBuffer> {
  // Id 85 gets refId 135 and lies at x 5, y 2. Different ids never share a place.
  const tlData = ids.map((id) =>
    ProtoCoder.encodeDataByName('CmdBaseBuilding', {
      id: BigInt(id),
      refId: 100 + (id % 50),
      level,
      cmdBaseBuildingLocation: { x: id % 40, y: Math.floor(id / 40) },
      status: 1,
    }),
  );
  const cacheEnum = new Map(ProtoCoder.members('CacheEnum')).get('CmdBaseBuildingEnum');
  const cmdCacheOperaterList = { cacheEnum, tlCmdCacheOperater: [{ enumCacheOperaterType: UPDATE, tlData }] };
  return ProtoCoder.encodeDataByName('CmdBaseBuildingCacheAppMsg', { cmdCacheOperaterList });
}
