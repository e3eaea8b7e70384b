import { loader } from '../../src/engine';
import { FW } from '../../src/framework/FW';
import { UIPackageProxy } from '../../src/framework/packages/UIPackageProxy';

/** Views of an example for developers, which the client leaves aside. */
export async function knowExamples(name = '__test_fn_framework'): Promise<void> {
  const index = 'res/ui/uifileinfo.json';
  await loader.load(index);
  const images = loader.get<Record<string, string[]>>(index)![name]!;
  FW.PackageMgr.getUIPackageProxyMap().set(name, new UIPackageProxy().init(name, images));
}
