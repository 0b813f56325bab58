#pragma once
#include <string>

#include "Brisol/state/ChangeLandInfo.h"
#include "platform/Component.h"

/// The component through which the client starts. The root scene sets its fields; it then drives the game
/// frame.
class BrisolRoot : public Component {
public:
    BrisolRoot();
    void OnAwake() override;
    void OnStart() override;
    void Update(const FrameTime& time) override;
    void OnDestroy() override;
    void Fields(FieldVisitor& v) override;

    /// The client's window has the focus, or has lost it: on a phone, another application is in front.
    void OnApplicationFocus(bool bFocus);

private:
    std::string WithPort(const std::string& server) const;

    std::string strProjectName = "Quellins";
    std::string FileServerDomain, FilerServerIP;  // with the port, if it has one
    std::string FileServerPort = "1055";          // else this one counts
    bool m_bResServerUseURL = false;              // the domain counts, not the address
    bool m_bLoadRawResource = false;              // what lies loose in a developer's content folder
    bool m_bLoadFromLocalBundle = false;          // everything comes from the installed package
    bool m_bLocalVersion = false;                 // without a game server
    stChangeLandInfo m_stChangeLandInfo;          // who plays then, and where
    bool UseFakeURL = true;
    std::string MainVersionFakeURL = "config/mainversion.brevok";
    bool m_bAlwaysSkin = false;
    std::int32_t PlatformType = 0;  // who takes payments: a PLATFORM
    std::int32_t AdvPlatform = 0;   // whose adverts bring players: an AdvertisePlatform
    bool m_focused = true;
    bool m_bWinEditorIgnoreIDCheck = false;
    bool bOpenDebugLog = true, bOpenDebugWarn = true, bOpenDebugError = true;
};
