/*
 * Runs the creation of a character. Opening the window sets the profession, draws a random name
 * and a random set of starting attributes, and the player may redraw both. Enter checks the name
 * here and then asks the server about it. OnCheckName takes the answer, and only a free name leads
 * to ShowCreateSucc, which sends the second request with the character itself. LoginSession is
 * told of each question and answer, and Enter is disabled while it is busy.
 */
#include "Brisol/login/CreateLogic.h"

#include "Brisol/config/BaiJiaXingConfig.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/login/SelectLogic.h"
#include "Brisol/messages/LoginMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/state/GameData.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/UnManagedHelper.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

namespace {
constexpr std::uint16_t kProfession = 1;  // the only one that new players can be
constexpr int kLongestName = 32;          // bytes, as the request holds them
}  // namespace

void CreateLogic::InitData() {
    BindClick(GetUI()->GetBtn_EnterObject(), &CreateLogic::Btn_EnterOnButtonClick);
    BindClick(GetUI()->GetBtn_RandomObject(), &CreateLogic::Btn_RandomOnButtonClick);
    BindClick(GetUI()->GetBtn_RandomProObject(), &CreateLogic::Btn_RandomProOnButtonClick);
    if (Input* name = GetUI()->Getinput_usenameObject()) name->limit = kLongestName;
}

void CreateLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    // Comes before the random name, because it sets m_nSex, which decides the list of given names.
    OnClickBtn(kProfession);
    Btn_RandomOnButtonClick();
    Btn_RandomProOnButtonClick();
    GameData::GetInstance()->OpenSelectLightMap();
}

void CreateLogic::OnClickBtn(std::uint16_t profession) {
    constexpr std::uint16_t kOfWomen[] = {3, 4, 6, 8};
    m_nCountry = profession;
    // The professions 3, 4, 6 and 8 give 1 and the others 0, so kProfession gives 0.
    m_nSex = std::ranges::find(kOfWomen, profession) != std::end(kOfWomen) ? 1 : 0;
    SelectLogic::OnPlayerShow(m_nCountry, m_nSex);
}

void CreateLogic::UpdateUI(const FrameTime&) {
    Button* enter = IsShow() ? GetUI()->GetBtn_EnterObject() : nullptr;
    // Keeps a second request from starting while one is open. A hidden window is left alone.
    if (enter) enter->SetEnabled(!LoginSession::GetInstance()->IsBusy());
}

void CreateLogic::Btn_RandomOnButtonClick(SceneObject*) {
    if (Input* name = GetUI()->Getinput_usenameObject()) name->SetValue(GetRandName());
}

/// Never the name that was drawn last, unless there is only one.
std::string CreateLogic::GetRandName() {
    const BaiJiaXingConfig& names = *BaiJiaXingConfig::Instance();
    const std::vector<std::string>& familyNames = names.m_vecString_Xing;
    const std::vector<std::string>& givenNames =
        m_nSex == 1 ? names.m_vecString_Ming_Gril : names.m_vecString_Ming;
    const auto families = static_cast<int>(familyNames.size()), given = static_cast<int>(givenNames.size());
    // An empty list gives an empty name, which Enter refuses. Both lists of given names must be
    // filled, whichever is used, and the check keeps rand from being asked for a number out of
    // none.
    if (families < 1 || names.m_vecString_Ming.empty() || names.m_vecString_Ming_Gril.empty()) return {};
    std::pair<int, int> name;
    // Compares the pair of indexes and draws again on a repeat. With 1 family name and 3 given
    // names there are 3 pairs, so a repeat is redrawn. With 1 and 1 the loop must end after one
    // draw, or it would run for ever.
    do {
        name = {UnManagedHelper::rand(families), UnManagedHelper::rand(given)};
    } while (name == m_lastName && families * given > 1);
    m_lastName = name;
    return familyNames[static_cast<std::size_t>(name.first)] +
           givenNames[static_cast<std::size_t>(name.second)];
}

void CreateLogic::Btn_RandomProOnButtonClick(SceneObject*) {
    const CHeroBronPro_wqTable* sets = CHeroBronPro_wqTable::Instance();
    const std::int32_t before = m_nBronProId;
    // Draws until the set differs from the one on display. A table with a single row has no other,
    // so its repeat is accepted.
    do {
        m_nBronProId = sets->RandomProId();
    } while (m_nBronProId == before && sets->Rows().size() > 1);
    const CHeroBronPro_wqPair* set = sets->GetHeroBronPro_wqPair(m_nBronProId);
    // The pointer to a member lets one lambda fill all four labels. Without a set they are emptied
    // and do not keep old numbers.
    const auto show = [set](Label* label, std::int32_t CHeroBronPro_wqPair::*value) {
        SetText(label, set ? std::to_string(set->*value) : "");
    };
    show(GetUI()->GetLabel_Pro1Object(), &CHeroBronPro_wqPair::m_nBiLi);
    show(GetUI()->GetLabel_Pro2Object(), &CHeroBronPro_wqPair::m_nShenFa);
    show(GetUI()->GetLabel_Pro3Object(), &CHeroBronPro_wqPair::m_nGengGu);
    show(GetUI()->GetLabel_Pro4Object(), &CHeroBronPro_wqPair::m_nNeiLi);
}

void CreateLogic::Btn_EnterOnButtonClick(SceneObject*) {
    const Input* field = GetUI()->Getinput_usenameObject();
    const std::string name = field ? field->Value() : "";
    // size() counts bytes, so a character of several bytes uses up several of the 32. The limit is
    // checked again here although the input field has it too.
    if (name.empty() || name.size() > kLongestName || !IsNameAllowed(name))
        return MessageBoxLogic::ShowAlarm(eEnumType_NameError);
    // Kept for ShowCreateSucc, which must create the very name that was checked, even if the field
    // has changed by then.
    createPlayerName = name;
    m_isNameAsked = true;
    Send(MsgReqCreateCheckName{.szName = name});
    LoginSession::GetInstance()->Asked();
}

void CreateLogic::OnCheckName(const MsgHeader&, const MsgAckCreateCheckName& message) {
    // The flag is read and cleared in one step. A second answer to the same question finds it
    // false and leaves before it can create another character.
    if (!std::exchange(GetInstance()->m_isNameAsked, false)) return;  // one name makes one character
    // Must come before ShowCreateSucc, which reports a new question to the session.
    LoginSession::GetInstance()->Answered();
    const std::string& text = CString_clientTable::GetString(message.bResult ? eEnumType_CreateCheckNameOK
                                                                             : eEnumType_CreateCheckNameNO);
    DebugCustom::Log(text);
    if (message.bResult)
        GetInstance()->ShowCreateSucc();
    else
        MessageBoxLogic::ShowAlarm(text);
}

void CreateLogic::ShowCreateSucc() {
    // The slot is sought only after the name has been approved. A negative index means that none
    // is free, and then nothing is sent.
    const int slot = SelectLogic::GetInstance()->GetNullIndex();
    if (slot < 0) return MessageBoxLogic::ShowAlarm(eEnumType_PlayerCountIsFull);
    // Sends what the window last settled on: the checked name, the sex and profession from
    // OnClickBtn, and the attribute set on display. The id of the set is narrowed to one byte, so
    // ids in the table must stay within 255.
    Send(MsgCreateChar2{.stWhichSlot = static_cast<std::int16_t>(slot),
                        .create = {.szCharacterName = createPlayerName,
                                   .ucSex = m_nSex,
                                   .usProfession = m_nCountry,
                                   .ucBronProId = static_cast<std::uint8_t>(m_nBronProId)}});
    OnRegister();
    LoginSession::GetInstance()->Asked();
}
