import { preview } from 'vite';

export interface Site {
  address: string;
  close(): Promise<void>;
}

/** Serves a folder to this machine only. */
export async function serveSite(folder: string, port = 0): Promise<Site> {
  const server = await preview({
    configFile: false,
    logLevel: 'error',
    build: { outDir: folder },
    preview: { host: '127.0.0.1', port, strictPort: false },
  });
  return { address: server.resolvedUrls!.local[0]!, close: () => server.close() };
}
