import { TabLettering } from './TabLettering';

export const BrandDealTabIcon = () => <TabLettering from="#EB2F47" text="브랜드딜" to="#FF8A1F" />;
