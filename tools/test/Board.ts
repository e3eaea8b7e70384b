/** Milliseconds from one look at the time to the next; where nobody sees a line change, each is a new one. */
const TICK = process.stdout.isTTY ? 1000 : 30_000;

/** Tells what runs and how far it is, in a last line that changes, or in a log now and then. */
export class Board {
  private readonly begun = performance.now();
  /** How far each is, by its name. */
  private readonly running = new Map<string, string>();
  private readonly timer = setInterval(() => this.tell(), TICK);

  start(name: string): void {
    this.running.set(name, '');
    if (process.stdout.isTTY) this.tell();
  }

  /** How far it has come. */
  reach(name: string, how: string): void {
    this.running.set(name, ` ${how}`);
  }

  end(name: string): void {
    this.running.delete(name);
  }

  /** Something that stays. */
  print(line: string): void {
    this.clear();
    console.log(line);
    if (process.stdout.isTTY) this.tell();
  }

  close(): void {
    clearInterval(this.timer);
    this.clear();
  }

  private tell(): void {
    if (!this.running.size) return;
    const line = `${this.time}  ${[...this.running].map((each) => each.join('')).join(' · ')}`;
    this.clear();
    if (process.stdout.isTTY) process.stdout.write(line.slice(0, (process.stdout.columns || 80) - 1));
    else console.log(line);
  }

  private clear(): void {
    if (process.stdout.isTTY) process.stdout.write('\r\u001b[K');
  }

  private get time(): string {
    const seconds = Math.floor((performance.now() - this.begun) / 1000);
    return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  }
}
