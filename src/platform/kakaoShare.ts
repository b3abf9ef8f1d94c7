import { shareCustomTemplate } from '@react-native-kakao/share';
import { prepareKakao } from './kakao';

export interface KakaoMessage {
  /** The message as it was composed at Kakao. */
  templateId: string | number;
  /** What is put into its gaps. One without a value stays empty. */
  templateArgs: Record<string, string | undefined>;
  /** Comes back to Vesma's server when the message was sent. */
  serverCallbackArgs?: Record<string, string>;
}

/** Hands a message to KakaoTalk, where the user chooses who gets it. Fails when KakaoTalk does not open. */
export async function sendKakaoMessage({
  templateId,
  templateArgs,
  serverCallbackArgs,
}: KakaoMessage): Promise<void> {
  await prepareKakao();
  await shareCustomTemplate({
    templateId: Number(templateId),
    templateArgs: JSON.parse(JSON.stringify(templateArgs)),
    serverCallbackArgs,
    useWebBrowserIfKakaoTalkNotAvailable: false,
  });
}
