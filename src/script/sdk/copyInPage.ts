/** Copies a text where only a web page is around the client. */
export function copyInPage(text: string): boolean {
  const field = globalThis.document?.createElement('input');
  if (!field) return false;
  try {
    field.value = text;
    document.body.append(field);
    field.select();
    return document.execCommand('Copy');
  } catch {
    return false;
  } finally {
    field.remove();
  }
}
