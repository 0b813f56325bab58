#pragma once
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/world/CBiology.h"

/// The names under which the colours of names are configured.
struct NameConfig {
    static constexpr std::string_view MasterColor = "SelfPlayNameColor";
    static constexpr std::string_view PlayerColor = "PlayerNameColor";
    static constexpr std::string_view MonsterLowGradeColor = "MonsterLowNameColor";
    static constexpr std::string_view MonsterMidGradeColor = "MonsterMidNameColor";
    static constexpr std::string_view MonsterHighGradeColor = "MonsterHighNameColor";
    static constexpr std::string_view NpcColor = "NpcNameColor";
};

/// Somebody on the map: who comes near is spoken to, unless it is a statue.
class CNpc : public CBiology {
public:
    /// For MapPoints.
    static void RegisterCreator();

    CNpc(std::int64_t uid, std::int32_t nNpcID);

    /// In the table of people.
    std::int32_t NpcID() const { return m_nNpcID; }
    /// What he is there for besides his talk; 0 for most.
    std::int32_t GetFuncId() const { return m_prop.nFunc; }
    void Configure() override;
    void Update(const FrameTime& time) override;
    void OnTouched() override;
    /// The player talks with him: they look at each other, and he says nothing by himself before they have
    /// parted.
    void OnMet();
    /// Its mark says how the player's quests stand now.
    void UpdateTaskState();

private:
    std::int32_t m_nNpcID;
    NPCCommonProperty m_prop;  // what he shares with others of his kind
    bool m_isArmed = false;    // the player has been out of reach since it arrived or was spoken to
};
