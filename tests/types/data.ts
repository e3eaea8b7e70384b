// Nothing here runs: the type check fails when one of these slips passes.
import { expectTypeOf } from 'vitest';
import { EventType } from '../../src/framework/cache/GameCache';
import type { GameCacheMgr } from '../../src/framework/cache/GameCacheMgr';
import type { NetSocket } from '../../src/framework/net/NetSocket';
import { CacheSubEnum } from '../../src/netProto/CmdInterface';
import type { CmdHero, CmdItem, CmdSoldier, CmdSoldierCacheAppMsg, CmdTech } from '../../src/netProto/messages';
import type { AppGameCacheMgr } from '../../src/script/AppGameCacheMgr';
import type { AppNetwork } from '../../src/script/net/AppNetwork';
import type { ViewAt } from '../../src/uikit';

export function caches(manager: GameCacheMgr, answer: CmdSoldierCacheAppMsg | null): void {
  const item = manager.get('CmdItem', 7)!;
  expectTypeOf(manager.getValues('CmdItem')).toEqualTypeOf<CmdItem[] | null>();
  expectTypeOf(manager.parseCacheData(answer)).toEqualTypeOf<CmdSoldier[]>();
  // @ts-expect-error only the server changes a row
  item.number = 8;
  // @ts-expect-error and what lies in it
  manager.get('CmdTask')!.tlCmdTaskCondition.length = 0;
  // @ts-expect-error a cache
  manager.get('CmdItems', 7);
  // @ts-expect-error the same
  manager.getCache('CmdItems');

  const { eventProxy } = manager.getCache('CmdItem');
  eventProxy.addFunctionListener(EventType.onAdd, (row: CmdItem) => row.refId);
  // @ts-expect-error rows of another cache
  eventProxy.addFunctionListener(EventType.onAdd, (row: CmdHero) => row.refId);
}

export async function subscriptions(manager: AppGameCacheMgr): Promise<void> {
  const technologies = await manager.getSubCache(CacheSubEnum.Sub_CmdTechEnum);
  expectTypeOf(technologies.getValues()).toEqualTypeOf<CmdTech[]>();
}

export async function requests(net: AppNetwork, { msgEventProxy }: typeof NetSocket): Promise<void> {
  await net.send('CmdPlayerEnterReqMsg');
  await net.send('CmdPlayerInfoChangeReqMsg', { type: 1, changeName: 'Mira' });
  // @ts-expect-error a field that the server requires
  await net.send('CmdPlayerInfoChangeReqMsg', { changeName: 'Mira' });
  // @ts-expect-error all of them
  await net.send('CmdPlayerInfoChangeReqMsg');
  // @ts-expect-error a field that nobody knows
  await net.sendNow('CmdPlayerInfoChangeReqMsg', { type: 1, name: 'Mira' });
  // @ts-expect-error the same at the account server
  await net.sendHttp('CmdUserPlayerInfoReqMsg', {});

  msgEventProxy.dispatchEvent('CmdPayResultBroMsg', { tlCmdPayResult: [] });
  // @ts-expect-error another message
  msgEventProxy.dispatchEvent('CmdPayResultBroMsg', { serverTime: 0 });
}

export function views(examples: ViewAt<'ui://__test_fn_examples/texts'>, log: ViewAt<'ui://__test_fn_examples/longList'>): void {
  const words = examples.tm('variables');
  words.setVar('done', 3).fill({ done: 3, all: 8 });
  // @ts-expect-error a variable
  words.setVar('don', 3);
  // @ts-expect-error the same
  words.fill({ done: 3, al: 8 });
  // @ts-expect-error one that stays empty
  words.fill({ done: 3 });
  // @ts-expect-error words without variables
  examples.tm('markup').fill({ done: 3 });

  const list = log.tm('list');
  const show = list.initVirtualList(log, (_, row, { name }: { name: string }) => void (row.tm('title').text = name));
  show([{ name: 'Mira' }]);
  // @ts-expect-error rows that the renderer doesn't know
  show([{ title: 'Mira' }]);
  list.initVirtualList(
    log,
    // @ts-expect-error a component that no row gets
    (_, row: ViewAt<'ui://chat/组件_聊天_消息'>, _name: string) => row,
    undefined,
    () => 'ui://__test_fn_examples/texts' as const,
  );
}
