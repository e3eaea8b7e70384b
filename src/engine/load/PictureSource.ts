import { TextureSource } from 'pixi.js';
import { complain } from '../faults';
import { host } from '../net/host';
import type { Pixels } from '../net/host';

/**
 * The pixels of an image file, which may be given up and come back: when a renderer reaches for them they are decoded
 * anew, and until then nothing is drawn. Whatever shows them keeps its texture.
 */
export class PictureSource extends TextureSource<Pixels> {
  /** Never freed. */
  locked = false;

  private file?: Blob;
  private pixels: Pixels | null = null;
  /** They were asked for since they were last given up; a file that failed isn't asked for again until it is loaded anew. */
  private asked = false;
  private run = 0;

  constructor(
    readonly address: string,
    private readonly fetchFile: () => Promise<Blob>,
    /** Told when memory was taken or given back. */
    private readonly changed: (source: PictureSource) => void,
    /** Told of pixels that come back because they are to be drawn. */
    private readonly returns: (decoding: Promise<void>) => void,
  ) {
    super({ autoGarbageCollect: true, label: address });
    // The two places where renderers learn what to upload or draw
    Object.defineProperties(this, {
      resource: { get: () => this.wanted(), set() {} },
      uploadMethodId: { get: () => (this.wanted() ? 'image' : 'unknown'), set() {} },
    });
  }

  /** Memory taken by the decoded pixels; PixiJS holds a copy as large on the GPU while they are drawn. */
  get bytes(): number {
    return this.pixels ? this.pixels.width * this.pixels.height * 4 : 0;
  }

  override get resourceWidth(): number {
    return this.pixels?.width ?? this.pixelWidth;
  }

  override get resourceHeight(): number {
    return this.pixels?.height ?? this.pixelHeight;
  }

  /** Decodes the file, or a newer one. The file itself stays in memory, being much smaller than its pixels. */
  async renew(file = this.file): Promise<void> {
    const run = ++this.run;
    this.asked = true;
    this.file = file ?? (await this.fetchFile());
    const pixels = await host.decodePicture(this.file);
    // Freed or renewed meanwhile
    if (run !== this.run) close(pixels);
    else this.show(pixels);
  }

  forgetFile(): void {
    this.file = undefined;
  }

  /** Gives up the pixels and their copy on the GPU. */
  free(): void {
    this.run++;
    this.asked = false;
    close(this.pixels);
    this.pixels = null;
    this.unload();
    this.changed(this);
  }

  private show(pixels: Pixels): void {
    close(this.pixels);
    this.pixels = pixels;
    this.resize(pixels.width / this.resolution, pixels.height / this.resolution);
    // What was uploaded before is blank or old
    this.unload();
    this.changed(this);
  }

  private wanted(): Pixels | null {
    if (!this.pixels && !this.asked && !this.destroyed)
      this.returns(this.renew().catch((error: Error) => complain(`Can't show ${this.address} again: ${error.message}`)));
    return this.pixels;
  }
}

function close(pixels: Pixels | null | undefined): void {
  if (pixels && 'close' in pixels) pixels.close();
}
