package com.uvesma.zumivo.pagestorage

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Clears the storage of all web views, except cookies. */
class PageStorageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageStorage")

    AsyncFunction("clear") {
      WebStorage.getInstance().deleteAllData()
      // React Native has just deleted the cookies. Saves the deletion now, because Android would wait up to 30 seconds.
      CookieManager.getInstance().flush()
    }.runOnQueue(Queues.MAIN)
  }
}
