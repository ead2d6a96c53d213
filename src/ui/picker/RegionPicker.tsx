import { groupBy } from 'es-toolkit/array/groupBy';
import { useEffect, useState } from 'react';
import { ToastBox } from '@/core/toast';
import { WheelSheet } from './WheelSheet';

interface Place {
  name: string;
  places: Place[];
}

export type Region = [province: string, city: string, district: string];

interface RegionPickerProps {
  visible: boolean;
  /** The names that the wheels start on. */
  value?: string[];
  onConfirm: (region: Region) => void;
  onCancel: () => void;
}

/** The code of a place begins with the digits of the place around it. */
async function readPlaces() {
  const { areaList } = await import('@vant/area-data');
  const districts = groupBy(Object.entries(areaList.county_list), ([code]) => code.slice(0, 4));
  const cities = groupBy(Object.entries(areaList.city_list), ([code]) => code.slice(0, 2));
  return Object.entries(areaList.province_list).map(
    ([province, provinceName]): Place => ({
      name: provinceName,
      places: (cities[province.slice(0, 2)] ?? []).map(([city, name]) => ({
        name,
        places: (districts[city.slice(0, 4)] ?? []).map(([, district]) => ({ name: district, places: [] })),
      })),
    }),
  );
}

let reading: Promise<Place[]> | undefined;

/** Chooses province, city and district. */
export function RegionPicker({ visible, value = [], onConfirm, onCancel }: RegionPickerProps) {
  const [places, setPlaces] = useState<Place[]>([]);
  useEffect(() => {
    if (!visible) return;
    reading ??= readPlaces();
    reading.then(setPlaces, () => {
      reading = undefined;
      ToastBox.show('加载失败，请检查网络后重试');
    });
  }, [visible]);

  const levels = (chosen: number[]) => {
    const cities = places[chosen[0] ?? 0]?.places ?? [];
    return [places, cities, cities[chosen[1] ?? 0]?.places ?? []];
  };
  const start: number[] = [];
  for (const name of value.slice(0, 3)) {
    start.push(Math.max(0, levels(start)[start.length]?.findIndex((place) => place.name === name) ?? 0));
  }

  return (
    <WheelSheet
      visible={visible}
      title="选择地区"
      columns={(chosen) => levels(chosen).map((list) => list.map(({ name }) => name))}
      value={start.length === 3 ? start : undefined}
      settle={(chosen, column) => chosen.map((index, at) => (at > column ? 0 : index))}
      onConfirm={(chosen) => {
        const [province = '', city = '', district = ''] = levels(chosen).map((list, at) => list[chosen[at] ?? 0]?.name);
        if (province) onConfirm([province, city, district]);
      }}
      onCancel={onCancel}
    />
  );
}
