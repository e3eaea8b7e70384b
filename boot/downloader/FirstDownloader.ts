/*
 * Exchanges messages with the native shell and lets its answer decide whether the game goes on or
 * a download view takes over. The listener is registered first, then the question is sent. The
 * answer leads either to the stored callback or to a view and a request to start, and later
 * messages drive that view until the download is completed or has failed. Without a shell the
 * callback runs at once.
 */
import { logSink } from '../../src/framework/base/log';
import { bindShell, readMessage, shellMethod } from '../../src/framework/sdk/shell';
import type { ShellClass, ShellMessage } from '../../src/framework/sdk/shell';
import { DownloadView } from './DownloadView';

const MEGABYTE = 1024 * 1024;

/**
 * Has the shell of a native app fetch the resources that the app was installed without. The game starts if there are none; else
 * the shell starts the app anew when it has them all.
 */
export class FirstDownloader {
  private goOn: (() => void) | undefined;
  private shell: ShellClass | undefined;
  private view: DownloadView | undefined;
  private downloaderState: 'idle' | 'start' | 'completed' | 'fail' = 'idle';

  initDownloader(goOn: () => void): void {
    this.goOn = goOn;
    this.shell = bindShell();
    if (!this.shell) {
      this.leave();
      return;
    }
    // Has to come before the question below, or a quick answer would find no listener.
    this.shell.call(shellMethod('sendDownloadMessageToClient'), '{}', (text) => {
      const message = readMessage(text);
      if (message) this.receiveDownloadMessageToClient(message);
      else logSink.write('error', 'receiveDownloadMessageToClient unreadable');
    });
    this.send('checkDownload');
  }

  private send(msgType: string): void {
    this.shell?.call(shellMethod('sendDownloadMessageToNative'), JSON.stringify({ msgType }), () => {});
  }

  private leave(): void {
    const { goOn } = this;
    // Cleared before the call, so the callback can't run twice, even if it leads back here.
    this.goOn = undefined;
    goOn?.();
  }

  private receiveDownloadMessageToClient(message: ShellMessage): void {
    const { msgType } = message;
    logSink.write('log', `receiveDownloadMessageToClient msgType =${msgType}`);
    if (msgType === 'checkDownload') this.decide(Number(message.result) === 1);
    // What comes after its end, or without a question, changes nothing
    else if (this.view && (this.downloaderState === 'idle' || this.downloaderState === 'start')) this.follow(this.view, message);
  }

  /** Once: an answer may come twice. */
  private decide(isNeeded: boolean): void {
    // The callback doubles as the mark of an open question: both outcomes clear it, so a second
    // answer stops here.
    if (!this.goOn) return;
    if (!isNeeded) {
      this.leave();
      return;
    }
    // From here on this run no longer starts the game: it ends in a restart or in a text about the
    // failure.
    this.goOn = undefined;
    this.view = new DownloadView();
    this.view.setTips('Check update ...');
    // Not awaited, so the request to the shell goes out while the background is still loading.
    void this.view.open();
    this.send('startDownload');
  }

  private follow(view: DownloadView, { msgType, mOverallProgress, mOverallTotal }: ShellMessage): void {
    switch (msgType) {
      case 'downloaderStart':
        this.downloaderState = 'start';
        view.addProgressBar();
        break;
      case 'downloaderProgress':
        // A missing or unreadable number counts as 0, so NaN reaches neither the bar nor the text.
        this.showProgress(view, Number(mOverallProgress) || 0, Number(mOverallTotal) || 0);
        break;
      case 'downloaderCompleted':
        this.downloaderState = 'completed';
        this.send('restart');
        break;
      case 'downloaderFail':
        this.downloaderState = 'fail';
        view.setTips('Update failed. Please check your network and login again.');
        break;
      case 'wifiFail':
        // The second line stands above the first, so the sentence begins there and goes on in the
        // line below, where it replaces the progress text.
        this.downloaderState = 'fail';
        view.setTips2('Please switch to WiFi network and login the game');
        view.setTips('again to update.');
    }
  }

  private showProgress(view: DownloadView, done: number, total: number): void {
    view.setProgress(done, total);
    const all = megabytes(total);
    const part = megabytes(done);
    // Keeps one decimal on whole numbers, so that 3 megabytes read 3.0 between 2.9 and 3.1.
    const text = Number.isInteger(part) ? `${part}.0` : `${part}`;
    // The part never reads higher than the whole: 10.5 of 10 megabytes are shown as 10M/10M.
    view.setTips('Update resource ({0}M/{1}M)', done > total ? `${all}` : text, `${all}`);
  }
}

/** Cut to one decimal. */
const megabytes = (bytes: number): number => Math.floor((bytes / MEGABYTE) * 10) / 10;
