#pragma once

class Button;
class SceneObject;

/// A button that shows a part of its window, or hides it. What a window or a design lacks is skipped.
void BindPanelButton(Button* button, SceneObject* panel, bool bShows);
