import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';

/** Closes a screen of the farming game on focus if the game has set `purchasePop`. */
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
