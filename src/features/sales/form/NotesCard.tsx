import { AreaRow, PicturesRow, RowCard } from '@/erp/common/form/FormParts';
import type { SaleTerms } from './useSaleTerms';

interface NotesCardProps {
  terms: SaleTerms;
  setTerms: (changes: Partial<SaleTerms>) => void;
  hasPictures?: boolean;
  onUploading: (isUploading: boolean) => void;
}

/** The remark of a sale and the pictures that are kept with it. */
export const NotesCard = ({ terms, setTerms, hasPictures = true, onUploading }: NotesCardProps) => (
  <RowCard>
    <AreaRow label="订单备注" value={terms.remark} onChangeText={(remark) => setTerms({ remark })} />
    {hasPictures && (
      <PicturesRow
        label="留底图"
        max={9}
        urls={terms.pictures}
        onChange={(pictures) => setTerms({ pictures })}
        onUploading={onUploading}
      />
    )}
  </RowCard>
);
