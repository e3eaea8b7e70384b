import type { Texture } from 'pixi.js';

export type LoadKind = 'image' | 'json' | 'text' | 'bytes' | 'atlas' | 'sound' | 'font';

export interface LoadOptions {
  /** 0 is served first. */
  priority?: number;
  cache?: boolean;
  /** Name under which what was loaded can be released together. */
  group?: string;
  /** Loads again although the cache holds it. */
  ignoreCache?: boolean;
}

/** Fetches files and keeps them. A load never fails its waiter: ask the cache afterwards. */
export class ResourceLoader {
  /** Maps every address before it is fetched. Whoever replaces it calls the former one. */
  resolve: (address: string) => string = (address) => address;
  /** Told when an entry leaves the cache. */
  dropped: (address: string) => void = () => {};

  /** Two loads of one address share one fetch. The kind follows from the address's ending by default. */
  load(_address: string, _kind?: LoadKind, _options?: LoadOptions): Promise<void> {
    throw new Error('not built yet');
  }

  get<T = unknown>(_address: string): T | undefined {
    throw new Error('not built yet');
  }

  /** Puts something under an address as if it had been loaded. */
  put(_address: string, _resource: unknown): void {
    throw new Error('not built yet');
  }

  /** Forgets an entry; the next use loads it again. */
  drop(_address: string): void {
    throw new Error('not built yet');
  }

  /** The texture of a loaded image, or of a picture in a loaded atlas. */
  texture(_address: string): Texture | undefined {
    throw new Error('not built yet');
  }

  /** Frees the memory of an image but keeps the entry: it returns by itself when it is next drawn. */
  free(_address: string): void {
    throw new Error('not built yet');
  }
}

export const loader = new ResourceLoader();
