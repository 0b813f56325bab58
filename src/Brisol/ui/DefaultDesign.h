#pragma once

class SceneObject;
class WindowStyles;
struct WindowDefine;

/// Lays a window out from what its binder declares: a tidy page or popup with every widget in place, for
/// windows that nobody has designed by hand yet. Everything is active, as binding wants it.
SceneObject* BuildDefaultDesign(const WindowDefine& window, const WindowStyles& styles, SceneObject* parent);
