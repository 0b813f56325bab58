#pragma once

class Component;

/// Makes every manager and reader known before anything is loaded.
class GameData {
public:
    /// Registers all modules and begins loading; `host` is the root component, which carries long roads.
    static void InitDataAndModule(Component& host);

    /// The managers that run in every frame.
    static void InitManagers();
    /// Opens the socket layer and registers who handles what the server sends.
    static void InitNetwork();

private:
    static void InitAllModules();
};
