/*
 * Turns quest texts into Quest definitions on demand and records which quests wait for a variable
 * or an item. Raw texts lie in m_rawBytes until GetQuest first asks for one; CreateQuest then
 * feeds its lines to a QuestReader, which looks up the line's tag in kTags and calls the method of
 * that row. The order of lines counts, as those about a state change the one that was added last.
 * Needs that a state accepts are entered in the manager's variable and item lists during reading,
 * so reading a quest is what puts it there.
 */
#include "Brisol/player/CQuestMgr.h"

#include "Brisol/messages/CScriptWords2.h"
#include "Brisol/player/CItemDetail.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {

// The position of a name is cast to eRewardType, so the order must follow that enum; "Item" gives
// 3.
constexpr std::string_view kRewardTypes[] = {"Money", "Exp",         "SkillExp", "Item",
                                             "Var",   "NoBindMoney", "Honor",    "QianNeng"};
constexpr std::string_view kLinkTypes[] = {"OpenUI", "NPC", "MonsterPos"};

std::uint16_t ItemByName(std::string_view name) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByName(name);
    // An unknown name isn't an error here: the callers store kNoItem and keep the name beside it.
    return item ? item->ustItemID : Reward::kNoItem;
}

/// Reads the lines of a quest text into a definition. Each line begins with a tag, its word 0.
class QuestReader {
public:
    QuestReader(CQuestMgr& quests, Quest& quest) : m_quests(quests), m_quest(quest) {}

    void ReadLine(std::string_view line);

private:
    /// The methods that read a tag's line answer false when a number in it is none or out of range.
    struct Tag {
        std::string_view name;
        // The fewest words a line needs, its tag included.
        int words;
        bool (QuestReader::*read)();
    };
    static const Tag kTags[];

    template <typename... Parts>
    void Error(const Parts&... parts) const {
        std::string text = "Error:" + std::to_string(m_quest.stId);
        (text.append(parts), ...);
        DebugCustom::Log(text);
    }
    // Answers true so that ReadLine, which logs a row for false, doesn't report the same line
    // twice.
    bool WrongType(std::string_view gap = "") const {
        Error("can`t find type", gap, Word(1));
        return true;
    }

    std::string_view Word(int i) const { return m_words->GetWord(i); }
    bool Has(int i) const { return i < m_words->GetWordCount(); }
    /// The words from one on, without gaps.
    std::string Joined(int from) const {
        std::string text;
        for (int i = from; Has(i); ++i) text += Word(i);
        return text;
    }
    // On failure the target keeps its value, so a bad number leaves the default or what an earlier
    // line set.
    template <typename T>
    bool Number(int word, T& value) const {
        const std::optional<T> number = ParseNumber<T>(Word(word));
        if (number) value = *number;
        return number.has_value();
    }
    bool Count(int word, std::int32_t& value) const {
        if (!Number(word, value)) return false;
        // A count below 1 is raised, not refused: 0 and -5 both become 1.
        value = std::max(value, 1);
        return true;
    }
    bool Flag(int word, std::int32_t lowest, bool& value) const {
        std::int32_t number = 0;
        if (!Number(word, number)) return false;
        value = number >= lowest;
        return true;
    }
    /// Word 1 as a place in a list of names.
    template <std::size_t N>
    std::optional<std::uint8_t> Type(const std::string_view (&names)[N]) const {
        for (std::size_t i = 0; i < N; ++i)
            if (m_words->Compare(1, names[i])) return static_cast<std::uint8_t>(i);
        return std::nullopt;
    }
    QuestState& State() { return m_quest.stState.back(); }

    bool Ignore() { return true; }
    template <auto kField>
    bool ReadNumber() {
        return Number(1, m_quest.*kField);
    }
    template <auto kField>
    bool ReadFlag() {
        std::int32_t number = 0;
        if (!Number(1, number)) return false;
        m_quest.*kField = number != 0;
        return true;
    }
    template <auto kField>
    bool ReadStateText() {
        State().*kField = Word(1);
        return true;
    }

