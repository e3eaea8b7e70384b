import { Component } from '../../../uikit';
import type { Loader, UIObject } from '../../../uikit';
import { RefGame } from '../../ref/RefGame';

/** The moving picture of soldiers, of a building, or of what stands on the map. */
export interface Face {
  readonly container: UIObject;
}

/** Lends faces. */
export interface Faces<F extends Face, A extends unknown[]> {
  getFromPool(...what: A): F;
  returnToPool(face: F | undefined): void;
}

/** Shows one face at a time in its middle, or a picture. */
export abstract class FaceCell<V> extends Component<V> {
  private face: Face | undefined;
  private giveBack: (() => void) | undefined;
  private isCentred = false;
  /** Who lent the face, and what it was asked for. */
  private asked: readonly unknown[] = [];

  /** Gives back what it shows. */
  resetItem(): void {
    this.giveBack?.();
    this.giveBack = this.face = undefined;
    this.asked = [];
    this.showPicture('');
  }

  override releaseByRemove(): void {
    this.resetItem();
  }

  protected showFace<F extends Face, A extends unknown[]>(faces: Faces<F, A>, ...what: A): F {
    const asked = [faces, ...what];
    // Lists are often filled with what they show already
    if (this.face && asked.length === this.asked.length && asked.every((each, i) => each === this.asked[i]))
      return this.face as F;
    this.resetItem();
    const face = faces.getFromPool(...what);
    this.face = face;
    this.asked = asked;
    this.giveBack = () => faces.returnToPool(face);
    this.addChild(face.container);
    this.isCentred = true;
    this.centreFace();
    return face;
  }

  protected placeFace(x: number, y: number): void {
    this.isCentred = false;
    this.face?.container.setXY(x, y);
  }

  /** Without asking for its size, for which all that waits would be laid out: cells of lists are filled one after the other. */
  private centreFace(): void {
    this.face?.container.setXY(this.widthSoFar / 2, this.heightSoFar / 2);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.isCentred) this.centreFace();
  }

  /** By its address, or by its file below the folder of public pictures. */
  protected showPicture(file?: string): void {
    (this.getChild('icon') as Loader).url = RefGame.urlOf(file);
  }
}
