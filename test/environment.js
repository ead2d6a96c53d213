const { testEnvironment } = require('jest-expo/android/jest-preset');
const { shiftClock, wayToStart } = require('./clock');

/** The preset's phone, with the tests' clock. */
module.exports = class extends require(testEnvironment) {
  async setup() {
    await super.setup();
    shiftClock(wayToStart(), this.global);
    // Left alone, fake timers would begin at the machine's time.
    const timers = this.fakeTimersModern;
    const useFakeTimers = timers.useFakeTimers.bind(timers);
    timers.useFakeTimers = (options) => useFakeTimers({ now: this.global.Date.now(), ...options });
  }
};