    bool ReadName() {
        m_quest.wszName = Word(1);
        return true;
    }
    template <auto kField>
    bool AppendText() {
        m_quest.*kField += Joined(1);
        return true;
    }
    bool ReadCanCancel() {
        return CScriptWords2::IsNumber(Word(1)) ? Flag(1, 1, m_quest.bCanCancel) : WrongType();
    }
    bool ReadCounterTask() {
        return CScriptWords2::IsNumber(Word(1)) ? Number(1, m_quest.shCounterTask) : WrongType();
    }
    bool ReadQuestsBefore() {
        // Starts from the defaults, so a second such line replaces the first entirely. The quest
        // takes the list only when each number read is good; words after the fourth number are
        // ignored.
        auto quests = Quest().sQuest;
        for (int i = 0; i < 4 && Has(i + 1); ++i)
            if (!Number(i + 1, quests[i])) return false;
        m_quest.sQuest = quests;
        return true;
    }
    bool ReadCharVar() {
        std::int16_t variable = 0, value = 0;
        if (!Number(1, variable) || !Number(2, value)) return false;
        m_quest.sCharVar = variable;
        m_quest.sCharVarValue = value;
        return true;
    }

    template <bool kGiven>
    bool ReadReward() {
        const std::optional<std::uint8_t> type = Type(kRewardTypes);
        if (!type) return WrongType(" ");
        Reward reward;
        reward.byType = static_cast<eRewardType>(*type);
        if (reward.byType == eRewardType::eReward_Var) {
            WrongType(" ");
        } else if (reward.byType != eRewardType::eReward_Item) {
            if (!Number(2, reward.nValue)) return false;
        } else {
            // Words 4 to 7 may be left out and then keep the defaults of Reward. A bad number in
            // any of them drops the whole reward, as AddReward comes after these checks.
            reward.wszItem = Word(2);
            reward.ustItemID = ItemByName(Word(2));
            if (!Count(3, reward.nValue) || (Has(4) && !Number(4, reward.usProfession)) ||
                (Has(5) && !Number(5, reward.stQuality)) || (Has(6) && !Number(6, reward.stIntensifyLevel)) ||
                (Has(7) && !Flag(7, 1, reward.bBind)))
                return false;
        }
        m_quest.AddReward(reward, kGiven);
        return true;
    }

    bool ReadState() {
        QuestState state;
        if (!Number(1, state.stId)) return false;
        state.wszState = Joined(2);
        if (!m_quest.AddQuestState(state))
            Error("add quest state:", state.wszState, "the max quest state count:", "20");
        return true;
    }
    bool ReadOpenUI() {
        State().wszOpenUI = Word(1);
        State().wszOpenUIInfo = Word(2);
        return true;
    }
    bool ReadTime() {
        if (!Number(1, State().m_nTime)) return false;
        State().wszEndTimeInfo = Word(2);
        return true;
    }
    template <bool kShown>
    bool ReadNpcs() {
        // Works on a copy so that one bad id leaves the state's map untouched. A later line wins
        // for the same id: after "[ShowNpc] 5|8" and "[HideNpc] 8", 5 is shown and 8 is hidden.
        std::map<std::int32_t, bool> npcs = State().dicNpcShow;
        for (std::string_view part : Split(Word(1), '|')) {
            const std::optional<std::int32_t> id = ParseNumber<std::int32_t>(part);
            if (!id) return false;
            if (*id > 0) npcs[*id] = kShown;
        }
        State().dicNpcShow = std::move(npcs);
        return true;
    }

