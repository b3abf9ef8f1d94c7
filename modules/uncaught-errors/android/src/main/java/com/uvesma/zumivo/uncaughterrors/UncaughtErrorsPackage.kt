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
 * `expo-updates` handles errors until 10 seconds after the first content. This limit is a little shorter, so that no
 * error near the limit remains unhandled.
 */
private const val TRIAL_MS = 9_500L

/**
 * Crashes the app on an uncaught JavaScript error, because the window would otherwise stay blank. Right after the start,
 * `expo-updates` first looks for a fixed version.
 *
 * React Native crashes the app only if no error handler is registered, but `expo-updates` always registers a handler.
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

  /** The failed instance, until a new instance replaces it. */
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

  /** Attaches the fixed version to the window. Otherwise, nothing would be rendered. */
  override fun onDidCreateReactInstance(useDeveloperSupport: Boolean, reactContext: ReactContext) {
    // On a busy phone, this function may be called for the failed instance only after the error.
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
