import { SharedStock } from '../lists/SharedStock';

/** The shops and goods of the chain's franchisees. */
export default function FinStock() {
  return <SharedStock name="FinStock" />;
}
