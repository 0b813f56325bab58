#pragma once
#include <memory>
#include <span>
#include <string_view>

#include "platform/Component.h"

class Logic;
enum eAllUIs : std::int32_t;
struct WindowDefine;

/// All windows in the order of their ids, beginning with id 1.
std::span<const WindowDefine> AllWindows();

/// Makes the row classes of all windows known to files of scene objects. Call it once, at start-up.
void RegisterWindowComponents();

/// The window registry: one controller for each window, made once the designs of the windows are loaded.
class AllUIDefines {
public:
    AllUIDefines();
    ~AllUIDefines();

    /// Makes one window's controller, unless it is there, and binds it to the window's root, which must be
    /// active. Popups and the models of rows go off.
    Logic* RegisterLogic(eAllUIs type);

    /// Makes and binds every controller, and hides the windows when all are bound, for binding sees only
    /// active objects. The registry must already be reachable by then: windows call each other while they
    /// hide.
    void RegisterAllLogics();

    /// The window of that root name, or eUI_None.
    static eAllUIs GetType(std::string_view name);
    /// The root name, empty for an unknown id.
    static std::string_view GetName(eAllUIs type);
    Logic* GetLogic(eAllUIs type) const;
    /// Asks every window to hide; a few may refuse.
    void CloseAllUI();
    void Update(const FrameTime& time);
    /// Hides one window and shows another; false, and nothing changed, when either has no controller.
    bool ChangeTo(eAllUIs source, eAllUIs target);

private:
    std::vector<std::unique_ptr<Logic>> m_dicLogics;  // by id - 1; none until it is registered
};
