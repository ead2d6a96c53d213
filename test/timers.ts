/**
 * A phone ends an app's timers with the app; Node waits for them, so that Jest's worker can't end. Such timers are the
 * time-out of a request that a test leaves unanswered, and the pause between two notices of a lost connection.
 */
export function endTimersWithFile() {
  const start = globalThis.setTimeout;
  const stop = globalThis.clearTimeout;
  const started: WeakRef<NodeJS.Timeout>[] = [];
  globalThis.setTimeout = new Proxy(start, {
    apply(target, self, given) {
      const timer = Reflect.apply(target, self, given);
      started.push(new WeakRef(timer));
      return timer;
    },
  });
  afterAll(() => {
    for (const timer of started) stop(timer.deref());
  });
}
