import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Manners } from '../../localserver/hosts/Manners';
import { Phone } from '../../localserver/hosts/miniGame';
import type { MiniGameStandIn } from '../../localserver/hosts/miniGame';
import { qqHost } from '../../localserver/hosts/qq';
import { sleep, startGame } from '../../tests/kit/game';
import { expectReport } from '../../tests/kit';
import type { Caption } from '../engine';
import { host, loader, platform, stage, storage } from '../engine';
import { boot } from '../framework/boot';
import { neighbours } from '../framework/neighbours';
import { Game } from './Game';
import { AppSdkConfig } from './sdk/AppSdkConfig';
import { StartUp } from './StartUp';

const DOWNLOAD = 'usr://downloads/old';

let phone: Phone;
let seen: string[];
let app: MiniGameStandIn;

beforeEach(async () => {
  await startGame();
  seen = [];
  phone = new Phone((words) => seen.push(words));
  phone.files.set(DOWNLOAD, new ArrayBuffer(1));
  app = qqHost(phone, new Manners());
  boot.qq = app.api;
  platform.qqGame = true;
  const { basePath } = loader;
  const { fetch } = host;
  loader.basePath = 'https://files.test/2/';
  onTestFinished(() => {
    platform.qqGame = false;
    loader.basePath = basePath;
    host.fetch = fetch;
    neighbours.fileCache = undefined;
    delete boot.qq;
  });
});

it('drops the files of a former version, closes, and so starts without them', async () => {
  const login = vi.spyOn(Game.CtrlMgr.CtrlLogin, 'loadSceneLogin');
  storage.set('fnLastBasePath', 'https://files.test/1/');
  await new StartUp().start();
  expect([seen, phone.files.has(DOWNLOAD), login.mock.calls.length]).toEqual([['exit'], false, 0]);
  expect(storage.get('fnLastBasePath')).toBe(loader.basePath);
});

it('hears once of the show that came before the client', async () => {
  storage.set('fnLastBasePath', 'https://files.test/1/');
  const show = vi.spyOn(Game.AppSdk.sdk, 'show');
  boot.firstOnShowRes = { scene: 7 };
  await new StartUp().start();
  expect(show.mock.calls).toEqual([[{ scene: 7 }]]);
  expect('firstOnShowRes' in boot).toBe(false);
  app.happen('onHide');
  expect(Game.isShow).toBe(false);
  sleep(60_000);
  app.happen('onShow', { scene: 8 });
  expect([Game.isShow, show.mock.lastCall]).toEqual([true, [{ scene: 8 }]]);
});

it('ends before the login, and says why, when the edition was made for another host', async () => {
  boot.__sdkType = 'Dravo_qorv';
  onTestFinished(() => {
    delete boot.__sdkType;
  });
  AppSdkConfig.instance.resetSdkType();
  const layers = vi.spyOn(stage, 'addLayer');
  const login = vi.spyOn(Game.CtrlMgr.CtrlLogin, 'loadSceneLogin');
  await new StartUp().start();
  const captions = layers.mock.calls.map(([layer]) => layer as Caption);
  expect(captions.map(({ text }) => text)).toEqual([expect.stringContaining('Dravo_qorv')]);
  for (const caption of captions) caption.destroy();
  expect(login).not.toHaveBeenCalled();
  expectReport('no adapter for this host');
});
