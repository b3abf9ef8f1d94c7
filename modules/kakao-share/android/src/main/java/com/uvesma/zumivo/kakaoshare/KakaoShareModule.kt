package com.uvesma.zumivo.kakaoshare

import com.kakao.sdk.share.ShareClient
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * Shares messages in KakaoTalk. The package `@react-native-kakao/share` isn't used, because it also needs
 * `@react-native-kakao/social`.
 */
class KakaoShareModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("KakaoShare")

    AsyncFunction("shareTemplate") {
      templateId: Long,
      templateArgs: Map<String, String>,
      serverCallbackArgs: Map<String, String>?,
      promise: Promise ->
      val activity = appContext.throwingActivity
      if (!ShareClient.instance.isKakaoTalkSharingAvailable(activity)) throw NoKakaoTalkException()
      ShareClient.instance.shareCustom(activity, templateId, templateArgs, serverCallbackArgs) { message, refusal ->
        // An exception in this callback would crash the app.
        try {
          if (refusal != null) throw refusal
          activity.startActivity(message!!.intent)
          promise.resolve()
        } catch (failure: Throwable) {
          promise.reject(CodedException(failure))
        }
      }
    }.runOnQueue(Queues.MAIN)
  }
}

private class NoKakaoTalkException : CodedException("KakaoTalk is not installed")
