#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

struct MsgAckScript;
struct MsgHeader;
struct MsgScriptReqShowQuestDlg;
struct MsgSetDialogName;

/// The talk with somebody. The server leads it: the client tells whom the player has come up to and what the
/// player answers. The dialogue window shows it.
class WQ_NpcChatDialogData {
public:
    static WQ_NpcChatDialogData* GetInstance();
    void RegisterMessages();

    /// The player has come up to somebody: by the numbers in the content table and on the server.
    void SetNpc(std::int32_t nNpcID, std::int32_t nServerID);
    /// The same for developers, who talk to whomever they name.
    void SetTalkNpc(std::int32_t nNpcID, std::int32_t nServerID);
    /// The player has chosen an answer, by its place in the list.
    void SetCurSelItemIndex(std::size_t nIndex);
    /// The player wants to hear the next part of a text without answers.
    void Next();
    /// The player leaves.
    void CancelScript();
    /// A quest of the player's is in another state. Who talks just now may have more to say afterwards.
    void OnQuestChanged(std::int32_t nQuestID);
    /// The talk is over, or the fight that it has led to: whoever has more to say goes on.
    void TryTalkAgain();
    /// Each frame. The window stays until the server goes on, 5 seconds at most, and takes no second answer.
    void Update(double seconds);

    // What the window shows.

    enum class Kind { Script /* answers */, Quests /* to talk about */, Text /* and the last answers */ };
    struct Answer {
        std::string text;
        std::int32_t questId = -1;
    };
    Kind GetKind() const { return m_kind; }
    std::int32_t GetNpcID() const { return m_nNpcId; }
    std::string GetNpcName() const;
    const std::string& GetText() const { return m_szText; }
    const std::vector<Answer>& GetSelectList() const { return m_listSelectInfo; }
    /// With head, name and level; else the words alone.
    bool IsShowHead() const { return m_bShowHead; }
    bool IsShowNext() const { return m_bShowNext; }
    /// Seconds that a text says are left; 0 for none.
    std::int64_t GetTimeLeft() const;

private:
    void TurnTo(std::int32_t nNpcID, std::int32_t nServerID);
    void ReqScript(int nItem);
    void OnAckScript(const MsgHeader& header, const MsgAckScript& message);
    void OnShowQuests(const MsgHeader& header, const MsgScriptReqShowQuestDlg& message);
    void OnDialogName(const MsgHeader& header, const MsgSetDialogName& message);
    void ShowAnswers(const std::string& line);
    void Show(Kind kind, std::string text, std::vector<Answer> answers);
    void CloseDialog();
    /// Who has joined during the talk comes forward after it.
    void PresentNewcomers();

    Kind m_kind = Kind::Text;
    std::int32_t m_nNpcId = -1;  // in the content table
    std::int32_t m_nServerID = 0;
    std::string m_strNpcName, m_szText;
    std::vector<Answer> m_listSelectInfo;
    std::int64_t m_endTime = 0;  // of a text, by the server's clock
    std::int32_t m_nChangedQuest = 0;
    std::vector<std::int64_t> m_heroes;  // whom the player had when the talk began
    std::optional<double> m_waited;      // seconds since the server was asked
    bool m_bShowHead = false, m_bShowNext = false;
    bool m_bTalking = false;  // the server has not yet ended the talk
};
