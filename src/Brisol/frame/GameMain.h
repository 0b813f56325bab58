#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "Brisol/frame/GameReLogin.h"
#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/Math.h"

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

/// What the frame, the windows and the settings ask of the local player's character.
class LocalPlayer {
public:
    virtual ~LocalPlayer() = default;
    virtual bool IsDied() const = 0;
    virtual std::int32_t GetMapID() const = 0;
    struct QuestState {
        std::int8_t chState;
        bool bDone;
    };
    /// None for a quest that the player has never had.
    virtual std::optional<QuestState> FindQuestInfoById(std::int32_t nQuestId) const = 0;
    /// None for a skill that the player doesn't have.
    virtual std::optional<std::int32_t> GetSkillLevel(std::uint16_t ustSkillID) const = 0;
    /// Writes what only this device knows of the player to the local character file.
    virtual void SaveData() = 0;
    /// Lets time do its work: power grows back, finished breakthroughs are settled.
    virtual void OnSecond() = 0;

    virtual std::string GetPlayersName() const = 0;
    virtual Vec3 GetPos() const = 0;
    /// Bound and free together.
    virtual std::uint32_t GetAllMoney() const = 0;
    virtual std::uint32_t GetAllSliver() const = 0;
    /// How many pieces of an item the bag holds, and how many slots are free.
    virtual std::int64_t GetItemCount(std::uint16_t ustItemID) const = 0;
    virtual std::int32_t GetNullItemCount() const = 0;

    /// 0 for a variable without a value.
    virtual std::int16_t GetCharVar(std::int32_t nID) const = 0;
    /// The double-hour of the player's day, 0 to 11.
    virtual std::uint8_t GetChrono() const = 0;

    /// Whether monthly card 1 or 2 is valid, and whether the growth fund was bought.
    virtual bool QZ_IsMonthlyCard(std::int32_t nCard) const = 0;
    virtual bool QZ_IsChengZhangJiJinVip() const = 0;
    /// How many times as fast a battle may be shown.
    virtual float GetCurFightSpeed() const = 0;
};

/// The game main object: the game's state and the local player. Its phases watch the connection, follow the
/// loading of a map and hand out what the server has sent.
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

    /// Back to the login screen, wherever the game is.
    void ExitGame();

    /// The way back after a lost connection.
    GameReLogin& ReLogin() { return m_ReLogin; }
    /// The loading screen was opened for the map of a login.
    bool IsLoginingMap() const { return m_bIsLoginingMap; }
    void SetIsLoginingMap(bool bLogining) { m_bIsLoginingMap = bLogining; }
    bool NeedIDCardCheck() const { return m_bNeedIDCardCheck; }
    void SetNeedIDCardCheck(bool bNeed) { m_bNeedIDCardCheck = bNeed; }

    /// The picture of a profession's head.
    static std::string GetPlayerImage(std::int32_t nProfession);

    /// How far loading has come, for the progress screens.
    void SetLoadInfo(std::string_view strText, float fPercent);
    const std::string& GetLoadInfo() const { return m_strLoadInfo; }
    float GetLoadPercent() const { return m_fLoadPercent; }

    void SingletonBeforeUpdate(const FrameTime& time) override;
    void SingletonUpdate(const FrameTime& time) override;
    void SingletonAfterUpdate(const FrameTime& time) override;

    /// Null outside of the world.
    static inline LocalPlayer* m_GameMainPlayer = nullptr;

private:
    GameMain();
    void NetWork_Ping(double now);
    void CheckReqEnterWorldTimeout(double now);

    eGameState m_eGameState = eGameState::eLoadGameFirstData;
    GameReLogin m_ReLogin;
    ReqEnterWorldTimeoutCheck m_EnterWorldTimeout;
    std::string m_strLoadInfo;
    double m_fTime = 0, m_fTime_SendPingMsg = 0, m_fReqEnterWorldTime = 0;
    float m_fLoadPercent = 0;
    bool m_bClickReqEnterWorld = false;
    bool m_bIsLoginingMap = false;
    bool m_bNeedIDCardCheck = false;
};
