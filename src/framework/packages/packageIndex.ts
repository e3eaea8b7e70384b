import { FW } from '../FW';
import { readOnce } from '../utils/readOnce';
import { MAIN_FOLDER, UIPackageProxy } from './UIPackageProxy';

export const LOADING_FOLDER = 'loading/ui/';

/** Names of atlas images by package. */
type AtlasIndex = Readonly<Record<string, readonly string[]>>;
/** Names of packages by id. */
export type PackageIds = Readonly<Record<string, { readonly n: string }>>;

/** The packages of the loading screens. */
export async function readLoadingIndex(): Promise<UIPackageProxy[]> {
  return packagesOf(await readOnce<AtlasIndex>(`${LOADING_FOLDER}uifileinfoloading.json`, 'json'), LOADING_FOLDER);
}

/** All other packages. Test channels have a manifest, which can change without a new version. */
export async function readMainIndex(): Promise<UIPackageProxy[]> {
  const named = FW.SdkConfig.getUIfileinfoPath();
  if (!named && FW.SdkConfig.isTestQuDao()) return packagesIn(await readOnce<string>(`${MAIN_FOLDER}manifest`, 'text'));
  return packagesOf(await readOnce<AtlasIndex>(MAIN_FOLDER + (named || 'uifileinfo.json'), 'json'), MAIN_FOLDER);
}

export const readIds = (): Promise<PackageIds | undefined> => readOnce(`${MAIN_FOLDER}uipkginfo.json`, 'json');

/** First and last byte of each package's description in the block of all. */
export const readRanges = (): Promise<Record<string, [first: number, last: number]> | undefined> =>
  readOnce(`${MAIN_FOLDER}uidescone_idx.json`, 'json', triesForBlock());

export const readBlock = (): Promise<Uint8Array | undefined> =>
  readOnce(`${MAIN_FOLDER}uidescone.json`, 'bytes', triesForBlock());

/** Test channels may lack the block; their packages come with a description each. */
const triesForBlock = (): number => (FW.SdkConfig.isTestQuDao() ? 1 : 0);

const packagesOf = (index: AtlasIndex = {}, folder: string): UIPackageProxy[] =>
  Object.entries(index)
    .map(([name, images]) => new UIPackageProxy().init(name, images, folder))
    .filter(isForPlayers);

const packagesIn = (manifest = ''): UIPackageProxy[] =>
  manifest
    .split('\n')
    .map((line) => new UIPackageProxy().initByData(line.replace('\r', '')))
    .filter(isForPlayers);

const isForPlayers = ({ packageName }: UIPackageProxy): boolean => !!packageName && !packageName.includes('__test_fn');
