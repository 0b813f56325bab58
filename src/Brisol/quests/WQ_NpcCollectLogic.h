#pragma once
#include <vector>

#include "Brisol/quests/WQ_NpcCollectUI.h"
#include "Brisol/ui/Logic.h"

struct CCollectRes_wqPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Collect;

/// Gathering herbs and ore: what a place gives, the time it takes, and what was found.
class WQ_NpcCollectLogic : public LogicOf<WQ_NpcCollectLogic, WQ_NpcCollectUI> {
public:
    static void RegisterMessages();

    /// The player has come near something to gather. The first number is that of the map's point, the second
    /// one a row of CCollectRes_wqTable, the third one the thing's own.
    void ShowCollect(std::int32_t nPointIndex, std::int32_t nCollectID, std::int64_t nOnlyID);
    /// Asks for what a point gives, at once: so jars and chests are opened. False for a point that isn't
    /// there or is too far away, with a tip unless its number is none at all.
    static bool ReqCollect(std::int32_t nPointIndex, std::int64_t nOnlyID);

    void Refresh() override;
    void UpdateUI(const FrameTime& time) override;
    void OnCharacterChanged() override { SetVisible(false); }

protected:
    void InitData() override;

private:
    enum class EShowType { eType_ShowInfo, eType_Collecting, eType_Ending };
    struct Found {
        std::uint16_t item = 0;
        std::int64_t count = 0;
    };
    struct Asked {
        std::int64_t onlyId = 0;
        std::int32_t collectId = 0;
        double waited = 0;  // seconds
    };

    void OpenInTurn(const Delegate<void()>& show);
    void Open(EShowType type, std::int32_t collectId);
    void ShowResult(std::int32_t nCollectID, std::int64_t nOnlyID, const std::vector<Found>& found);
    void ShowTitles(const CCollectRes_wqPair& row);
    void ShowItems(const CCollectRes_wqPair& row);
    void Button_StartOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject* button);
    void Button_ResultOkOnButtonClick(SceneObject* button);
    void OnItem(SceneObject* cell);
    /// The thing that an answer is about, which names only its kind, or 0 for any; 0 for none.
    std::int64_t TakeAsked(std::int32_t nCollectID);
    static void OnAckCollect(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Collect& message);

    EShowType m_curShowType = EShowType::eType_ShowInfo;
    std::int32_t m_pointIndex = 0, m_collectID = 0;
    std::int64_t m_onlyID = 0;
    double m_usedTime = 0;  // seconds since the start
    bool m_hasRequestResult = false;
    std::vector<Found> m_found;
    std::vector<Asked> m_asked;  // without an answer so far
};
