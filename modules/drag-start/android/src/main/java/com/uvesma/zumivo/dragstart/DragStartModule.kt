package com.uvesma.zumivo.dragstart

import android.content.Context
import android.graphics.Rect
import android.os.Build
import expo.modules.kotlin.AppContext
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import expo.modules.kotlin.views.ExpoView

class DragStartModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("DragStart")

    View(DragStartView::class) {}
  }
}

/** A view in which a swipe from the edge of the screen doesn't trigger the system's back gesture. */
class DragStartView(context: Context, appContext: AppContext) : ExpoView(context, appContext) {
  override fun onSizeChanged(width: Int, height: Int, formerWidth: Int, formerHeight: Int) {
    super.onSizeChanged(width, height, formerWidth, formerHeight)
    // Versions before Android 10 have no back gesture.
    if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q)
      systemGestureExclusionRects = listOf(Rect(0, 0, width, height))
  }
}
