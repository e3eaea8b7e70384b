import { onTestFinished } from 'vitest';
import type { RefCache } from '../../src/framework/ref/RefCache';
import { FW } from '../../src/framework/FW';
import { RefLoader } from '../../src/framework/ref/RefLoader';
import type { RefListCache } from '../../src/framework/ref/RefListCache';
import { Game } from '../../src/script/Game';
import type { ModelMgr } from '../../src/script/model/ModelMgr';
import { RefMgr } from '../../src/script/ref/RefMgr';

type RowOf<T> = T extends RefCache<infer Row> | RefListCache<infer Row> ? Row['data'] : never;

/** Rows by the names under which the game reads their tables. A row has what matters to the test. */
export type TestTables = {
  readonly [N in keyof RefMgr as RowOf<RefMgr[N]> extends never ? never : N]?: readonly Partial<RowOf<RefMgr[N]>>[];
};

/** Has the game read these tables, and no others, until the test ends. A city that is shown stands still: it lacks its own. */
export function useTables(tables: TestTables): void {
  FW.GameSceneMgr?.getRunningGameScene()?.stopFrameLoop();
  const { RefMgr: former } = Game;
  const { refJson } = RefLoader;
  onTestFinished(() => {
    Game.RefMgr = former;
    RefLoader.refJson = refJson;
  });
  Game.RefMgr = new RefMgr();
  Game.RefMgr.isRefOK = true;
  const named = Object.entries(tables) as [keyof TestTables, readonly object[]][];
  RefLoader.refJson = Object.fromEntries(named.map(([accessor, rows]) => [Game.RefMgr[accessor].name, packed(rows)]));
}

/** Has the game ask these models, and no others, until the test ends. They answer what matters to the test. */
export function useModels(models: { readonly [N in keyof ModelMgr]?: object }): void {
  const { ModelMgr: former } = Game;
  onTestFinished(() => void (Game.ModelMgr = former));
  Game.ModelMgr = models as unknown as ModelMgr;
}

/** Other than in the tables of the game, each row may have columns of its own. */
function packed(rows: readonly object[]): unknown[] {
  const columns = [...new Set(rows.flatMap((row) => Object.keys(row)))];
  return [
    columns.length,
    ...columns,
    ...rows.flatMap((row) => columns.map((column) => (row as Record<string, unknown>)[column])),
  ];
}
