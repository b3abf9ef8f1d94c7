import { observable, runInAction, when } from 'mobx';
import { type ComponentType, useEffect, useState } from 'react';

const drawing = observable({ mayBegin: false });
export const beginDrawing = () =>
  runInAction(() => {
    drawing.mayBegin = true;
  });

/** A phone whose protected store hangs draws without them, and tells its user after a while. */
const patienceMs = 200;

/**
 * The first drawing takes a slow phone as long as the first answers take, and keeps it from all else. So it begins once
 * they have been asked for.
 */
export function afterFirstRequests(App: ComponentType) {
  return function PatientApp() {
    const [isTime, setIsTime] = useState(drawing.mayBegin);
    useEffect(() => {
      when(() => drawing.mayBegin, { timeout: patienceMs })
        .catch(() => {})
        .then(() => setIsTime(true));
    }, []);
    return isTime && <App />;
  };
}
