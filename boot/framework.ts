import { fittedSize, fontsReady, loader, reportFault, stage } from '../src/engine';
import { UIPackageProxy } from '../src/framework/packages/UIPackageProxy';
import { FW } from '../src/framework/FW';
import { TaskQueue } from '../src/framework/task/TaskQueue';
import { SceneTown } from './framework/SceneTown';
import { startFramework } from './framework/start';
import { UIMenu } from './framework/UIMenu';

/** The longest and the widest screen that views are made for. */
const LONGEST = 1386;
const WIDEST = 852;
/** UI package of the example, which the client itself leaves aside like all for developers. */
const PACKAGE = '__test_fn_framework';
const INDEX = 'res/ui/uifileinfo.json';

const ENGLISH = 'res/texts/en-US.json';

/** A scene, a part of the HUD and a few panels: how screens are written on the framework. */
async function main(): Promise<void> {
  const { width, height } = fittedSize({ width: innerWidth, height: innerHeight });
  await Promise.all([stage.start({ width: Math.min(width, WIDEST), height: Math.min(height, LONGEST) }), fontsReady()]);
  // The boot scripts of an edition bring its texts; here the page's address chooses, as "?language=en"
  if (new URLSearchParams(location.search).get('language') === 'en') {
    await loader.load(ENGLISH);
    FW.tmLanguageTranslate = loader.get(ENGLISH) ?? {};
  }
  await startFramework(new TaskQueue());
  await loader.load(INDEX);
  const images = loader.get<Record<string, string[]>>(INDEX)![PACKAGE]!;
  FW.PackageMgr.getUIPackageProxyMap().set(PACKAGE, new UIPackageProxy().init(PACKAGE, images));
  await FW.GameSceneMgr.loadGameScene(SceneTown);
  await FW.GameUIMgr.getOrAddGameUI(UIMenu);
  document.body.dataset.ready = 'yes';
}

main().catch(reportFault);
