import { boot } from '../../framework/boot';

/** Words that open the test console where they are typed, in whatever case. Nobody wants to send them to others. */
export const isConsoleCode = (text: string): boolean => !!boot._consoleCodes_?.includes(text.toLowerCase());
