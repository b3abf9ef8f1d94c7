import { TextAtom } from '../../ui/TextAtom';

/** Marks the options in a harvest of the farming game. Some belong to its event. */
export const OptionLabel = ({ type }: { type?: 'basic' | 'event' }) =>
  type && (
    <TextAtom
      color="#616161"
      fontSize={10}
      fontWeight={type === 'event' ? 'bold' : 'normal'}
      text={type === 'event' ? '🌟이벤트🌟' : '기본'}
    />
  );
