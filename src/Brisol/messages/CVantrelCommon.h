#pragma once
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/SharedEnums.h"

class CVantrelCommon {
public:
    /// The class of object that the client makes for a server object of that kind; None for kinds that it
    /// does not show.
    static constexpr tEntity_Class GetEntityType(eCharType kind) {
        using enum tEntity_Class;
        switch (kind) {
            case eCharType::ePLAYER_CHAR:
                return tEntity_Class_Player;
            case eCharType::eNPC_CHAR:
                return tEntity_Class_Npc;
            case eCharType::eITEM_CHAR:
                return tEntity_Class_Item;
            case eCharType::eMONSTER_CHAR:
            case eCharType::eMONSTER_NORMAL_CHAR:
            case eCharType::eMONSTER_ENMITY_CHAR:
            case eCharType::eEMS_CHAR:
                return tEntity_Class_Monster;
            case eCharType::ePET_CHAR:
                return tEntity_Class_Pet;
            case eCharType::eITEMEX_CHAR:
                return tEntity_Class_ItemEx;
            case eCharType::ePLAYERROBOT_CHAR:
                return tEntity_Class_PlayerRobot;
            default:
                return tEntity_Class_None;
        }
    }
    /// What the client makes of a monster, by its own table and not by what the server says.
    static tEntity_Class GetChildType(std::int32_t nMonsterID) {
        using enum tEntity_Class;
        const CMonsterPair* row = CMonsterTable::Instance()->Find(nMonsterID);
        switch (row ? row->GetMonsterType() : eMonster_MonsterType::eMonsterType_None) {
            case eMonster_MonsterType::eMonsterType_Boss:
                return tEntity_Class_Boss;
            case eMonster_MonsterType::eMonsterType_Trap:
                return tEntity_Class_Trap;
            case eMonster_MonsterType::eMonsterType_Box:
                return tEntity_Class_Box;
            case eMonster_MonsterType::eMonsterType_BlockItem:
                return tEntity_Class_BlockItem;
            case eMonster_MonsterType::eMonsterType_Truck:
                return tEntity_Class_Truck;
            default:
                return tEntity_Class_Monster;
        }
    }
};
