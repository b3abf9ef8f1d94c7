package com.uvesma.zumivo.pagestorage

import android.webkit.CookieManager
import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Clears the storage of all web views, which no package offers. Cookies stay, because React Native can delete them. */
class PageStorageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageStorage")

    AsyncFunction("clear") {
      WebStorage.getInstance().deleteAllData()
      // Saves the earlier deletion of the cookies. Otherwise they would return if the process ended within 30 seconds.
      CookieManager.getInstance().flush()
    }.runOnQueue(Queues.MAIN)
  }
}
