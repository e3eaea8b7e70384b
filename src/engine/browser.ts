// What only the page of a browser has. Elsewhere it does nothing, or answers that it isn't there

const page = typeof document === 'undefined' ? undefined : document;

export const browser = {
  /** What the address says behind a name. */
  wish: (name: string): string | undefined => (page && new URLSearchParams(location.search).get(name)) ?? undefined,

  get canReload(): boolean {
    return typeof globalThis.location?.reload === 'function';
  },

  reload(): void {
    globalThis.location.reload();
  },

  /** Answers whether a text is on the clipboard now. */
  copy(text: string): boolean {
    if (!page) return false;
    const field = page.createElement('input');
    try {
      field.value = text;
      page.body.append(field);
      field.select();
      return page.execCommand('Copy');
    } catch {
      return false;
    } finally {
      field.remove();
    }
  },

  /** Errors that nobody has caught. */
  onError(listener: (event: ErrorEvent) => void): void {
    globalThis.addEventListener?.('error', listener);
  },

  onRejection(listener: (event: PromiseRejectionEvent) => void): void {
    globalThis.addEventListener?.('unhandledrejection', listener);
  },

  /** Phones move the page when their keyboard comes up. Answers how high it is. */
  scroll(to: 'top' | 'bottom' | 'field'): number {
    if (!page) return 0;
    const { clientHeight } = page.documentElement;
    if (to === 'field') page.activeElement?.scrollIntoView({ block: 'center' });
    else scrollTo(0, to === 'top' ? 0 : clientHeight);
    return clientHeight;
  },
};
