import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { act } from 'react';
import { DataCell, type DataCellProps, type DataCellRef } from './DataCell';
