package com.uvesma.zumivo.uncaughterrors

import android.content.Context
import android.content.pm.PackageManager
import android.os.SystemClock
import com.facebook.react.bridge.ReactMarker
import com.facebook.react.bridge.ReactMarkerConstants
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactNativeHostHandler

/**
 * `expo-updates` takes errors until ten seconds after the first content. Here it counts as a little less: an error that both
 * left to the other would leave a dead window.
 */
private const val TRIAL_MS = 9_500L

/**
 * An error that no script has caught ends the application: the icon then starts it anew, and crash reports count it. React
 * Native does that only where nobody listens for such errors. `expo-updates` always listens, mostly does nothing, and an
 * empty window would stay. Debug builds show the error and never ask here.
 */
class UncaughtErrorsPackage : Package {
  override fun createReactNativeHostHandlers(context: Context): List<ReactNativeHostHandler> =
    listOf(UncaughtErrors(context))
}

private class UncaughtErrors(private val context: Context) : ReactNativeHostHandler {
  @Volatile private var firstContentAt: Long? = null

  override fun onWillCreateReactInstance(useDeveloperSupport: Boolean) {
    ReactMarker.addListener { name, _, _ ->
      if (name == ReactMarkerConstants.CONTENT_APPEARED && firstContentAt == null) {
        firstContentAt = SystemClock.uptimeMillis()
      }
    }
  }

  override fun onReactInstanceException(useDeveloperSupport: Boolean, exception: Exception) {
    // While it does, `expo-updates` looks for a better script, and ends the application itself if there is none.
    if (!(hasUpdates() && isScriptOnTrial())) throw exception
  }

  private fun isScriptOnTrial() =
    firstContentAt.let { it == null || SystemClock.uptimeMillis() - it < TRIAL_MS }

  private fun hasUpdates(): Boolean {
    val application =
      context.packageManager.getApplicationInfo(context.packageName, PackageManager.GET_META_DATA)
    return application.metaData.getBoolean("expo.modules.updates.ENABLED")
  }
}