    /// Word 1 of a need: the number of a variable, or a type.
    bool ReadNeedType(Reward& need) const {
        const std::optional<std::uint8_t> type = Type(kRewardTypes);
        // What is no type name must be the number of a variable: "Item" sets the type and leaves
        // wVar alone, while "120" gives eReward_Var with wVar 120.
        need.byType = type ? static_cast<eRewardType>(*type) : eRewardType::eReward_Var;
        return type || Number(1, need.wVar);
    }
    bool ReadNeed() {
        Reward need;
        if (!ReadNeedType(need)) return WrongType();
        if (CScriptWords2::IsNumber(Word(2))) {
            if (!Number(2, need.ustItemID)) return false;
            // An id that the item table doesn't know is kept; just its name stays unset.
            if (const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(need.ustItemID))
                need.wszItem = item->strItemName;
        } else {
            need.wszItem = Word(2);
            need.ustItemID = ItemByName(Word(2));
        }
        if (!Count(3, need.nValue)) return false;
        if (!State().AddState(need)) {
            Error("add quest state:", Word(2), "the max quest state count:", "4");
            return true;
        }
        // The lists are filled only after the state has taken the need, so a refused need doesn't
        // list the quest.
        if (need.wVar != 0) m_quests.AddTaskVar(need.wVar, m_quest.stId);
        if (need.byType == eRewardType::eReward_Item) m_quests.AddTaskItemByID(need.ustItemID, m_quest.stId);
        return true;
    }
    // Unlike ReadNeed, this takes the item by name alone and adds nothing to the manager's lists.
    bool ReadNeedEx() {
        RewardEx need;
        if (!ReadNeedType(need.sReward)) return WrongType();
        need.sReward.wszItem = Word(2);
        need.sReward.ustItemID = ItemByName(Word(2));
        if (!Count(3, need.sReward.nValue)) return false;
        need.wszDeliverNpc = Word(4);
        if (!State().AddNextStateEX(need))
            Error("add quest needex:", Word(2), "the max quest need count:", "4");
        return true;
    }
    bool ReadLevelUpNeed() {
        LevelUpNeedInfo info;
        std::optional<std::uint8_t> type = Type(kLinkTypes);
        // A number may stand for the name: 2 means the same as "MonsterPos", and 3 is refused,
        // since the list has three entries.
        if (CScriptWords2::IsNumber(Word(1))) type = ParseNumber<std::uint8_t>(Word(1));
        if (!type || *type >= std::size(kLinkTypes)) return WrongType();
        info.byOpenType = static_cast<eLinkType>(*type);
        info.szTitle = Word(2);
        if (!Count(3, info.nValue)) return false;
        if (!State().AddLevelUpNeedTips(info)) Error("the max quest need count:", "4");
        return true;
    }

    CQuestMgr& m_quests;
    Quest& m_quest;
    const CScriptWords2* m_words = nullptr;
};

// A row binds a tag to a method and, through a template argument, often to the field it fills, so
// a tag for a plain field needs just a row.
const QuestReader::Tag QuestReader::kTags[] = {
    {"[Name]", 2, &QuestReader::ReadName},
    {"[Intro]", 2, &QuestReader::AppendText<&Quest::wszIntro>},
    {"[Talk]", 2, &QuestReader::AppendText<&Quest::wszTalkInfo>},
    {"[Level]", 2, &QuestReader::ReadNumber<&Quest::byLevel>},
    {"[Repeat]", 2, &QuestReader::ReadFlag<&Quest::bRepeate>},
    {"[RepeatCount]", 2, &QuestReader::ReadNumber<&Quest::stRepeateCount>},
    {"[PlayerLevel]", 2, &QuestReader::ReadNumber<&Quest::byPlayerLevel>},
    {"[PlayerLevelMin]", 2, &QuestReader::ReadNumber<&Quest::byPlayerLevelMin>},
    {"[PlayerLevelMax]", 2, &QuestReader::ReadNumber<&Quest::byPlayerLevelMax>},
    {"[Reputation]", 2, &QuestReader::ReadNumber<&Quest::wReputation>},
    {"[Profession]", 2, &QuestReader::ReadNumber<&Quest::byProfession>},
    {"[Quest]", 2, &QuestReader::ReadQuestsBefore},
    {"[CharVar]", 2, &QuestReader::ReadCharVar},
    {"[Functional]", 2, &QuestReader::ReadFlag<&Quest::bIsFunctional>},
    {"[CanCancel]", 2, &QuestReader::ReadCanCancel},
    {"[CounterTask]", 2, &QuestReader::ReadCounterTask},
    {"[CanChooseReward]", 2, &QuestReader::Ignore},
    {"[CancenPunish]", 2, &QuestReader::Ignore},
    {"[Reward]", 2, &QuestReader::ReadReward<true>},
    {"[Show]", 2, &QuestReader::ReadReward<false>},
    {"[State]", 2, &QuestReader::ReadState},
    // These change the last state.
    {"[DeliverNpc]", 2, &QuestReader::ReadStateText<&QuestState::wszDeliverNpc>},
    {"[OpenUI]", 2, &QuestReader::ReadOpenUI},
    {"[StateInfo]", 2, &QuestReader::ReadStateText<&QuestState::wszStateInfo>},
    {"[StateDoneInfo]", 2, &QuestReader::ReadStateText<&QuestState::wszStateDoneInfo>},
    {"[NextStateNeed]", 4, &QuestReader::ReadNeed},
    {"[NextStateNeedEx]", 5, &QuestReader::ReadNeedEx},
    {"[LevelUpNeedInfo]", 4, &QuestReader::ReadLevelUpNeed},
    {"[ShowNpc]", 2, &QuestReader::ReadNpcs<true>},
    {"[HideNpc]", 2, &QuestReader::ReadNpcs<false>},
    {"[Time]", 3, &QuestReader::ReadTime},
};

