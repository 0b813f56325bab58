#pragma once
#include <string>

#include "platform/Component.h"

/// Reports to the network whose adverts bring players: that the game has started, that somebody has made a
/// character, and purchases. Only in a build for that network.
class TouTiaoAds : public Component {
public:
    /// Null, with an error line, without the root scene.
    static TouTiaoAds* Instance();

    /// Once.
    void Init();
    void TTADS_Init(const std::string& appid, const std::string& channelID, int enableLog, int enableSession);
    void TTADS_SetUserID(const std::string& id);
    void TTADS_CreateGameRole(const std::string& name);
    void TTADS_Register();
    /// `money` in yuan, `coin` the silver that it brings.
    void TTADS_Purchase(const std::string& type, const std::string& name, const std::string& id, int count,
                        const std::string& payWay, int money, int coin);
    void TTADS_UpdateLevel(int level);
    void TTADS_CustomMsg(const std::string& infos);
    /// "1" when the player comes back to the game, "0" when he leaves it.
    void TTADS_OnFocus(const std::string& infos);
    /// A text that looks like an order's number, from the date, the time and chance.
    static std::string GetRandom1();

    void OnAwake() override;
    void OnDestroy() override { TTADS_SetUserID(""); }
    void Fields(FieldVisitor& v) override;

private:
    // As the network knows the game.
    std::string appID = "100000", channelID = "toutiao", RegisterPlatform = "wx";
    bool EnableLog = false, EnableSession = true;
    bool bInited = false;
};
