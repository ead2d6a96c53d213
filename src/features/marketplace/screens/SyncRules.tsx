import { Introduction } from '../shops/Introduction';

/** How the marketplace sync works. */
export default function SyncRules() {
  return <Introduction />;
}
