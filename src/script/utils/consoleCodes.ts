import { boot } from '../../framework/boot';
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';

/** Words that open the test console where they are typed, in whatever case. Nobody wants to send them to others. */
export const isConsoleCode = (text: string): boolean => !!boot._consoleCodes_?.includes(text.toLowerCase());

/** Whether a word opens it here. In apps and mini games of a shop none does, unless their channel lets testers in. */
export function opensConsole(text: string): boolean {
  const { SdkConfig, isAppRunRealse } = FW;
  const isOfShop = EngineUtil.onNative || EngineUtil.onMiniGame;
  return isConsoleCode(text) && (!isOfShop || !isAppRunRealse || SdkConfig.isTestQuDao() || SdkConfig.getTestMode());
}

/** The line of the console that lets testers pay whatever the channel says. */
export const isPaymentWord = (line: string): boolean => line.toLowerCase() === boot._paymentWord_;
