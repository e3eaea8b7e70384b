import { onTestFinished } from 'vitest';
import { host, loader } from '../../src/engine';
import type { PackageData } from '../../src/uikit';
import { indexFiles } from '../../tools/views/indexFiles';

/** A package that the network has, in the folder of the loading screens or in that of all others. */
export interface Served {
  readonly folder: 'loading/ui' | 'res/ui';
  readonly data: PackageData;
}

/**
 * Has the network answer with packages of the test, as the build writes them, until it ends. All atlas images are 8 x 8
 * pixels: a picture's file holds its size.
 */
export function servePackages(packages: readonly Served[]): { files: Map<string, string | Buffer>; asked: string[] } {
  const described = packages.map((each) => ({ ...each, text: JSON.stringify(each.data) }));
  const files = indexFiles(described);
  for (const { folder, data, text } of described) {
    files.set(`${folder}/${data.name}.txt`, text);
    for (const { file } of data.sheets ?? []) files.set(`${folder}/${file}`, '[8, 8]');
  }
  const asked: string[] = [];
  const former = { ...host };
  host.fetch = async (whole) => {
    // Numbered where another test has lost a request for it
    const address = whole.replace(/\?.*/, '');
    asked.push(address);
    const file = files.get(address);
    return new Response(file as BodyInit, { status: file === undefined ? 404 : 200 });
  };
  host.decodePicture = async (file) => {
    const [width, height] = JSON.parse(await file.text()) as [number, number];
    return { width, height } as ImageBitmap;
  };
  // Other tests have read the real ones, or will
  const forget = (): void => {
    for (const file of files.keys()) loader.drop(file);
  };
  forget();
  onTestFinished(() => {
    Object.assign(host, former);
    forget();
  });
  return { files, asked };
}
