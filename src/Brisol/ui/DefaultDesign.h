#pragma once

class SceneObject;
class WindowStyles;
struct WindowDefine;

/// For a window that nobody has laid out yet: a sheet with its widgets in a column, so that it can be tried.
SceneObject* BuildDefaultDesign(const WindowDefine& window, const WindowStyles& styles, SceneObject* parent);
