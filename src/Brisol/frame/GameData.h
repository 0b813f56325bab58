#pragma once

class Component;

/// Makes every manager and reader known before anything is loaded.
class GameData {
public:
    /// Registers all modules and begins loading; `host` is the root component, which carries long roads.
    static void InitDataAndModule(Component& host);

private:
    static void InitAllModules();
};
