package com.uvesma.zumivo.uncaughterrors

import android.content.Context
import android.os.SystemClock
import androidx.lifecycle.Lifecycle
import com.facebook.react.ReactActivity
import com.facebook.react.ReactHost
import com.facebook.react.bridge.ReactContext
import com.facebook.react.bridge.ReactMarker
import com.facebook.react.bridge.ReactMarkerConstants
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactActivityLifecycleListener
import expo.modules.core.interfaces.ReactNativeHostHandler
import expo.modules.updatesinterface.UpdatesControllerRegistry
import java.lang.ref.WeakReference

/**
 * `expo-updates` handles errors until 10 seconds after the first content. This limit is a little shorter. Otherwise an
 * error near the limit could remain unhandled, and the window would stay blank.
 */
private const val TRIAL_MS = 9_500L

/**
 * Crashes the app on an uncaught JavaScript error, so that the error is reported and the user can restart the app. Right
 * after the start, `expo-updates` first looks for a fixed version.
 *
 * React Native crashes the app only if no error handler is registered, but `expo-updates` always registers one. That
 * handler usually does nothing, which would leave the window blank. Debug builds show the error instead.
 */
class UncaughtErrorsPackage : Package {
  private var window = WeakReference<ReactActivity>(null)

  /** Called whenever a window opens. */
  override fun createReactActivityLifecycleListeners(
    activityContext: Context,
  ): List<ReactActivityLifecycleListener> {
    window = WeakReference(activityContext as? ReactActivity)
    return emptyList()
  }

  override fun createReactNativeHostHandlers(context: Context): List<ReactNativeHostHandler> =
    listOf(UncaughtErrors { window.get()?.takeUnless { it.isDestroyed } })
}

private class UncaughtErrors(private val openWindow: () -> ReactActivity?) : ReactNativeHostHandler {
  @Volatile private var firstContentAt: Long? = null
  private lateinit var host: ReactHost

  /** The failed instance, until a new one replaces it. React Native has detached the failed instance from the window. */
  @Volatile private var failed: WeakReference<ReactContext>? = null

  override fun onDidCreateReactHost(context: Context, reactNativeHost: ReactHost) {
    host = reactNativeHost
  }

  override fun onWillCreateReactInstance(useDeveloperSupport: Boolean) {
    ReactMarker.addListener { name, _, _ ->
      if (name == ReactMarkerConstants.CONTENT_APPEARED && firstContentAt == null) {
        firstContentAt = SystemClock.uptimeMillis()
      }
    }
  }

  override fun onReactInstanceException(useDeveloperSupport: Boolean, exception: Exception) {
    // While the script is on trial, `expo-updates` looks for a fixed version, and crashes the app if there is none.
    if (!(canReplaceScript() && isScriptOnTrial())) throw exception
    failed = WeakReference(host.currentReactContext)
  }

  /** Attaches the fixed version to the window. Otherwise it would run without rendering. */
  override fun onDidCreateReactInstance(useDeveloperSupport: Boolean, reactContext: ReactContext) {
    // On a busy phone, this call for the failed instance can come after its error. Don't attach that instance again.
    if ((failed ?: return).get() === reactContext) return
    failed = null
    val window = openWindow()
    val isInFront = window?.lifecycle?.currentState == Lifecycle.State.RESUMED
    // After an update, React Native may still know only the previous window. Dialogs would open there.
    if (!isInFront || reactContext.currentActivity !== window) host.onHostPause()
    window?.reactDelegate?.run {
      if (isInFront) onHostResume()
      loadApp()
    }
  }

  private fun isScriptOnTrial() =
    firstContentAt.let { it == null || SystemClock.uptimeMillis() - it < TRIAL_MS }

  /** `launchedUpdateId` is null if `expo-updates` is disabled or can't read its storage. */
  private fun canReplaceScript() =
    UpdatesControllerRegistry.controller?.get()?.launchedUpdateId != null
}
