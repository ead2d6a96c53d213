import type * as navigation from './core/navigation/navigation';
import type * as spinner from './core/request/spinner';

declare global {
  /** Installed once by the entry and the root component, for code without imports. */
  var goPage: typeof navigation.goPage;
  var goBack: typeof navigation.goBack;
  var loading: typeof spinner.loading;
}
