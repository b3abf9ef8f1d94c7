package com.uvesma.zumivo.advertisingid

import com.google.android.gms.ads.identifier.AdvertisingIdClient
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext

/** Reads the advertising id in the background, because the call can take long. */
class AdvertisingIdModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("AdvertisingId")

    AsyncFunction("read") Coroutine { ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      val info = withContext(Dispatchers.IO) { AdvertisingIdClient.getAdvertisingIdInfo(context) }
      // Older phones return the id even if the user has opted out.
      if (info.isLimitAdTrackingEnabled) null else info.id
    }
  }
}
