#pragma once

/// Makes the classes of this folder known to files of scene objects. Call it once, at start-up.
void RegisterWidgetComponents();
