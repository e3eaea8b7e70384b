/** What is to be dragged, and onto what: by goods id and level, or by cell. */
export interface HintOf {
  readonly startRefId?: number;
  readonly startLevel?: number;
  readonly startGx?: number;
  readonly startGy?: number;
  readonly endRefId?: number;
  readonly endLevel?: number;
  readonly endGx?: number;
  readonly endGy?: number;
  /** 1: with the finger. */
  readonly showGuideFinger?: number;
  /** Side of the ground at both ends, in cells. */
  readonly range?: number;
}

/** An arrow and a finger that show what can merge. */
export class MergeHint {
  /** To be shown when the player next comes to his city. */
  isPlayHeChengGuild = false;
  isShowHeChengGuide = false;

  /** Answers the cell from which it leads; nothing when there is no pair. */
  showHeChengGuide(_hint: HintOf, _kept = true): { readonly gx: number; readonly gy: number } | undefined {
    return undefined;
  }
  checkGuideArrowFinger(): void {}
  removeGuideArrowFinger(): void {}
}
