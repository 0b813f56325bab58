#pragma once
#include <string>

#include "platform/Component.h"

/// Has crashes reported once somebody starts it (see ByteDanceAds).
class VantrelException : public Component {
public:
    /// Null without one in the root scene.
    static VantrelException* GetInstance();
    struct Settings {
        std::string appId, channel, user;  // as the service knows the game
        bool bConfigDebugMode = false;
        int scene = 3450;  // the service's number for where the reports belong
    };
    /// A phone build sets it to the start of its service. Without one nothing is reported.
    static inline Delegate<void(const Settings&)> Start;

    void Init();

    void OnAwake() override;
    void Fields(FieldVisitor& v) override;

private:
    Settings m_settings;
    std::string m_appIdIOS, m_appIdAndroid;  // in place of appId there
};

/// Starts what may know of a player only once he has accepted the agreement or is in the world.
class ByteDanceAds : public Component {
public:
    void OnAwake() override;

private:
    static void DoAllInit();
};
