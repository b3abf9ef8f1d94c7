import { TextAtom } from '../../ui/TextAtom';

/** Label for the options of a harvested crop. */
export const OptionLabel = ({ type }: { type?: 'basic' | 'event' }) =>
  type && (
    <TextAtom
      color="#616161"
      fontSize={10}
      fontWeight={type === 'event' ? 'bold' : 'normal'}
      text={type === 'event' ? '🌟이벤트🌟' : '기본'}
    />
  );
