package com.uvesma.zumivo.kakaoshare

import com.kakao.sdk.share.ShareClient
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The package that has this for React Native asks Gradle for another one, which nobody needs here. */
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
        // Kakao calls from outside, where an exception would end the application.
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

private class NoKakaoTalkException : CodedException("KakaoTalk is not there to share with")
