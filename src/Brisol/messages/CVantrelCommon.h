#pragma once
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
    /// Of a server monster: what the client makes of it is for its own data to say.
    static constexpr tEntity_Class GetChildType(std::int32_t) { return tEntity_Class::tEntity_Class_Monster; }
};
