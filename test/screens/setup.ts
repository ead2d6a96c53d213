// Jest takes each `routes.ts` for a test file (see `testMatch`), and here it gets its tests. So no area can forget
// them, areas run side by side, and `npm test -- sales/routes` tries one.
const { testPath = '' } = expect.getState();
if (testPath.endsWith('routes.ts')) require('./tryScreens').tryScreens(testPath);
