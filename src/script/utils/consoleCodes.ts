import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';

/** Words that open the test console where they are typed, in whatever case. Nobody wants to send them to others. */
export const isConsoleCode = (text: string): boolean => !!boot._consoleCodes_?.includes(text.toLowerCase());

/** Whether a word opens it here: in apps that players have, only the last one does. */
export function opensConsole(text: string): boolean {
  const { SdkConfig, isAppRunRealse } = FW;
  const isForTesters = SdkConfig.isTestQuDao() || !isAppRunRealse || !EngineUtil.onNative || SdkConfig.getTestMode();
  return isConsoleCode(text) && (isForTesters || text.toLowerCase() === boot._consoleCodes_?.at(-1));
}

/** The line of the console that lets testers pay whatever the channel says. */
export const isPaymentWord = (line: string): boolean => line.toLowerCase() === boot._paymentWord_;
