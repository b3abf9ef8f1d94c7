import type * as Android from './shutBeside';

export const shutBeside: typeof Android.shutBeside = (view) => {
  const cover = view as unknown as HTMLElement;
  const shut = [...cover.parentElement!.children].filter(
    (other) => other !== cover && !other.hasAttribute('inert'),
  );
  for (const other of shut) other.setAttribute('inert', '');
  return () => {
    for (const other of shut) other.removeAttribute('inert');
  };
};
