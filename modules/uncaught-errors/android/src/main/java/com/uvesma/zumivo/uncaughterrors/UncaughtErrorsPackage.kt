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
 * After this time, this class handles uncaught errors, because `expo-updates` stops handling them ten seconds after the
 * first content appears.
 */
private const val TRIAL_MS = 9_500L

/**
 * Crashes the app after an uncaught JavaScript error, unless `expo-updates` can load another version. React Native
 * doesn't crash apps that contain `expo-updates`, so the window would stay blank.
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

  /** The React Native instance that has failed and hasn't been replaced yet. */
  @Volatile private var failedInstance: WeakReference<ReactContext>? = null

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
    // Shortly after the start, `expo-updates` handles errors: it loads another version or crashes the app.
    if (!(canReplaceScript() && isScriptOnTrial())) throw exception
    failedInstance = WeakReference(host.currentReactContext)
  }

  /** After an error, renders the app again when `expo-updates` has loaded another version. */
  override fun onDidCreateReactInstance(useDeveloperSupport: Boolean, reactContext: ReactContext) {
    // Waits for the new React instance that replaces the failed one.
    if ((failedInstance ?: return).get() === reactContext) return
    failedInstance = null
    val window = openWindow()
    val isInFront = window?.lifecycle?.currentState == Lifecycle.State.RESUMED
    // Pauses React Native, so that it opens no dialogs in a window that is closed or in the background.
    if (!isInFront || reactContext.currentActivity !== window) host.onHostPause()
    window?.reactDelegate?.run {
      if (isInFront) onHostResume()
      loadApp()
    }
  }

  private fun isScriptOnTrial() =
    firstContentAt.let { it == null || SystemClock.uptimeMillis() - it < TRIAL_MS }

  /**
   * Returns whether `expo-updates` can replace the JavaScript code. `launchedUpdateId` is null if `expo-updates` is
   * disabled or can't read its storage.
   */
  private fun canReplaceScript() =
    UpdatesControllerRegistry.controller?.get()?.launchedUpdateId != null
}
