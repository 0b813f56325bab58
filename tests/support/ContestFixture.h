#pragma once
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

/// A player who may enter all contests, on a Wednesday at noon of the server's calendar.
class ContestFixture : public GameFixture {
protected:
    enum Day { Sunday, Monday, Tuesday, Wednesday, Thursday };

    void SetUp() override {
        GameFixture::SetUp();
        Server([](Player& player) {
            while (player.Level() < 24) {
                GainExperience(player, player.MainHero(), 20'000);
                player.record.baseinfo.liveinfo.ustLevel = player.MainHero().nLevel;
            }
            player.ShowHero(player.MainHero());
        });
        GoTo(Wednesday, 12);
    }
    /// The next such time.
    void GoTo(Day day, int hour, int minute = 0) {
        constexpr std::int64_t kWeek = 7 * 86400, kFirstSunday = 3 * 86400 - 8 * 3600;
        Server([&](Player& player) {
            const std::int64_t wanted = day * 86400 + hour * 3600 + minute * 60;
            const std::int64_t now = (player.game.Now() - kFirstSunday) % kWeek;
            player.game.Advance(std::chrono::seconds((wanted - now + kWeek) % kWeek));
            player.game.Tick();
        });
    }
    /// That a press is answered by this tip, among others that may come.
    void ExpectTip(const char* button, const std::string& text) {
        Tips();
        Click(button);
        Settle();
        const std::vector<std::string> tips = Tips();
        EXPECT_EQ(std::count(tips.begin(), tips.end(), text), 1) << text;
    }
    /// Sees the battle to its end and closes the result with that button.
    void EndBattle(const char* button) {
        using Step = MainBattleData::Step;
        MainBattleData& battle = *MainBattleData::GetInstance();
        Settle();
        ASSERT_EQ(battle.GetStep(), Step::CountingDown);
        battle.Skip();
        ASSERT_TRUE(Until([&] { return battle.GetStep() == Step::Result; }));
        Frame();
        Click(button);
        Settle();
    }
};
