/*
 * Keeps a player's pets and lends their strength to the heroes who wear them. The handlers share
 * one kept record with a fixed number of places, some of them empty. A change is written there
 * first; then the client gets the list again and the heroes concerned are reckoned anew, which
 * brings AddPets to read the record. Pets come in through AddPet, from the use of a young one or
 * from other rules, and FreePetOf releases the pet of a hero who leaves.
 */
#include <algorithm>

#include "Brisol/messages/PetMessages.h"
#include "Brisol/tables/PetTables.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Pets.h"

namespace {

using Pet = STovu_AttributePetData;

STovu_AllAPetData& Pets(Player& player) {
    return player.Kept<STovu_AllAPetData>("pets");
}
// The pointer leads into the kept record, so what is changed through it stays changed.
Pet* Find(Player& player, std::int64_t onlyId) {
    for (Pet& pet : Pets(player).apetData)
        if (!pet.Null() && pet.n64APetOnlyID == onlyId) return &pet;
    return nullptr;
}

// The whole list goes out in either case; the flag only tells the client to drop what it had
// before.
void SendPets(Player& player, bool all) {
    Msg_S_C_TOVU_Tell_APet_Data message{.bCleanCache = all,
                                        .n64NowShowAPetOnlyID = Pets(player).n64NowShow_APetOnlyID};
    const auto& pets = Pets(player).apetData;
    for (std::size_t place = 0; place < pets.size() && message.aPetData.size() < message.byArr_Idx.size();
         ++place) {
        if (pets[place].Null()) continue;
        // Places are sent counting from 1. Pets in the first and fourth places give 1 and 4, with
        // a count of 2. This must come before the push, while the size is still the index of this
        // pet.
        message.byArr_Idx[message.aPetData.size()] = static_cast<std::uint8_t>(place + 1);
        message.aPetData.push_back(pets[place]);
    }
    message.byCount = static_cast<std::uint8_t>(message.aPetData.size());
    player.Send(message);
}
// An id that belongs to no hero is passed over, so callers needn't check whether a pet has a
// master.
void ShowMaster(Player& player, std::int64_t heroId) {
    TOVUHeroInfo* hero = player.FindHero(heroId);
    if (!hero) return;
    // Comes before showing, so that the client sees the new figures.
    UpdateFightData(player, *hero);
    player.ShowHero(*hero);
}

// Id 0 is allowed and means that no pet is shown. An unknown id leaves the earlier choice as it
// was, and the list sent next carries that choice.
void ShowPet(Player& player, const Msg_C_S_Req_TOVU_APet_Show& request) {
    const bool known = request.n64APetOnlyID == 0 || Find(player, request.n64APetOnlyID);
    if (known) Pets(player).n64NowShow_APetOnlyID = request.n64APetOnlyID;
    SendPets(player, false);
    player.Send(Msg_S_C_TOVU_Ack_APet_Show{request.n64APetOnlyID, known});
}

/// Pays for the next step of the table; false when there is none or the price is missing.
template <typename PetTable>
bool Raise(Player& player, const Pet& pet, std::int16_t& step) {
    for (const CAttributePet_Level_wqPair& row : player.game.Table<PetTable>().Rows()) {
        // A pet at level 5 needs the row of its kind with level 6; without such a row it has
        // reached the end.
        if (row.m_nAPetID != pet.byAttPetCsvID || row.m_nLevel != step + 1) continue;
        // A row without an item is free. The step rises only after the price is taken.
        if (row.m_nNeedItemID > 0 && !player.Take(row.m_nNeedItemID, row.m_nNedItemCount)) return false;
        ++step;
        return true;
    }
    return false;
}
// Levels and grades rise in the same way and differ in the table of prices, the answer and the
// field that step points to.
template <typename PetTable, typename Answer, typename Request>
void RaisePet(Player& player, const Request& request, std::int16_t Pet::*step, const char* unit) {
    Pet* pet = Find(player, request.n64APetOnlyID);
    const bool raised = pet && Raise<PetTable>(player, *pet, pet->*step);
    if (raised) {
        SendPets(player, false);
        // The master's strength depends on the step just raised.
        ShowMaster(player, pet->n64MasterHeroOnlyID);
        const CAttributePet_wqPair* row = player.game.Table<CAttributePet_wqTable>().Find(pet->byAttPetCsvID);
        if (row) player.Tell(row->m_strName + "升到" + std::to_string(pet->*step) + unit + "。");
    }
    player.Send(Answer{request.n64APetOnlyID, raised});
}
void RaiseLevel(Player& player, const Msg_C_S_Req_TOVU_APet_Upgrade_Level& request) {
    RaisePet<CAttributePet_Level_wqTable, Msg_S_C_TOVU_Ack_APet_Upgrade_Level>(player, request, &Pet::stLevel,
                                                                               "级");
}
// A higher grade can also unlock talents, which AddPets looks up by this field.
void RaiseGrade(Player& player, const Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel& request) {
    RaisePet<CAttributePet_GradeLevel_wqTable, Msg_S_C_TOVU_Ack_APet_Upgrade_GradeLevel>(
        player, request, &Pet::stGradeLevel, "品");
}

/// A hero has one pet at most. Hero 0 takes the pet off; pet 0 takes all off.
void Wear(Player& player, const Msg_C_S_Req_TOVU_APet_Wear& request) {
    Pet* pet = Find(player, request.n64APetOnlyID);
    // Pet 0 goes only with hero 0, and an unknown pet or hero is refused before anything changes.
    const bool possible =
        (pet || request.n64APetOnlyID == 0) &&
        (request.n64TargetHeroOnlyID == 0 || (pet && player.FindHero(request.n64TargetHeroOnlyID)));
    if (possible) {
        // Gathers the heroes whose strength changes: the new master and whoever loses a pet.
        std::vector<std::int64_t> masters{request.n64TargetHeroOnlyID};
        for (Pet& other : Pets(player).apetData) {
            if (other.Null() || other.n64MasterHeroOnlyID == 0) continue;
            // With a pet named, only that pet and the one that the target hero wears lose their
            // masters; with none named, every worn pet does. If A is on hero 1 and B on hero 2,
            // giving A to hero 2 frees both first.
            if (&other != pet && pet && other.n64MasterHeroOnlyID != request.n64TargetHeroOnlyID) continue;
            masters.push_back(std::exchange(other.n64MasterHeroOnlyID, 0));
        }
        // Has to follow the loop, which would otherwise clear the new master again.
        if (pet) pet->n64MasterHeroOnlyID = request.n64TargetHeroOnlyID;
        SendPets(player, false);
        // Waits until the masters are settled, because each call reckons with the pets as they are
        // now. A hero listed twice is merely reckoned twice.
        for (const std::int64_t master : masters) ShowMaster(player, master);
    }
    player.Send(Msg_S_C_TOVU_Ack_APet_Wear{request.n64APetOnlyID, request.n64TargetHeroOnlyID, possible});
}

void AddPets(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    // A missing row adds nothing.
    const auto add = [&bonus](const SPetAttributes* row, int times = 1) {
        if (!row) return;
        for (const auto& [attribute, value, unused] : row->fightLV2Att)
            bonus.AddFight(static_cast<int>(attribute), times * static_cast<int>(value));
        // Shares go under the attribute's number plus 100, in whole percent: 0.12 for attribute 3
        // adds 12 to 103. The half rounds to the nearest, as the cast alone would cut off.
        for (const auto& [attribute, share] : row->fightLV2AttWanPercent)
            bonus.AddFight(100 + static_cast<int>(attribute), times * static_cast<int>(share * 100 + 0.5f));
        for (const auto& [attribute, value, unused] : row->baseAtt)
            bonus.AddBase(static_cast<int>(attribute), times * static_cast<int>(value));
    };
    Game& game = player.game;
    for (const Pet& pet : Pets(player).apetData) {
        if (pet.Null() || pet.n64MasterHeroOnlyID != hero.nOnlyHeroID) continue;
        // Only the row of the present level counts, not the sum of those below it; the same holds
        // for the grade.
        add(game.Table<CAttributePet_Level_wqTable>().GetAPetLevelCsv(pet.byAttPetCsvID, pet.stLevel));
        add(game.Table<CAttributePet_GradeLevel_wqTable>().GetAPetGradeLevelCsv(pet.byAttPetCsvID,
                                                                                pet.stGradeLevel));
        // AddPet takes in only kinds that have a row here, and this lookup relies on it.
        const CAttributePet_wqPair* kind = game.Table<CAttributePet_wqTable>().Find(pet.byAttPetCsvID);
        for (const auto& [grade, id, unused] : kind->unlockTF) {
            const auto* talent = game.Table<CAttributePet_TianFu_wqTable>().Find(static_cast<int>(id));
            // Grade 0 marks an entry without a talent. One of grade 3 counts from grade 3 on.
            if (grade == 0 || static_cast<int>(grade) > pet.stGradeLevel || !talent) continue;
            add(talent, talent->m_nZhuanShuHeroCsvID == hero.ustHeroCsvID ? 2 : 1);  // its favourite master
        }
    }
}

// The first number in this cell is the pet's id. An item without one makes at(0) throw, so only
// young pets may be asked about.
int PetOf(Player& player, const ItemRow& young) {
    return Numbers(player.game.Items().Cell(young.id, "shUseGetSkill")).at(0);
}
bool IsKnown(Player& player, int petId) {
    return std::ranges::any_of(Pets(player).apetData,
                               [petId](const Pet& pet) { return !pet.Null() && pet.byAttPetCsvID == petId; });
}

/// Nobody has two of a kind.
bool RaiseYoung(Player& player, const ItemRow& row) {
    constexpr std::uint16_t kFeed = 109;
    // Must come before PetOf, which other kinds of item can't answer.
    if (row.kind != "pet") return false;
    const int pet = PetOf(player, row);
    // AddPet can still refuse, for want of a free place or of a row for the kind.
    if (!IsKnown(player, pet)) return AddPet(player, pet);
    player.Tell(row.name + "有人抱去养了，留下一袋兽粮。");
    return player.GiveGift({{kFeed, 30}});
}

const Rules kPets("Pets", [](Game& game) {
    // On entering, the client starts from an empty list.
    game.OnEnter([](Player& player) { SendPets(player, true); });
    game.OnFightData(AddPets);
    game.OnUse(RaiseYoung);
    game.OnRequest(ShowPet);
    game.OnRequest(RaiseLevel);
    game.OnRequest(RaiseGrade);
    game.OnRequest(Wear);
});

}  // namespace

