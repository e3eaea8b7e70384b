export class RefFW {
  /** Begins the addresses of files that tables name without it. The application gives it at its start: "res/public/". */
  static resPath = '';
}
