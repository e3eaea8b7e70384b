import { FW } from '../../src/framework/FW';
import { neighbours } from '../../src/framework/neighbours';
import type { BigNumberRow } from '../../src/framework/neighbours';
import { RefCache } from '../../src/framework/ref/RefCache';
import { RefJson } from '../../src/framework/ref/RefJson';
import { RefLoader } from '../../src/framework/ref/RefLoader';
import '../../src/framework/singletons';
import type { TaskQueue } from '../../src/framework/task/TaskQueue';

/** Packages whose pictures and pieces others place in their views. All others are loaded when somebody first asks for a view of theirs. */
const SHARED = ['async', 'common', 'uncompressed'];

/** Units of large amounts, such as 1.5K. */
const units = new RefCache('bigNum', ['minNum'], RefJson<BigNumberRow>);

/** Builds the framework, reads the tables and gets to know the UI packages. */
export async function startFramework(queue: TaskQueue): Promise<void> {
  FW.instance = new FW(queue);
  await RefLoader.init();
  neighbours.bigNumbers = () => units.getTlRef();
  await FW.PackageMgr.initAheadData();
  // It brings the look of all others
  await FW.PackageMgr.addUIPackage('commonAhead');
  await FW.PackageMgr.init();
  await Promise.all(SHARED.map((name) => FW.PackageMgr.addUIPackage(name)));
}
