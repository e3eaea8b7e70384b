import { boot } from '../../src/framework/boot';

/** Resources are downloaded by the native shell alone; everywhere else the start goes on at once. */
boot.FirstDownloader ??= { initDownloader: (goOn) => goOn() };
