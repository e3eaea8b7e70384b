/*
 * Checks how UpdateUtil finds the list of published file names, and how the loader then turns a
 * plain name into a published one. A false network answers from files and notes each address in
 * asked, so a test decides which lists exist and sees which were wanted. The loader and the tables
 * of FW are shared, so they are put back after each test.
 */
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { faults, host, loader } from '../../engine';
import { logSink } from '../../framework/base/log';
import { FW } from '../../framework/FW';
import { SdkConfig } from '../../framework/sdk/SdkConfig';
import { EventCenter, EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { UpdateUtil } from './UpdateUtil';

let asked: string[];
let files: Record<string, object>;

beforeEach(() => {
  const { fetch } = host;
  const { basePath, resolve } = loader;
  const { isHDRes, tmVersionFile, tmVersionFileInfo } = FW;
  asked = [];
  files = {};
  // Looks into files at each request, so a list that a test adds later is found by the next try.
  host.fetch = async (address) => {
    asked.push(address);
    return files[address] ? new Response(JSON.stringify(files[address])) : new Response('', { status: 404 });
  };
  loader.basePath = 'https://files/';
  vi.spyOn(logSink, 'write').mockReturnValue();
  vi.spyOn(faults, 'complain').mockReturnValue();
  FW.SdkConfig = new SdkConfig();
  onTestFinished(() => {
    // The cases use the same names again, and a list that the loader still held wouldn't be asked
    // for.
    for (const name of ['boot_1.json', 'build.json', 'update.json']) loader.drop(name);
    host.fetch = fetch;
    Object.assign(loader, { basePath, resolve });
    Object.assign(FW, { isHDRes, tmVersionFile, tmVersionFileInfo });
    vi.restoreAllMocks();
  });
});

// The update's list goes before the one that the boot table names, and that before the build's. An
// update that names no list is passed over, and with no name at all nothing is fetched.
it.each([
  { boot: undefined, build: '', update: undefined, list: undefined },
  { boot: undefined, build: 'build.json', update: '', list: 'build.json' },
  { boot: 'boot_1.json', build: 'build.json', update: undefined, list: 'boot_1.json' },
  { boot: 'boot_1.json', build: 'build.json', update: 'update.json', list: 'update.json' },
])('takes $list of "$boot", "$build" and "$update"', async ({ boot, build, update, list }) => {
  FW.tmVersionFileInfo = boot ? { 'versionFileList.json': boot } : {};
  FW.SdkConfig.setVersionFileListName(build);
  FW.SdkConfig.versionUpdateInfo = { versionFileListName: update };
  files[`https://files/${list}`] = { 'a.png': 'a_1.png' };
  await new UpdateUtil().initVersionFileList();
  expect(asked).toEqual(list ? [`https://files/${list}`] : []);
  expect(FW.getPathFromVersionFile('a.png')).toBe(list && 'a_1.png');
  // Tells the name from the update or the build, even where the boot table's list was the one
  // loaded: in the third case boot_1.json is fetched, but this is build.json.
  expect(FW.SdkConfig.getVersionFileListName()).toBe(update || build);
});

it('tells the player of each failure and asks again', async () => {
  Game.EventCenter = new EventCenter();
  const tips: string[] = [];
  Game.addListener(EventCenterEventType.showTips, tips, (tip) => tips.push(tip));
  FW.SdkConfig.setVersionFileListName('build.json');
  // Can't be awaited here, since it completes only once a list has been loaded.
  const init = new UpdateUtil().initVersionFileList();
  await vi.waitFor(() => expect(tips).toEqual(['fail, versionFile null']));
  files['https://files/build.json'] = { 'b.png': 'b_1.png' };
  await advance(600);
  // The second try comes more than 600 and at most 700 milliseconds after the failure, so the
  // player isn't flooded with tips.
  expect(asked).toHaveLength(1);
  await advance(100);
  await init;
  expect([asked.length, tips.length, FW.getFilePathFormat('b.png')]).toEqual([2, 1, 'b_1.png']);
});

// For high definition, __zqhd goes before the dot, even one in a folder's name, or at the end
// where there is no dot, and isn't added twice. Where no table has such a name, the plain one is
// looked up, as for both.png, and a name in no table stays as it is. The boot table wins over the
// list: both_boot.png, not both_list.png.
it.each([
  { sharp: false, name: 'img/bg.jpg', published: 'img/bg_1.jpg' },
  { sharp: true, name: 'img/bg.jpg', published: 'img/bg__zqhd_2.jpg' },
  { sharp: true, name: 'img/bg__zqhd.jpg', published: 'img/bg__zqhd_2.jpg' },
  { sharp: true, name: 'both.png', published: 'both_boot.png' },
  { sharp: true, name: 'loading', published: 'loading__zqhd_3' },
  { sharp: true, name: 'res.old/logo', published: 'res__zqhd_4.old/logo' },
  { sharp: true, name: 'other.png', published: 'other.png' },
])('loads $published for $name (high definition: $sharp)', ({ sharp, name, published }) => {
  FW.isHDRes = sharp;
  FW.tmVersionFileInfo = { 'both.png': 'both_boot.png', loading__zqhd: 'loading__zqhd_3' };
  FW.tmVersionFile = {
    'img/bg.jpg': 'img/bg_1.jpg',
    'img/bg__zqhd.jpg': 'img/bg__zqhd_2.jpg',
    'both.png': 'both_list.png',
    'res__zqhd.old/logo': 'res__zqhd_4.old/logo',
  };
  // Marks what reaches the loader's own resolve, which must be given the published name.
  loader.resolve = (address) => `at ${address}`;
  const util = new UpdateUtil();
  util.resetLoadFileFunc();
  // A second call must not change what a name leads to.
  util.resetLoadFileFunc();
  expect(loader.resolve(name)).toBe(`at ${published}`);
});
