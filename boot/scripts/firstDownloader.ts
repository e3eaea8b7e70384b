import { boot } from '../../src/framework/boot';
import { FirstDownloader } from '../downloader/FirstDownloader';

// Asked for again while it was still on its way, the script may run twice; the start waits for the first one
boot.FirstDownloader ??= new FirstDownloader();
