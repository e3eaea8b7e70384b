const INDENT = '&nbsp;&nbsp;';
/** Ends a line, and leaves an empty one below it. */
const PARAGRAPH = '<br>&nbsp;<br>';

/** A notice as the operator writes it, with his line breaks and indents. */
export const noticeMarkup = (content: string): string =>
  content
    .replaceAll('<ps>', INDENT)
    .replace(/^\n/, '&nbsp;<br>')
    .replaceAll('\n\n', PARAGRAPH)
    .replaceAll('<br>\n', PARAGRAPH)
    .replaceAll('\n', '<br>');

/** The same in one line. */
export const marqueeMarkup = (content: string): string =>
  content.replaceAll('<ps>', INDENT).replaceAll('<br/>', '&nbsp;').replaceAll('\n', '&nbsp;');
