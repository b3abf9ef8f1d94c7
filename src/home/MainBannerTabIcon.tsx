import { TabLettering } from './TabLettering';

export const MainBannerTabIcon = () => <TabLettering from="#2F6BED" text="기획전" to="#43A6ED" />;
