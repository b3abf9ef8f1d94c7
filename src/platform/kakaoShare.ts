import { requireNativeModule } from 'expo';
import { prepareKakao } from './kakao';

export interface KakaoMessage {
  /** Id of the message template at Kakao. */
  templateId: string | number;
  /** Values of the template's variables. Undefined values aren't sent. */
  templateArgs: Record<string, string | undefined>;
  /** Kakao passes these values to the backend after the message was sent. */
  serverCallbackArgs?: Record<string, string>;
}

type Texts = Record<string, string>;

/** Native module from the folder `modules`. */
interface KakaoShare {
  shareTemplate: (id: number, templateArgs: Texts, serverCallbackArgs?: Texts) => Promise<void>;
}

/** Converts the values to strings, because the native module accepts nothing else. */
const texts = (args: KakaoMessage['templateArgs']): Texts =>
  Object.fromEntries(
    Object.entries(args).flatMap(([name, value]) => (value == null ? [] : [[name, `${value}`]])),
  );

/** Opens KakaoTalk, where the user chooses the recipients. Rejects if KakaoTalk doesn't open. */
export async function shareKakaoMessage({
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
