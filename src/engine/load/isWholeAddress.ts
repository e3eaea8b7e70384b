/** Whether an address needs nothing before it. Browsers overlook blanks in it, and take a backslash for "/". */
export const isWholeAddress = (address: string): boolean => /^([/\\]|[a-z][a-z\d+.-]*:)/i.test(address.replace(/[\0- ]/g, ''));
