#pragma once
#include <string>
#include <string_view>

class SceneObject;

/// Scene objects as XML, so that people can read and write designs:
///
///     <object name="Button_Yes" tag="UI/MessageBox" position="0 -200">
///       <Sprite width="200" height="72" atlas="ui" sprite="button" type="Sliced"/>
///       <Button tweenTarget="Background"/>
///       <object name="Background" active="false"> ... </object>
///     </object>
///
/// An element with a component's class name holds its settings; those that are left out keep their defaults.
/// A reference is the path of a node below the outermost object, "." for that object itself. `layer` is
/// inherited.

/// Makes the objects below the parent, or as roots. They awake when the whole tree stands and its references
/// are set. Null, with one line in the log that names the file, when the text is no object tree.
SceneObject* ReadObjectTree(std::string_view xml, std::string_view fileName, SceneObject* parent = nullptr);

/// Only settings that differ from the defaults are written.
std::string WriteObjectTree(const SceneObject& root);
