#pragma once
#include <cstdint>
#include <vector>

class Button;
class SceneObject;
class WQ_Home_RecruitHeroLogic;
struct CRelationshipHero_wqPair;
struct Entry_RelationshipHeroInfoCtrl;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_RelationHero_GiveGift;
struct Msg_S_C_Ack_Tovu_RelationHero_Log;
struct Msg_S_C_Ack_Tovu_RelationHero_Recruit;
struct RelationshipHero_Log;

/// The page of the recruitment window with heroes that can't be hired. They join who has given them enough.
class RelationshipPage {
public:
    explicit RelationshipPage(WQ_Home_RecruitHeroLogic& window) : m_window(window) {}
    RelationshipPage(const RelationshipPage&) = delete;

    void RegisterMessages();
    void Refresh();

private:
    void FillRow(Entry_RelationshipHeroInfoCtrl& row, const CRelationshipHero_wqPair& hero);
    void ShowGiftHero();
    void ShowGifts();
    static std::vector<std::uint16_t> OwnedGifts();
    static bool CanRelationHeroRecruit(std::int32_t relationshipID);

    void OnGift(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_GiveGift& answer);
    void OnRecruit(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_Recruit& answer);
    void OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RelationHero_Log& answer);
    static void TakeLog(const RelationshipHero_Log& log);

    void Evt_GiveGiftRelationshipHeroOnButtonClick(SceneObject* button);
    void Evt_RecruitRelationshipHeroOnButtonClick(SceneObject* button);
    void Evt_SelectRelationshipHeroIconClick(SceneObject* icon);
    /// False when it can't be given.
    bool Give(std::uint16_t itemID, Button* button);
    void Evt_SelectGiftIconClick(SceneObject* icon);

    WQ_Home_RecruitHeroLogic& m_window;
    std::int32_t m_giftTo = 0;     // the relationship that the panel with the gifts is open for
    std::uint16_t m_heldGift = 0;  // more of it goes as long as its button is held
};
