// Nothing here runs: the type check fails when one of these slips passes.
import { expectTypeOf } from 'vitest';
import type { PackageMgr } from '../../src/framework/packages/PackageMgr';
import type { ResLoadUtil } from '../../src/framework/utils/ResLoadUtil';
import type { Component, ViewAt } from '../../src/uikit';

const BOX = 'ui://common/组件_通用提示弹窗';

export async function slips(manager: PackageMgr, loads: ResLoadUtil, address: string): Promise<void> {
  expectTypeOf(await manager.getOrCreateCom(BOX)).toEqualTypeOf<ViewAt<typeof BOX> | undefined>();
  // An address of a table
  expectTypeOf(manager.getOrCreateCom2(address)).toEqualTypeOf<Component | undefined>();
  // @ts-expect-error a child
  manager.createCom2(BOX)?.tm('按钮_确认');

  loads.addLoadUI(BOX, manager, (url, level) => expectTypeOf([url, level]).toEqualTypeOf<(string | number)[]>(), 7);
  // @ts-expect-error what the callback is given
  loads.addLoadUI(BOX, manager, (_url: string, _level: number) => {}, 'seven');
}
