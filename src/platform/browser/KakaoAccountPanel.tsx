import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { PanelFrame } from './PanelFrame';

export interface TrialAccount {
  accessToken: string;
  about: string;
  nickname?: string;
}

interface KakaoAccountPanelProps {
  accounts: TrialAccount[];
  onChoose: (account: TrialAccount) => void;
  onClose: () => void;
}

/** Replaces Kakao's sign-in page in the browser build. */
export const KakaoAccountPanel = ({ accounts, onChoose, onClose }: KakaoAccountPanelProps) => (
  <PanelFrame title="카카오 계정 선택" onClose={onClose}>
    <ScrollView style={styles.list}>
      {accounts.map((account) => (
        <Pressable
          key={account.accessToken}
          role="button"
          style={({ pressed }) => [styles.account, pressed && styles.pressed]}
          onPress={() => onChoose(account)}
        >
          <View style={styles.portrait}>
            <Text style={styles.initial}>{account.nickname?.[0] ?? '?'}</Text>
          </View>
          <View style={styles.texts}>
            <Text style={styles.name}>{account.nickname ?? '이름 없음'}</Text>
            <Text style={styles.about}>{account.about}</Text>
          </View>
        </Pressable>
      ))}
    </ScrollView>
    <Pressable role="button" style={styles.cancel} onPress={onClose}>
      <Text style={styles.cancelText}>취소</Text>
    </Pressable>
  </PanelFrame>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, marginHorizontal: -8 },
  account: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingHorizontal: 8,
    borderRadius: 12,
  },
  pressed: { backgroundColor: '#F3F4F6' },
  portrait: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: '#FEE500',
  },
  initial: { fontSize: 16, fontWeight: '700', color: '#191919' },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: '#111827' },
  about: { fontSize: 13, lineHeight: 18, color: '#6B7280' },
  cancel: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#F3F4F6',
  },
  cancelText: { fontSize: 16, fontWeight: '600', color: '#374151' },
});
