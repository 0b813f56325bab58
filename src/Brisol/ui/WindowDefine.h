#pragma once
#include <memory>
#include <span>
#include <string_view>

#include "Brisol/ui/Logic.h"
#include "Brisol/ui/eAllUIs.h"

/// One window of the client: its root object's name, the class of its widgets and how its controller is made.
struct WindowDefine {
    eAllUIs type;
    std::string_view root;
    const ComponentType* ui;
    std::unique_ptr<Logic> (*create)();
};

/// A window with a controller of its own.
template <typename T>
WindowDefine WindowOf(eAllUIs type, std::string_view root) {
    s_windowType<T> = type;
    return {type, root, &kComponentType<typename T::Widgets>,
            []() -> std::unique_ptr<Logic> { return std::make_unique<T>(); }};
}

/// The controller of a window that only shows its design.
template <typename UI>
class PlainLogic : public LogicOf<PlainLogic<UI>, UI> {};

template <typename UI>
WindowDefine PlainWindow(eAllUIs type, std::string_view root) {
    return WindowOf<PlainLogic<UI>>(type, root);
}

// Each area names its windows in a file of its own, HomeWindows.cpp for the home.
std::span<const WindowDefine> SharedWindows();
std::span<const WindowDefine> LoginWindows();
std::span<const WindowDefine> ItemWindows();
std::span<const WindowDefine> RosterWindows();
std::span<const WindowDefine> WorldMapWindows();
std::span<const WindowDefine> QuestWindows();
std::span<const WindowDefine> HomeWindows();
std::span<const WindowDefine> ShopWindows();
std::span<const WindowDefine> FightWindows();
