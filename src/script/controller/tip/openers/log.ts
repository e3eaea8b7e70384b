import { LogViewer } from '../LogViewer';

export const openers = {
  /** Shows or hides what the client logs, as `FW.isShowViewLog` says. */
  initShowViewLog: (): void => LogViewer.instance.update(),
};

type Log = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Log {}
}
