const mostAttempts = 10;
const period = 10 * 60_000;

/** Ten attempts in ten minutes for one address, whoever makes them. */
export class AttemptLimit {
  private readonly times = new Map<string, number[]>();

  /** Counts an attempt, unless there is none left. */
  allows(address: string) {
    const begin = Date.now() - period;
    for (const [key, times] of this.times) {
      const recent = times.filter((time) => time > begin);
      if (recent.length > 0) this.times.set(key, recent);
      else this.times.delete(key);
    }
    const recent = this.times.get(address) ?? [];
    if (recent.length >= mostAttempts) return false;
    this.times.set(address, [...recent, Date.now()]);
    return true;
  }

  forget(address: string) {
    this.times.delete(address);
  }

  clear() {
    this.times.clear();
  }
}
