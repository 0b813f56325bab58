/*
 * Splits a long text from the string table into lines and lists each as a label of its own. A line
 * with a web address gets an enabled collider, and a touch copies the address to the clipboard.
 * OpenLink first tries the same copy on the link's own text and opens the window only when no
 * address is found there. Both closing buttons end in Close, which reports the choice to the
 * caller of Show.
 */
#include "Brisol/login/UserAgreementContentLogic.h"

#include "Brisol/player/LogicCommon.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/UICommon.h"

namespace {

constexpr std::string_view kLineEnd = "|r";

// Empty lines are dropped: "a|r|rb" gives "a" and "b".
std::vector<std::string> Lines(std::string_view text) {
    std::vector<std::string> lines;
    while (!text.empty()) {
        // Without a further mark find returns npos, and the minimum turns that into the rest of
        // the text.
        const std::size_t end = std::min(text.find(kLineEnd), text.size());
        if (end > 0) lines.emplace_back(text.substr(0, end));
        // For a last line "ab" without a mark, end + 2 is 4 but the size is 2; remove_prefix must
        // not go past the end.
        text.remove_prefix(std::min(end + kLineEnd.size(), text.size()));
    }
    return lines;
}

/// One line of a document: a label without widgets of its own.
struct AgreementLine : RowBinder {};

// False means that nothing was copied, which OpenLink takes as the sign to show the document.
bool CopyLink(SceneObject* link) {
    const Label* label = link ? link->GetBelow<Label>() : nullptr;
    const std::string address = label ? UICommon::AnalyzeURLFromUILabel(label->Text()) : "";
    if (address.empty()) return false;
    LogicCommon::SetTextToClipBoard(address);
    MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_URLCopySucceed);
    return true;
}

}  // namespace

void SetLinkText(const Component* link, std::string text) {
    if (link) SetText(link->Owner()->GetBelow<Label>(true), std::move(text));
}

void UserAgreementContentLogic::InitData() {
    BindClick(GetUI()->Getbtn_AgreeObject(), &UserAgreementContentLogic::btn_AgreeOnButtonClick);
    BindClick(GetUI()->Getbtn_CloseObject(), &UserAgreementContentLogic::btn_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void UserAgreementContentLogic::Show(eUserAgreement_String_EnumType eTitle,
                                     eUserAgreement_String_EnumType eContent, AgreeCallBack callback) {
    if (!GetUI()) return;
    m_pAgreeCallBack = std::move(callback);
    SetVisible(true);
    SetText(GetUI()->GetLabel_AgreementTitleObject(), CUserAgreement_StringTable::GetString(eTitle));
    const std::vector<std::string> lines = Lines(CUserAgreement_StringTable::GetString(eContent));
    FillList<AgreementLine>(
        GetUI()->GetTableObject(), GetUI()->GetLabel_AgreementContentObject(), lines.size(),
        [this](AgreementLine& line) { BindClick(&line, &UserAgreementContentLogic::_url_text_click); },
        [&lines](AgreementLine& line, std::size_t i) {
            SetText(line.Owner()->Get<Label>(), lines[i]);
            line.Owner()->GetOrAdd<BoxCollider>()->SetEnabled(
                !UICommon::AnalyzeURLFromUILabel(lines[i]).empty());
        });
    if (ScrollView* view = GetUI()->GetScrollViewObject()) view->ResetPosition();
}

void UserAgreementContentLogic::OpenLink(SceneObject* link, eUserAgreement_String_EnumType eTitle,
                                         eUserAgreement_String_EnumType eContent) {
    if (!CopyLink(link)) GetInstance()->Show(eTitle, eContent);
}

void UserAgreementContentLogic::_url_text_click(SceneObject* line) {
    CopyLink(line);
}

void UserAgreementContentLogic::Close(bool bAgree) {
    SetVisible(false);
    // Taken out before the call, so a callback that opens another text does not lose the callback
    // it passes along.
    std::exchange(m_pAgreeCallBack, {})(bAgree);
}
