import { readFileSync } from 'node:fs';
import { runInThisContext } from 'node:vm';
import { onTestFinished } from 'vitest';
import { boot } from '../../src/framework/boot';
import { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import { ProtoCoder } from '../../src/framework/net/ProtoCoder';

/** Runs the built client's definitions of both protocols, once for all tests. */
export function loadProtocols(): void {
  if (boot.protobufRoot && boot.gcprotobufRoot) return;
  for (const name of ['protoCompiled', 'gcprotoCompiled'])
    runInThisContext(readFileSync(`build/site/subproto/${name}.js`, 'utf8'));
}

/** The protocol of the game server, with caches that last as long as the test. */
export async function freshCaches(): Promise<GameCacheMgr> {
  loadProtocols();
  ProtoCoder.init();
  const caches = GameCacheMgr.instance;
  onTestFinished(() => caches.destroy());
  await caches.loadProtoCache();
  caches.init();
  return caches;
}
