import { EngineUtil } from '../../src/framework/EngineUtil';
import { FW } from '../../src/framework/FW';
import '../../src/framework/singletons';
import type { TaskQueue } from '../../src/framework/task/TaskQueue';

/** Packages whose pieces others place in their views. All others are loaded when somebody first asks for a view of theirs. */
const SHARED = ['common', 'uncompressed'];

/** Builds the framework and gets to know the UI packages. */
export async function startFramework(queue: TaskQueue): Promise<void> {
  EngineUtil.install();
  FW.instance = new FW(queue);
  await FW.FairyMgr.initAheadData();
  // It brings the look of all others
  await FW.FairyMgr.addUIPackage('commonAhead');
  await FW.FairyMgr.init();
  await Promise.all(SHARED.map((name) => FW.FairyMgr.addUIPackage(name)));
}
