/** First in, first out, and no more than it can hold. */
export class RequestQueue<T> {
  private readonly items: T[] = [];

  constructor(private readonly capacity = 100) {}

  push(item: T): boolean {
    if (this.items.length >= this.capacity) {
      console.warn(`tavrin sdk: 缓存队列长度已大于最大容量[${this.capacity}]，保存失败！`);
      return false;
    }
    this.items.push(item);
    return true;
  }

  pop(): T | undefined {
    return this.items.shift();
  }

  get size(): number {
    return this.items.length;
  }

  get isEmpty(): boolean {
    return !this.items.length;
  }
}
