/** Settings of the stage for developers. */
export class GameConfig {
  /** Shows the panel with the frame rate. */
  static stat = false;
}
