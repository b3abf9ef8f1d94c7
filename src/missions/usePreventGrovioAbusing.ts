import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';

/**
 * Closes a screen that was opened from the farming game if the game's backend returns `purchasePop`. Asks the backend
 * whenever the screen gains focus.
 */
export function usePreventGrovioAbusing(isFromGame = false) {
  const closeScreen = useCloseScreen();
  useFocusEffect(
    useCallback(() => {
      if (!isFromGame) return;
      const fieldsProjected = JSON.stringify({ purchasePop: 1 });
      BackendApis.getSpecificOngoingGrovioInfo({ fieldsProjected }).then((response) => {
        if (response?.data?.purchasePop) closeScreen();
      });
    }, [isFromGame, closeScreen]),
  );
}
