import { TextAtom } from '../../ui/TextAtom';

/** Marks an option of a harvest from the farming game as a basic option or an event option. */
export const OptionLabel = ({ type }: { type?: 'basic' | 'event' }) =>
  type && (
    <TextAtom
      color="#616161"
      fontSize={10}
      fontWeight={type === 'event' ? 'bold' : 'normal'}
      text={type === 'event' ? '🌟이벤트🌟' : '기본'}
    />
  );
