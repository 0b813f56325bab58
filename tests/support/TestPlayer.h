#pragma once
#include <map>

#include "Brisol/frame/GameMain.h"

/// A player's character made of what a test says; the local player while it lives.
class TestPlayer : public LocalPlayer {
public:
    bool died = false;
    std::string name = "林清风";
    Vec3 position{0};
    std::uint32_t money = 0, silver = 0;
    std::map<std::uint16_t, std::int64_t> items;
    std::int32_t freeSlots = 10;
    std::map<std::int32_t, QuestState> quests;
    std::map<std::int32_t, std::int16_t> variables;
    std::map<std::uint16_t, std::int32_t> skills;  // their levels
    std::int32_t map = 0;
    std::uint8_t chrono = 0;
    std::int32_t monthlyCard = 0;
    bool growthFund = false;
    float fightSpeed = 1;
    int saves = 0, seconds = 0;

    TestPlayer() { GameMain::m_GameMainPlayer = this; }
    ~TestPlayer() override { GameMain::m_GameMainPlayer = nullptr; }
    TestPlayer(const TestPlayer&) = delete;

    bool IsDied() const override { return died; }
    void SaveData() override { ++saves; }
    void OnSecond() override { ++seconds; }
    std::string GetPlayersName() const override { return name; }
    Vec3 GetPos() const override { return position; }
    std::uint32_t GetAllMoney() const override { return money; }
    std::uint32_t GetAllSliver() const override { return silver; }
    std::int64_t GetItemCount(std::uint16_t id) const override {
        return items.contains(id) ? items.at(id) : 0;
    }
    std::int32_t GetNullItemCount() const override { return freeSlots; }
    std::optional<QuestState> FindQuestInfoById(std::int32_t id) const override {
        return quests.contains(id) ? std::optional(quests.at(id)) : std::nullopt;
    }
    std::int32_t GetMapID() const override { return map; }
    std::optional<std::int32_t> GetSkillLevel(std::uint16_t id) const override {
        return skills.contains(id) ? std::optional(skills.at(id)) : std::nullopt;
    }
    std::int16_t GetCharVar(std::int32_t id) const override {
        return variables.contains(id) ? variables.at(id) : std::int16_t{0};
    }
    std::uint8_t GetChrono() const override { return chrono; }
    bool QZ_IsMonthlyCard(std::int32_t card) const override { return card == monthlyCard; }
    bool QZ_IsChengZhangJiJinVip() const override { return growthFund; }
    float GetCurFightSpeed() const override { return fightSpeed; }
};
