/** A step of the button panel, shown as it is named. It is given what the tester has typed. */
export interface GmButton {
  readonly name: string;
  run(text: string): unknown;
}
