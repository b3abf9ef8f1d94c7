type Subscriber<Value> = (value: Value) => void;

export class SimplePubSub<Value> {
  private subscribers: Subscriber<Value>[] = [];

  constructor(private current: Value) {}

  get value() {
    return this.current;
  }

  next(value: Value) {
    if (value === this.current) return;
    this.current = value;
    this.publish();
  }

  publish() {
    for (const subscriber of this.subscribers) subscriber(this.current);
  }

  subscribe(subscriber: Subscriber<Value>) {
    this.subscribers = [...this.subscribers, subscriber];
    return () => {
      this.subscribers = this.subscribers.filter((each) => each !== subscriber);
    };
  }
}