// The hero isn't reckoned anew here, only the pet's record changes and is sent.
void FreePetOf(Player& player, std::int64_t heroId) {
    for (Pet& pet : Pets(player).apetData)
        if (!pet.Null() && pet.n64MasterHeroOnlyID == heroId) {
            pet.n64MasterHeroOnlyID = 0;
            SendPets(player, false);
        }
}

bool AddPet(Player& player, int petId) {
    auto& pets = Pets(player).apetData;
    const CAttributePet_wqPair* row = player.game.Table<CAttributePet_wqTable>().Find(petId);
    const auto free = std::find_if(pets.begin(), pets.end(), [](const Pet& pet) { return pet.Null(); });
    // Refuses an unknown kind, a full record and a second pet of the same kind, before a place is
    // written.
    if (!row || free == pets.end() || IsKnown(player, petId)) return false;
    *free = {.byAttPetCsvID = static_cast<std::uint8_t>(petId),
             .byQuality = static_cast<std::uint8_t>(row->m_nQuality),
             .stLevel = 1,
             .n64APetOnlyID = player.game.NewId()};
    SendPets(player, false);
    return true;
}

// A young one still in the bag counts as much as a grown pet, whether worn or not.
bool HasPetOf(Player& player, const ItemRow& young) {
    return player.Count(young.id) > 0 || IsKnown(player, PetOf(player, young));
}
