package com.uvesma.zumivo.pagestorage

import android.webkit.WebStorage
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** No package empties what the pages of all web views have stored. */
class PageStorageModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("PageStorage")

    AsyncFunction("clear") {
      WebStorage.getInstance().deleteAllData()
    }.runOnQueue(Queues.MAIN)
  }
}
