#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

class LocalPlayer;
class PhotoStage;
enum class PhotoStageIndex : std::int32_t;
struct MsgAckEnterWorld2;
struct MsgHeader;

enum class eGameState {
    eLoadGameFirstData,
    eLogin,
    eSelect,
    eCreate,
    eLoading,
    eGame,
    eArena,
    eProbe,
    eFight,
    eEditor,
    eGameStateMax,
};

/// The game main object: the game's state and the local player. Its phases watch the connection, follow the
/// loading of a map and hand out what the server has sent. What needs the whole game for it is in
/// start/GameMainRoad.cpp.
class GameMain : public Singleton {
public:
    using ReqEnterWorldTimeoutCheck = Delegate<void()>;

    static GameMain* GetInstance();

    eGameState GetGameState() const { return m_eGameState; }
    /// Also opens the windows of the new state. Nothing happens when it is the current one.
    void SwitchGameState(eGameState state);

    /// Asks to enter the world with a character. Ignored while an earlier request is unanswered; `timeout` is
    /// called when there is no answer after five seconds.
    void ReqEnterWorld(std::int16_t stWhichSlot, std::uint32_t dwCharacterID,
                       ReqEnterWorldTimeoutCheck timeout);
    /// The request has been answered or has lost its meaning.
    void RefEnterWorldInfo() { m_bClickReqEnterWorld = false; }
    bool IsReqEnterWorld() const { return m_bClickReqEnterWorld; }
    /// The server lets a character in: makes the local player and goes to its map. After a lost connection
    /// the player goes on where it was.
    void AckEnterWorld(const MsgHeader& header, const MsgAckEnterWorld2& answer);
    /// To another map, at that place (x and z) or at the map's birth point. The main city has no scene.
    void ChangeLand(std::int32_t nMapID, std::optional<Vec2> place = std::nullopt);

    /// Back to the login screen, wherever the game is.
    void ExitGame();

    /// The loading screen was opened for the map of a login.
    bool IsLoginingMap() const { return m_bIsLoginingMap; }
    void SetIsLoginingMap(bool bLogining) { m_bIsLoginingMap = bLogining; }
    bool NeedIDCardCheck() const { return m_bNeedIDCardCheck; }
    void SetNeedIDCardCheck(bool bNeed) { m_bNeedIDCardCheck = bNeed; }

    /// The picture of a profession's head.
    static std::string GetPlayerImage(std::int32_t nProfession);
    /// The one of a man or a woman, for maps (without the head) or for stories.
    static std::string GetPlayerImage(std::int32_t nProfession, std::int32_t nSex, bool bStory, bool bMap);

    /// The places where a window shows creatures of the world: new ones, or null before there are any.
    static PhotoStage& CreatePhotoStage(PhotoStageIndex uIndex);
    static PhotoStage* GetPhotoPhotoStage(PhotoStageIndex uIndex);

    /// How far loading has come, for the progress screens.
    void SetLoadInfo(std::string_view strText, float fPercent);
    const std::string& GetLoadInfo() const { return m_strLoadInfo; }
    float GetLoadPercent() const { return m_fLoadPercent; }

    void SingletonBeforeUpdate(const FrameTime& time) override;
    void SingletonUpdate(const FrameTime& time) override;
    void SingletonAfterUpdate(const FrameTime& time) override;

    /// Null outside of the world (player/LocalPlayer.h).
    static inline LocalPlayer* m_GameMainPlayer = nullptr;

private:
    GameMain();
    ~GameMain() override;
    void NetWork_Ping(double now);
    void CheckReqEnterWorldTimeout(double now);

    std::unique_ptr<LocalPlayer> m_player;
    eGameState m_eGameState = eGameState::eLoadGameFirstData;
    ReqEnterWorldTimeoutCheck m_EnterWorldTimeout;
    std::string m_strLoadInfo;
    double m_fTime = 0, m_fTime_SendPingMsg = 0, m_fReqEnterWorldTime = 0;
    float m_fLoadPercent = 0;
    bool m_bClickReqEnterWorld = false;
    bool m_bIsLoginingMap = false;
    bool m_bNeedIDCardCheck = false;
};
