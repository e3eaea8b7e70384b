/**
 * What the server tells once a stay: asked for when somebody needs it, and again after each reconnect. Models make theirs with
 * `asks`, which sees to that.
 */
export class Asked<Told, Question extends readonly unknown[] = []> {
  /** The last answer. A question that fails leaves it as it is. */
  told: Told | undefined;

  private question: Question | undefined;
  private asking: Promise<void> | undefined;

  constructor(private readonly ask: (...question: Question) => Promise<Told | undefined>) {}

  /** Whoever needs it at the same time shares the question. */
  async get(...question: Question): Promise<Told | undefined> {
    if (this.told === undefined) await (this.asking ?? this.renew(...question));
    return this.told;
  }

  async renew(...question: Question): Promise<void> {
    this.question = question;
    const asking = this.run(question, () => asking === this.asking);
    this.asking = asking;
    await asking;
  }

  private async run(question: Question, isLast: () => boolean): Promise<void> {
    let told: Told | undefined;
    try {
      told = await this.ask(...question);
    } finally {
      if (isLast()) {
        this.asking = undefined;
        this.told = told ?? this.told;
      }
    }
  }

  /** Nobody may have needed it yet. */
  async afterReconnect(): Promise<void> {
    if (this.question) await this.renew(...this.question);
  }

  /** Another role, or another server, is told something else. */
  forget(): void {
    this.told = this.question = this.asking = undefined;
  }
}
