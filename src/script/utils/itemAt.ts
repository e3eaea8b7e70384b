/** An item of a package, by its picture in a table: that is named without the ending. */
export const itemAt = (packageName: string, picture: string | undefined): string =>
  picture ? `ui://${packageName}/${picture.replace(/\..*/, '')}` : '';
