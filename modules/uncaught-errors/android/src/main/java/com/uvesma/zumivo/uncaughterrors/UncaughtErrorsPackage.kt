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
  private var window = WeakReference<ReactActivity>(null)

  /** Expo asks whenever a window opens. */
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

  /** After an error React Native forgets the window, until another script gets it back. */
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
    // While it does, `expo-updates` looks for a better script, and ends the application itself if there is none.
    if (!(canReplaceScript() && isScriptOnTrial())) throw exception
    failed = WeakReference(host.currentReactContext)
  }

  /** Without its window the better script would run and draw nowhere. */
  override fun onDidCreateReactInstance(useDeveloperSupport: Boolean, reactContext: ReactContext) {
    // A busy phone tells of the bad script only after its error: with a window that one would run again.
    if ((failed ?: return).get() === reactContext) return
    failed = null
    val window = openWindow()
    val isInFront = window?.lifecycle?.currentState == Lifecycle.State.RESUMED
    // `expo-updates` says that the former window is in front, or none. The script would show its dialogs there.
    if (!isInFront || reactContext.currentActivity !== window) host.onHostPause()
    window?.reactDelegate?.run {
      if (isInFront) onHostResume()
      loadApp()
    }
  }

  private fun isScriptOnTrial() =
    firstContentAt.let { it == null || SystemClock.uptimeMillis() - it < TRIAL_MS }

  /** `expo-updates` knows of no script, not even the packaged one, when it is off or can't open what it keeps. */
  private fun canReplaceScript() =
    UpdatesControllerRegistry.controller?.get()?.launchedUpdateId != null
}
