/*
 * Fights the first five floors of the tower and writes down what can be seen, to compare it with a
 * stored record. For a floor, chance is set to a fixed start, the window is noted, the countdown
 * is awaited, Watch follows the battle frame by frame, and the window is noted again at the end.
 * The record grows over the floors and is compared once, after the last. It can match only if
 * frames, chance and the server's answers fall the same way in each run.
 */
#include <gtest/gtest.h>

#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/PhotoFighter.h"
#include "platform/Random.h"
#include "platform/SceneObject.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "support/GameFixture.h"
#include "support/Record.h"
#include "support/SteadyChance.h"
#include "support/WindowSight.h"

namespace {

/// Battles as one sees them, blow by blow.
class EveryBattleTest : public GameFixture {
protected:
    using Step = MainBattleData::Step;
    // A fixed step. The record names frames by number, so another value would shift its entries.
    static constexpr double kFrame = 0.05;

    /// The server answers between two frames, so that it always takes the same number of them.
    void Frame(double seconds = 0.02) override {
        m_server.Hold(true);
        GameFixture::Frame(seconds);
        m_server.Hold(false);
        m_server.Settle();
    }
    static MainBattleData& Battle() { return *MainBattleData::GetInstance(); }
    void AddWindow(const std::string& when) {
        for (const std::string& line : WindowSight::Read().News(m_seen, when)) m_record.Add(line);
    }
    /// Who loses or gets how much health when, which words come up, and where the blow is struck.
    void Watch();

    Record m_record{"battles"};
    WindowSight m_seen;
};

// Keeps the health and the words of the frame before and adds a line only for a frame in which
// something differs. The limit of 4000 frames, 200 seconds at this step, ends a battle that never
// finishes.
void EveryBattleTest::Watch() {
    std::map<const PhotoFighter*, std::int64_t> health;
    std::map<const Label*, std::string> words;
    for (int frame = 0; Battle().GetStep() == Step::Playing && frame < 4000; ++frame) {
        std::string line;
        for (const bool isPlayers : {true, false})
            for (const PhotoFighter* fighter : MainBattleLogic::GetInstance()->Side(isPlayers)) {
                const std::int64_t now = fighter->HP();
                const auto [before, isNew] = health.try_emplace(fighter, now);
                // A fighter seen for the first time only has his health noted. Later, exchange
                // stores the new value and returns the old: from 100 to 80 it gives 100, which
                // differs, and the line gets 80.
                if (isNew || std::exchange(before->second, now) == now) continue;
                const Vec3 place = fighter->NumberPlace();
                line += " " + fighter->Who().name + " " + std::to_string(now) + " at " +
                        std::to_string(Rounded(place.x)) + "," + std::to_string(Rounded(place.y));
            }
        // Built anew in each frame, so a label that has gone is forgotten and counts as new when
        // it returns. Old pointers serve as keys and are not followed.
        std::map<const Label*, std::string> shown;
        for (const Label* label : Finger::Find("MainBattle")->AllBelow<Label>()) {
            shown[label] = label->Text();
            if (const auto old = words.find(label); old == words.end() || old->second != label->Text())
                if (frame > 0) line += " \"" + label->Text() + "\"";
        }
        words = shown;
        if (!line.empty()) m_record.Add(std::to_string(frame) + line);
        Frame(kFrame);
    }
}

TEST_F(EveryBattleTest, LooksAsItHasLooked) {
    for (const int floor : {1, 2, 3, 4, 5}) {
        // Client and server both start afresh for a floor, so it doesn't depend on how much chance
        // the floors before have used.
        Random::Shared() = Random(1);
        m_server.Play([](Game& game) { DrawApart(game); });
        const std::string name = "floor " + std::to_string(floor);
        m_record.Add("# " + name);
        Show(eUI_WQ_Fight_PaTa);
        Click("WQ_Fight_PaTa/Button_OK");
        Settle();
        ASSERT_EQ(Battle().GetStep(), Step::CountingDown);
        AddWindow(name);
        // Waits at most 400 frames, which are 20 seconds.
        for (int i = 0; i < 400 && Battle().GetStep() == Step::CountingDown; ++i) Frame(kFrame);
        Watch();
        Run(3);
        Settle();
        AddWindow("the end of " + name);
        Click("ResultReward/Button_ResultRewardSucc");
    }
    const std::string difference = m_record.Difference();
    if (!difference.empty()) ADD_FAILURE() << difference;
}

}  // namespace
