import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { BasicButton } from '../../ui/BasicButton';
import { BlackText } from '../../ui/BlackText';
import { CenterCard } from '../../ui/CenterCard';
import { ColorPalette } from '../../ui/ColorPalette';
import { GrayText } from '../../ui/GrayText';
import { IconButton } from '../../ui/IconButton';
import { ProductThumbnail } from './ProductThumbnail';
import { TextAtom } from '../../ui/TextAtom';

export interface PriceComparisonModalProps {
  onClose: () => void;
  priceComparisons: readonly { platform: string; lowestTotalPrice: number }[];
  optionPrice: number;
  /** The chosen combination in words. */
  optionText: string;
  itemTitle?: string;
  itemImageUrl?: string;
}
