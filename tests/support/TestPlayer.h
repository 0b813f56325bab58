#pragma once
#include <map>

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

/// A player's character made of what a test says; the local player while it lives. Its bag has 60 places.
class TestPlayer : public LocalPlayer {
public:
    TestPlayer() {
        GameMain::m_GameMainPlayer = this;
        Record().baseinfo.aptotic.szCharacterName = "林清风";
        GetBag().SetPackSize(60);
    }
    ~TestPlayer() { GameMain::m_GameMainPlayer = nullptr; }

    void SetMoney(std::uint32_t money) { Record().baseinfo.liveinfo.dwMoney = money; }
    void SetSilver(std::uint32_t silver) { Record().baseinfo.liveinfo.dwSilver = silver; }
    /// Puts pieces of an item into the first free place, whether the item database knows it or not, and
    /// answers their unique id.
    std::int64_t Give(std::uint16_t itemId, std::uint16_t count = 1) {
        SCharItem item;
        item.itembaseinfo = {.ustItemID = itemId, .nOnlyInt = ++m_lastId, .ustItemCount = count};
        GetBag().SetItem(item, GetBag().FindNullItemOffset());
        return m_lastId;
    }
    void SetQuest(std::int32_t id, std::int8_t state) { Quests().ChangeQuestState(id, state); }
    /// The skills that the player has, with their levels, and no others.
    void Learn(const std::map<std::uint16_t, std::int16_t>& levels) {
        auto& skills = Record().otherdataclient_1.skills.skill;
        skills = {};
        std::size_t place = 0;
        for (const auto& [id, level] : levels)
            skills[place++] = {.bAvailable = 1, .stSkillLevel = level, .ustSkillID = id};
    }

private:
    std::int64_t m_lastId = 1000;
};
