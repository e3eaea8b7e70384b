/** One playing of a sound. It can be paused and stopped at any time, also before its samples are there. */
export class Channel {
  private samples?: { readonly buffer: AudioBuffer; readonly output: AudioNode };
  private node?: AudioBufferSourceNode;
  private paused = false;
  private over = false;
  /** Seconds played before the last start, and when that was. */
  private played = 0;
  private startedAt = 0;

  constructor(
    readonly file: string,
    /** How often it plays; 0 is endless. */
    private readonly loops: number,
    private readonly ended: (playedOut: boolean) => void,
  ) {}

  get isOver(): boolean {
    return this.over;
  }

  begin(buffer: AudioBuffer, output: AudioNode): void {
    if (this.over) return;
    this.samples = { buffer, output };
    this.start();
  }

  pause(): void {
    if (this.paused) return;
    this.paused = true;
    if (this.node) this.played += this.node.context.currentTime - this.startedAt;
    this.silence();
  }

  resume(): void {
    if (!this.paused) return;
    this.paused = false;
    this.start();
  }

  stop(playedOut = false): void {
    if (this.over) return;
    this.over = true;
    this.silence();
    this.samples = undefined;
    this.ended(playedOut);
  }

  private start(): void {
    if (!this.samples || this.paused) return;
    const { buffer, output } = this.samples;
    const { context } = output;
    const node = context.createBufferSource();
    node.buffer = buffer;
    // Looping within the buffer leaves no gap
    node.loop = this.loops !== 1;
    node.connect(output);
    node.addEventListener('ended', () => {
      if (this.node === node) this.stop(true);
    });
    node.start(0, this.played % buffer.duration);
    if (this.loops > 1) node.stop(context.currentTime + buffer.duration * this.loops - this.played);
    this.startedAt = context.currentTime;
    this.node = node;
  }

  private silence(): void {
    const { node } = this;
    this.node = undefined;
    node?.stop();
    node?.disconnect();
  }
}
