#pragma once
#include "Brisol/login/SelectUI.h"
#include "Brisol/ui/Logic.h"

struct MsgAckChar2;

struct SPlayerInfo_SL {
    std::uint32_t SlotCharacterID = 0;
    std::int16_t stWhichSlot = 0;  // the server's number of the slot
    bool bIsDel = false;           // the server has marked the character for deletion
    std::string name;
    int level = 0;
    int profession = 0;
    int sex = 0;
};

/// The characters of the account, of which the window shows the first, and the way from there into the world.
class SelectLogic : public LogicOf<SelectLogic, SelectUI> {
public:
    void UpdateUI(const FrameTime& time) override;

    /// Keeps a character of the server's list, or what is new about it.
    void AddPlayer(const MsgAckChar2& message);
    void ClearSelectLogicInfo();
    bool IsHavePlayer() const { return !m_listPlayer.empty(); }
    /// The slot of a new character, or -1 when the account is full.
    int GetNullIndex() const;

    /// Sends the character into the world, if there is one; also one that is marked for deletion.
    void OnTryEnterWorld();
    void OnCreateBtnClick(SceneObject* = nullptr);
    /// Whom the scene behind the windows shows, by profession and sex; a profession of -1 is nobody.
    static inline Delegate<void(std::int32_t, std::int32_t)> OnPlayerShow;

    void SetVisible(bool bShow) override;
    /// One answer to an account binding ends the offer.
    void HideBindAccount();

protected:
    void InitData() override;

private:
    void btn_EnterOKOnButtonClick(SceneObject*) { OnTryEnterWorld(); }
    void ReturnSelectOnButtonClick(SceneObject*);
    void btn_BindUserOnButtonClick(SceneObject*);
    void OnPlayerBtnClick(SceneObject*) { SetCurSelUI(0); }
    /// The one that goes into the world; the login settings remember it.
    void SetCurSelUI(int nIndex);
    void EnterWorldTimedOut();
    void RefeashUIRoleInfo();
    const SPlayerInfo_SL* ChosenPlayer() const;

    std::vector<SPlayerInfo_SL> m_listPlayer;
    int m_nCurSelIndex = -1;  // in the list
};
