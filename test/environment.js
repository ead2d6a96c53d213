const { testEnvironment } = require('jest-expo/android/jest-preset');
const { shiftClock, wayToStart } = require('./clock');

/** Newer parts of the language: Node and TypeScript know them, but a phone's engine may not. */
const unknown = {
  Array: 'fromAsync',
  'Array.prototype': 'toReversed toSorted toSpliced with',
  'Iterator.prototype': 'drop every filter find flatMap forEach map reduce some take toArray',
  Map: 'groupBy',
  Object: 'groupBy',
  'Set.prototype': 'difference intersection isDisjointFrom isSubsetOf isSupersetOf symmetricDifference union',
};

/** The preset's phone, with the tests' clock. */
module.exports = class extends require(testEnvironment) {
  async setup() {
    await super.setup();
    shiftClock(wayToStart(), this.global);
    for (const [place, names] of Object.entries(unknown)) {
      const owner = place.split('.').reduce((whole, part) => whole[part], this.global);
      for (const name of names.split(' ')) delete owner[name];
    }
    // Left alone, fake timers would begin at the machine's time.
    const timers = this.fakeTimersModern;
    const useFakeTimers = timers.useFakeTimers.bind(timers);
    timers.useFakeTimers = (options) => useFakeTimers({ now: this.global.Date.now(), ...options });
  }
};
