#pragma once
#include <string>

#include "platform/Component.h"

/// Has crashes reported, once the player has accepted the agreement or is in the world.
class VantrelException : public Component {
public:
    struct Settings {
        std::string appId, channel, user;  // as the service knows the game
        bool bConfigDebugMode = false;
        int scene = 3450;  // the service's number for where the reports belong
    };
    /// A phone build sets it to the start of its service. Without one nothing is reported.
    static inline Delegate<void(const Settings&)> Start;

    void OnAwake() override;
    void Fields(FieldVisitor& v) override;

private:
    void Init();
    Settings m_settings;
    std::string m_appIdIOS, m_appIdAndroid;  // in place of appId there
};
