/** A part of the application whose code comes later than the rest. */
export class LateCode<Value = unknown> {
  /** There once it has come. */
  value?: Value;
  private arrival?: Promise<Value>;

  constructor(private readonly load: () => Promise<Value>) {}

  /** Asks for it once. After a failure the next call tries again. */
  fetch(): Promise<Value> {
    this.arrival ??= this.load().then(
      (value) => {
        this.value = value;
        return value;
      },
      (error) => {
        this.arrival = undefined;
        throw error;
      },
    );
    return this.arrival;
  }
}
