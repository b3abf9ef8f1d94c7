import { requireNativeModule } from 'expo';
import { prepareKakao } from './kakao';

export interface KakaoMessage {
  /** The message as it was composed at Kakao. */
  templateId: string | number;
  /** What is put into its gaps. One without a value stays empty. */
  templateArgs: Record<string, string | undefined>;
  /** Comes back to Vesma's server when the message was sent. */
  serverCallbackArgs?: Record<string, string>;
}

type Texts = Record<string, string>;

/** Ours, from the folder `modules`. */
interface KakaoShare {
  shareTemplate: (id: number, templateArgs: Texts, serverCallbackArgs?: Texts) => Promise<void>;
}

/** The native side takes nothing but text. */
const texts = (args: KakaoMessage['templateArgs']): Texts =>
  Object.fromEntries(
    Object.entries(args).flatMap(([name, value]) => (value == null ? [] : [[name, `${value}`]])),
  );

/** Hands a message to KakaoTalk, where the user chooses who gets it. Fails when KakaoTalk does not open. */
export async function sendKakaoMessage({
  templateId,
  templateArgs,
  serverCallbackArgs,
}: KakaoMessage): Promise<void> {
  await prepareKakao();
  await requireNativeModule<KakaoShare>('KakaoShare').shareTemplate(
    Number(templateId),
    texts(templateArgs),
    serverCallbackArgs && texts(serverCallbackArgs),
  );
}
