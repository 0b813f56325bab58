/*
 * Turns an entity class, an id and a table number into a newly made creature that the caller owns.
 * Players, people, servants and monsters are built here, and a class without a case of its own is
 * offered to CMonsterThing::Create. Nothing is registered anywhere: the result must still be given
 * to Creatures.
 */
#include "Brisol/world/CreateBiology.h"

#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/MonsterThings.h"
#include "Utilites/DebugCustom.h"

std::unique_ptr<CBiology> CreateBiology(tEntity_Class uClassID, std::int64_t uid, std::int32_t nID) {
    using enum tEntity_Class;
    switch (uClassID) {
        case tEntity_Class_Player:
            return std::make_unique<CPlayer>(uid, static_cast<std::uint32_t>(nID));
        case tEntity_Class_Npc:
            return std::make_unique<CNpc>(uid, nID);
        case tEntity_Class_SlavePerson:
            return std::make_unique<CServant>(uid);
        case tEntity_Class_Monster:
        case tEntity_Class_Boss:
        case tEntity_Class_Unique:
            // The id goes in twice, the second time cut to its low 32 bits.
            return std::make_unique<CMonster>(uid, static_cast<std::int32_t>(uid), nID);
        case tEntity_Class_None:
            DebugCustom::LogError("没有对应的实体对象,创建失败");
            break;
        default:
            // A null from here leaves the switch and ends in the log line and the null below, as
            // None does after its own line.
            if (auto thing = CMonsterThing::Create(uClassID, uid, nID)) return thing;
    }
    DebugCustom::LogError("创建角色失败");
    return nullptr;
}
