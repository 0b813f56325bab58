#pragma once
#include "PellorEngine/Table.h"

enum class eNpc_NpcType : std::int32_t {
    eNpcType_None,
    eNpcType_Normal,
    eNpcType_Restore,
    eNpcType_Weapon,
    eNpcType_Shield,
    eNpcType_Dress,
    eNpcType_Material,
    eNpcType_Transport,
    eNpcType_Record,
    eNpcType_Storage,
    eNpcType_Guidepost,
    eNpcType_MakeItemNpc,
    eNpcType_Other,
    eNpcType_JiaRen,
    eNpcType_Max,
};

// The names in the content file, by value.
inline constexpr EnumText kNpc_NpcType[] = {
    {},           {"Normal"},    {"Restore"}, {"Weapon"},  {"Shield"},    {"Dress"},
    {"Material"}, {"Transport"}, {"Record"},  {"Storage"}, {"Guidepost"}, {"MakeItemNpc"},
    {"Other"},    {"JiaRen"},
};

struct CNpcPair {
    std::int32_t m_nNpcID = 0;
    std::string m_strNpcName;
    std::int32_t m_nLevel = 0;
    std::int32_t m_nModelId = 0;  // resource
    std::int32_t m_nLandId = 0;
    float m_fMapX = 0;
    float m_fMapY = 0;
    float m_fDir = 0;  // degrees; above 0 it goes before the direction of the map point
    std::uint32_t m_uChangeDir = 0;
    std::uint32_t m_uShadow = 0;
    std::string m_strNpcType;
    std::string m_strTaskFile;
    std::string m_strFileName;
    std::string m_strImgPath;  // portrait
    std::string m_strWalkPath;
    std::uint32_t m_ubShow = 0;
    std::uint32_t m_uMask = 0;
    std::int32_t m_nAttributeMap = 0;
    std::string m_strNpcTitle;
    std::int32_t m_nbCityStatue = 0;  // above 0 for a statue: coming near starts no talk
    std::string m_strDesc;
    float m_fBodyModify = 0;  // scale of the model
};

/// The people of the world.
class CNpcTable : public Table<CNpcTable, CNpcPair> {
public:
    static constexpr std::string_view kTable = "Npc";
    static inline const Column<CNpcPair> kColumns[] = {
        &CNpcPair::m_nNpcID,
        &CNpcPair::m_strNpcName,
        &CNpcPair::m_nLevel,
        &CNpcPair::m_nModelId,
        &CNpcPair::m_nLandId,
        &CNpcPair::m_fMapX,
        &CNpcPair::m_fMapY,
        &CNpcPair::m_fDir,
        &CNpcPair::m_uChangeDir,
        &CNpcPair::m_uShadow,
        {&CNpcPair::m_strNpcType, kNpc_NpcType},
        &CNpcPair::m_strTaskFile,
        &CNpcPair::m_strFileName,
        &CNpcPair::m_strImgPath,
        &CNpcPair::m_strWalkPath,
        &CNpcPair::m_ubShow,
        &CNpcPair::m_uMask,
        &CNpcPair::m_nAttributeMap,
        &CNpcPair::m_strNpcTitle,
        &CNpcPair::m_nbCityStatue,
        &CNpcPair::m_strDesc,
        &CNpcPair::m_fBodyModify,
    };

    const CNpcPair* GetNpcPair(std::int32_t nID) const { return Find(nID); }
    /// Empty for an unknown one.
    const std::string& GetNpcName(std::int32_t nNpcID) const;

    void LoadPair(CNpcPair& row);
};

struct CNpcQieCuoPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nNpcID = 0;
    std::string m_strNpcName;
    std::string m_strChatTest;  // what the NPC says after the match
    std::string m_strDropIDs;
    std::string m_strShowIDs;
    std::int32_t m_nQuestId = 0;

    std::vector<std::uint16_t> m_lstShowItemIDs;  // the possible prizes, each once, made from m_strShowIDs
};

/// The sparring matches that people of the world agree to.
class CNpcQieCuoTable : public Table<CNpcQieCuoTable, CNpcQieCuoPair> {
public:
    static constexpr std::string_view kTable = "NpcQieCuo";
    static inline const Column<CNpcQieCuoPair> kColumns[] = {
        &CNpcQieCuoPair::m_nID,         &CNpcQieCuoPair::m_nNpcID,     &CNpcQieCuoPair::m_strNpcName,
        &CNpcQieCuoPair::m_strChatTest, &CNpcQieCuoPair::m_strDropIDs, &CNpcQieCuoPair::m_strShowIDs,
        &CNpcQieCuoPair::m_nQuestId,
    };

    const CNpcQieCuoPair* GetNpcQieCuoPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CNpcQieCuoPair& row);
};

/// The behaviour that an NPC shares with others of its kind.
struct NPCCommonProperty {
    std::uint32_t NPCID = 0;
    std::string strName;
    std::int32_t nLevel = 0;
    std::int32_t nType = 0;
    std::int32_t nAI = 0;
    std::int32_t nGuardDis = 0;  // how far it sees
    std::int32_t nFunc = 0;
    std::int32_t nCollectTool = 0;  // item needed to gather
    std::int32_t nCollectTime = 0;  // milliseconds
    std::int32_t nDeadTime = 0;     // seconds
    std::int32_t nTrapTimes = 0;
    std::string strTrapTimesScript;
    std::int32_t nRandprobability = 0;  // percent
    std::string strRandompropaganda;

    std::vector<std::string> lstPropaganda;  // what it shouts at random, made from strRandompropaganda
};

/// A table for tools. It isn't in the table pack and makes its header rows itself.
class NPCCommonTable : public Table<NPCCommonTable, NPCCommonProperty> {
public:
    static inline const Column<NPCCommonProperty> kColumns[] = {
        &NPCCommonProperty::NPCID,
        &NPCCommonProperty::strName,
        &NPCCommonProperty::nLevel,
        &NPCCommonProperty::nType,
        &NPCCommonProperty::nAI,
        &NPCCommonProperty::nGuardDis,
        &NPCCommonProperty::nFunc,
        &NPCCommonProperty::nCollectTool,
        &NPCCommonProperty::nCollectTime,
        &NPCCommonProperty::nDeadTime,
        &NPCCommonProperty::nTrapTimes,
        &NPCCommonProperty::strTrapTimesScript,
        &NPCCommonProperty::nRandprobability,
        &NPCCommonProperty::strRandompropaganda,
    };

    NPCCommonTable();
    const NPCCommonProperty* GetNPCCommonProp(std::uint32_t uID) const {
        return Find(static_cast<std::int32_t>(uID));
    }

    /// False for an NPC that is there already.
    bool AddNPCCommonProp(std::uint32_t nNpcID, NPCCommonProperty data);

    void LoadPair(NPCCommonProperty& row);
};
