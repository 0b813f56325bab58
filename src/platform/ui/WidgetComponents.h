#pragma once

/// Makes widgets and what stands in 3D known to files of scene objects. Call it once, at start-up.
void RegisterWidgetComponents();
