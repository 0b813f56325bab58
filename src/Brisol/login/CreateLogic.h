#pragma once
#include <string>

#include "Brisol/login/CreateUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct MsgAckCreateCheckName;

/// A new character: its name and one of the sets of base attributes, both drawn until the player likes them.
class CreateLogic : public LogicOf<CreateLogic, CreateUI> {
public:
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    static void OnCheckName(const MsgHeader& header, const MsgAckCreateCheckName& message);
    /// Somebody has asked for a character.
    static inline Delegate<void()> OnRegister;

protected:
    void InitData() override;

private:
    void Btn_EnterOnButtonClick(SceneObject*);
    void Btn_RandomOnButtonClick(SceneObject* = nullptr);
    void Btn_RandomProOnButtonClick(SceneObject* = nullptr);
    /// Chooses a profession, which decides the sex, and that the names.
    void OnClickBtn(std::uint16_t profession);
    /// The server accepts the name: asks it for the character.
    void ShowCreateSucc();
    std::string GetRandName();

    std::string createPlayerName;  // the one that the server was asked about
    bool m_isNameAsked = false;
    std::int32_t m_nBronProId = 1;
    std::uint16_t m_nCountry = 1;  // the profession
    std::uint8_t m_nSex = 0;       // 1: a woman
    std::pair<int, int> m_lastName{-1, -1};
};