void QuestReader::ReadLine(std::string_view line) {
    const CScriptWords2 words(line);
    // Blank lines and tags without a value are passed over without a log entry.
    if (words.GetWordCount() < 2) return;
    // Points to a local, so the read methods can use Word and Has only during this call.
    m_words = &words;
    const Tag* tag = std::find_if(std::begin(kTags), std::end(kTags),
                                  [&words](const Tag& t) { return words.Compare(0, t.name); });
    // A line ends in one of three ways: too few words logs the tag's name, an unknown tag or a
    // false answer logs the row, and otherwise the line counts as read. The test for the end of
    // the table must come before the call through tag.
    if (tag != std::end(kTags) && words.GetWordCount() < tag->words)
        Error(tag->name);
    else if (tag == std::end(kTags) || !(this->*tag->read)())
        Error("row:", words.GetWord(0));
}

// The pointer outlives later inserts, as std::map doesn't move its nodes. The vector behind it can
// still grow when another quest is read, which invalidates iterators, so a loop over it must not
// call GetQuest for an unread quest.
template <typename Lists>
const std::vector<std::int32_t>* ListOf(const Lists& lists, std::int32_t id) {
    const auto found = lists.find(id);
    return found == lists.end() ? nullptr : &found->second;
}

}  // namespace

CQuestMgr* CQuestMgr::Instance() {
    static auto* const m_instance = new CQuestMgr;
    return m_instance;
}

void CQuestMgr::SetQuestRawByte(std::uint32_t iQuestID, ByteView text) {
    m_rawBytes.try_emplace(static_cast<std::int32_t>(iQuestID), text.begin(), text.end());
}

const Quest* CQuestMgr::GetQuest(std::int32_t nQuestId) {
    // Definitions from SetQuest lie in this map too, so they are found even without a text and
    // take precedence over one.
    if (const auto parsed = m_ParsedQuests.find(nQuestId); parsed != m_ParsedQuests.end())
        return &parsed->second;
    const auto text = m_rawBytes.find(nQuestId);
    if (text == m_rawBytes.end() || nQuestId < kFirstQuest || nQuestId >= kEndQuest) return nullptr;
    return &(m_ParsedQuests[nQuestId] = CreateQuest(DecodeText(text->second), nQuestId));
}

bool CQuestMgr::SetQuest(const Quest& quest) {
    if (quest.stId < kFirstQuest || quest.stId >= kEndQuest) return false;
    // Assigns in place, so a pointer that GetQuest gave out earlier now shows the new definition.
    m_ParsedQuests[quest.stId] = quest;
    return true;
}

// The result isn't stored here, yet its needs are entered in the manager's lists, and a second
// call with the same text enters them again.
Quest CQuestMgr::CreateQuest(std::string_view text, std::int32_t nQuestId) {
    Quest quest;
    // The number isn't checked here and must fit 16 bits; GetQuest passes only 3000 to 5999.
    quest.stId = static_cast<std::int16_t>(nQuestId);
    QuestReader reader(*this, quest);
    std::string_view line;
    for (TextLines lines(text); lines.Next(line);) reader.ReadLine(line);
    return quest;
}

const std::vector<std::int32_t>* CQuestMgr::GetTaskVarList(std::int32_t nVarID) const {
    return ListOf(m_mulmapTaskVar, nVarID);
}

const std::vector<std::int32_t>* CQuestMgr::GetTaskItemList(std::int32_t nItemID) const {
    return ListOf(m_mulmapTaskItem, nItemID);
}

void CQuestMgr::AddTaskVar(std::int32_t nVarID, std::int32_t nTaskID) {
    // Repeats aren't filtered: a quest with two needs for one variable stands in its list twice.
    m_mulmapTaskVar[nVarID].push_back(nTaskID);
}

void CQuestMgr::AddTaskItemByID(std::int32_t nItemID, std::int32_t nTaskID) {
    if (CItemDetail::GetTheItemDetail()->GetItemByID(nItemID)) m_mulmapTaskItem[nItemID].push_back(nTaskID);
}
