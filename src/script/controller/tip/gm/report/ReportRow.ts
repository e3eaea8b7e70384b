export interface ReportRow {
  readonly title: string;
  readonly text: string;
  /** Of the title. */
  readonly color?: string;
}
