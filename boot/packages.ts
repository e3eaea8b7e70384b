import { loader } from '../src/engine';
import { addPackage, packageNamed } from '../src/uikit';

interface Listed {
  name: string;
  /** Folder + name. */
  key: string;
  images: string[];
}

/** Where packages lie, with the list of their atlas images. */
const INDEXES = [
  ['loading/ui/', 'uifileinfoloading.json'],
  ['res/ui/', 'uifileinfo.json'],
] as const;
/** Names of packages by their ids. */
const IDS = 'res/ui/uipkginfo.json';
/** They bring the look and the pictures that others share. */
const FIRST = ['commonAhead', 'async'];

/** All packages of the built client. */
export async function listPackages(): Promise<Listed[]> {
  await Promise.all([IDS, ...INDEXES.map((index) => index.join(''))].map((file) => loader.load(file)));
  return INDEXES.flatMap(([folder, index]) =>
    Object.entries(loader.get<Record<string, string[]>>(folder + index) ?? {}).map(([name, images]) => ({
      name,
      key: folder + name,
      images: images.map((image) => folder + image),
    })),
  );
}

/** Adds all packages at once, for pages that show views without the game. */
export async function addAllPackages(): Promise<void> {
  const packages = await listPackages();
  await Promise.all(packages.map(load));
  for (const { key } of packages) addPackage(key);
}

/** Adds the package of an address, and those from which its views take something. */
export async function addPackagesOf(address: string): Promise<void> {
  const packages = await listPackages();
  const names = new Set([...FIRST, packageOf(address)]);
  for (const name of names) {
    const listed = packages.find((each) => each.name === name);
    if (!listed) continue;
    await load(listed);
    if (!packageNamed(name)) addPackage(listed.key);
    const description = loader.get<string>(`${listed.key}.txt`) ?? '';
    for (const [, other] of description.matchAll(/"(ui:\/\/[^"]+)"/g)) names.add(packageOf(other!));
  }
}

/** Takes up what was built since: what is made from now on is as the packages say by now. */
export async function renewPackages(): Promise<void> {
  for (const { key } of await listPackages()) loader.drop(`${key}.txt`);
  for (const file of [IDS, ...INDEXES.map((index) => index.join(''))]) loader.drop(file);
  const added = (await listPackages()).filter(({ name }) => packageNamed(name));
  await Promise.all(added.map(load));
  for (const { key } of added) addPackage(key);
}

async function load({ key, images }: Listed): Promise<void> {
  await Promise.all([`${key}.txt`, ...images].map((file) => loader.load(file)));
}

/** The address is "ui://package/item", or "ui://" + package id + item id. */
function packageOf(address: string): string {
  const [, name] = /^ui:?\/\/([^/]+)\//.exec(address) ?? [];
  return name ?? loader.get<Record<string, { n: string }>>(IDS)?.[address.slice(5, 13)]?.n ?? '';
}
