/*
 * Drives the game and its server together through the maps and notes what looks or behaves wrong.
 * Go alternates first visits with returns; Visit writes down what is there, tries out talking,
 * walking and fighting, and keeps a picture of the scenery, with which ComeBack compares the
 * second arrival. Time passes through Frame, which moves the client, then the server, then lets
 * the onlooker judge. Faults gather in m_faults by way of Tell, and the journey goes on after
 * them, unless nobody logs in.
 */
#include "evening/Journey.h"

#include <epoxy/gl.h>

#include <chrono>
#include <functional>
#include <iostream>
#include <map>
#include <set>
#include <thread>
#include <vector>

#include "Brisol/fights/MainBattleData.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/world/CFingerMgr.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/SkillUse.h"
#include "evening/Onlooker.h"
#include "platform/Application.h"
#include "platform/Log.h"
#include "platform/draw/Renderer.h"
#include "platform/draw/Texture.h"
#include "platform/draw/Window.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Particles.h"
#include "platform/scene3d/Stage.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "server/GameServer.h"
#include "server/Maps.h"
#include "support/Record.h"

namespace {

/// Which part of a picture is something else than in the other one. Edges may be smoother.
constexpr float kAlike = 0.01f;
// Compares blocks of 10 by 10 pixels by the signed sum of each color, so that differences up and
// down along a smoothed edge cancel out. A block counts when its mean is off by more than 12 of
// 255 in one color: a sum of 1201 counts, 1200 doesn't. Returns the share of such blocks. Rows and
// columns left over at the edges aren't compared, and b has to be at least as large as a.
float Difference(const Image& a, const Image& b) {
    constexpr int kBlock = 10, kShade = 12;
    int blocks = 0, others = 0;
    for (int top = 0; top + kBlock <= a.height; top += kBlock)
        for (int left = 0; left + kBlock <= a.width; left += kBlock) {
            int sums[3] = {};
            for (int i = 0; i < kBlock * kBlock; ++i)
                for (int color = 0; color < 3; ++color)
                    sums[color] += a.At(left + i % kBlock, top + i / kBlock)[color] -
                                   b.At(left + i % kBlock, top + i / kBlock)[color];
            ++blocks;
            others +=
                std::ranges::any_of(sums, [](int sum) { return std::abs(sum) > kShade * kBlock * kBlock; });
        }
    return static_cast<float>(others) / static_cast<float>(std::max(blocks, 1));
}

/// The world as the window shows it, which keeps from picture to picture what doesn't move.
class WorldWindow {
public:
    WorldWindow() {
        m_renderer.pictureAge = [] { return 0; };
    }
    /// Which part of the world is drawn anew. A graphics card keeps nothing.
    float Draw() {
        const Canvas& canvas = Canvas::Get();
        const Vec2 size(canvas.ScreenWidth(), canvas.ScreenHeight());
        Camera::AddWorld(m_renderer);
        float drawn = 0;
        // The places are in canvas units: 10 by 20 units at 2 pixels per unit are 800 pixels. With
        // software drawing, no list means that all was drawn, hence 1; on a graphics card it
        // counts as 0.
        const auto changes = Camera::Main()->Changes();
        for (const Rect& place : changes.value_or(std::vector<Rect>()))
            drawn += place.width * place.height * canvas.PixelsPerUnit() * canvas.PixelsPerUnit();
        m_renderer.Draw(nullptr, canvas.ScreenWidth(), canvas.ScreenHeight(), canvas.PixelsPerUnit(), {});
        return changes || !Window::DrawsBySoftware() ? drawn / (size.x * size.y) : 1;
    }
    static Image Read() {
        const int width = Canvas::Get().ScreenWidth(), height = Canvas::Get().ScreenHeight();
        Image image{width, height, Bytes(static_cast<std::size_t>(width * height) * 4)};
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        // OpenGL counts rows from the bottom, the image from the top: at a height of 100, row 0
        // comes from 99.
        for (int y = 0; y < height; ++y)
            glReadPixels(0, height - 1 - y, width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                         &image.pixels[static_cast<std::size_t>(y * width) * 4]);
        return image;
    }

private:
    Renderer m_renderer;
};

/// The same, all of it drawn now.
Image DrawnAnew() {
    const RenderTexture target(Canvas::Get().ScreenWidth(), Canvas::Get().ScreenHeight());
    Camera::Main()->Render(target);
    return target.Read();
}

// Holds the application and the server by reference, so both have to outlive it. A step that finds
// nobody to talk to or to fight simply ends.
class Journey {
public:
    Journey(Application& application, GameServer& server) : m_application(application), m_server(server) {}

    bool Go() {
        if (!Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }))
            return Tell("nobody logs in"), false;
        std::vector<int> maps;
        std::set<int> scenes;  // towers have many floors
        // Takes the first map of each scene. The insertion stands last in the condition, so that a
        // town or a battle map doesn't use up its scene.
        for (const CWorldMapCfgPair& map : CWorldMapCfgTable::Instance()->Rows())
            if (!map.IsMainCity() && !map.IsFightMap() && scenes.insert(map.m_nSceneID).second)
                maps.push_back(map.m_nMapId);
        m_server.Play([](Game& game) { LearnToHeal(game.Players().front()); });
        // Twice each, with another place between.
        for (std::size_t i = 0; i <= maps.size(); ++i) {
            // With maps A, B and C this gives: visit A, visit B, back to A, visit C, back to B,
            // back to C.
            if (i < maps.size()) Visit(maps[i]);
            if (i > 0) ComeBack(maps[i - 1]);
        }
        if (m_talks == 0 || m_fights == 0 || m_blows == 0) Tell("nobody talks, fights or strikes a beast");
        if (const std::string difference = m_record.Difference(); !difference.empty()) Tell(difference);
        return m_faults.empty();
    }

private:
    static CMainRolePlayer& Me() { return *GameMain::m_GameMainPlayer->Body(); }

    /// An art that the whole squad uses now and then in a battle.
    static void LearnToHeal(Player& player) {
        constexpr std::uint16_t kArt = 1614;
        // Overwrites the last skill slot of each hero in the squad; places without a hero are
        // passed over.
        for (const std::int64_t id : player.squad)
            if (TOVUHeroInfo* hero = player.FindHero(id)) hero->vCharSkill.back() = {kArt, 1, 1, 1};
    }

    // The order matters: Remember comes before the steps that move or beat somebody, and the place
    // is taken before the walk, so that the picture at the end is made from where the player
    // arrived.
    void Visit(int map) {
        m_place = "on map " + std::to_string(map);
        if (!Enter(map)) return Tell("nobody arrives");
        Remember(map);
        Run(1);
        const Vec2 here = Me().GetPlace();
        LookAtMyself();
        LookAtWindow();
        Talk();
        Walk();
        StrikeBeast();
        Fight();
        m_sights[map] = SceneryFrom(here);
    }
    /// Who stands where, and in which light, as everybody finds it who arrives.
    void Remember(int map) {
        const auto number = [](float value) { return " " + std::to_string(Rounded(value)); };
        const auto shades = [&number](const Color& color) {
            return number(color.r * 100) + number(color.g * 100) + number(color.b * 100);
        };
        m_record.Add("# map " + std::to_string(map));
        const Lighting& light = Stage::World().lighting;
        m_record.Add("light" + shades(light.light) + ", around" + shades(light.ambient) + ", from" +
                     number(light.rays.x * 100) + number(light.rays.y * 100) + number(light.rays.z * 100) +
                     ", fog" + shades(light.fogColor) + number(light.fogStart) + number(light.fogEnd));
        // Taken from the player, so that it tells how the camera stands and not where on the map.
        const Vec3 eye = Camera::Main()->Owner()->WorldPosition() - Me().GetPos();
        m_record.Add("seen from" + number(eye.x) + number(eye.y) + number(eye.z));
        const bool isMadeByChance = light.seen != nullptr;
        // Sorted, so that the order in which the creatures came doesn't matter. Lines that are the
        // same become one: two equal monsters without a place are written once.
        std::set<std::string> lines;
        for (const auto& creature : Creatures::Instance()->All()) {
            const auto* npc = dynamic_cast<const CNpc*>(creature.get());
            const auto* monster = dynamic_cast<const CMonster*>(creature.get());
            if (npc && isMadeByChance) continue;  // is somewhere else another time
            std::string line = creature->IsMainRole() ? "I" : creature->GetName();
            if (npc) line += ", person " + std::to_string(npc->NpcID());
            if (monster)
                line += ", monster " + std::to_string(monster->MonsterID()) + " of level " +
                        std::to_string(monster->GetLevel());
            const bool hasPlace =
                !isMadeByChance && !(monster && monster->m_isLed);  // what strolls is elsewhere already
            if (hasPlace) line += ", at" + number(creature->GetPos().x) + number(creature->GetPos().z);
            if (hasPlace && !creature->IsMainRole()) line += ", turned" + number(creature->Walk().Heading());
            line += ", looks " + std::to_string(creature->GetFigure().ResID()) + ", cm high" +
                    number(creature->GetFigure().Height() * 100);
            if (!creature->IsShown()) line += ", hidden";
            lines.insert(line);
        }
        for (const std::string& line : lines) m_record.Add(line);
    }
    void ComeBack(int map) {
        m_place = "for the second time on map " + std::to_string(map);
        if (!Enter(map)) return Tell("nobody arrives");
        // Only before is a reference; now is a Sight of its own. The same place is used again,
        // since another one would show other scenery.
        const Sight &before = m_sights[map], now = SceneryFrom(before.place);
        if (before.hasMist != now.hasMist || Difference(before.scenery, now.scenery) > kAlike)
            Tell("all looks different");
    }
    struct Sight {
        Vec2 place{0};
        Image scenery{};
        bool hasMist = false;  // over what nobody has seen; that grows less with each visit
    };
    /// Without those who come and go.
    Sight SceneryFrom(Vec2 place) {
        Me().Walk().Warp(place);
        Run(1);
        // Hidden for the picture only: the loop below gives each its visibility back by IsShown,
        // so that those who were hidden before stay so.
        for (const auto& creature : Creatures::Instance()->All()) creature->GetFigure().SetVisible(false);
        Sight sight{.place = place};
        // Notes whether there was mist and takes it away in one step, before the picture, as its
        // extent changes between visits.
        sight.hasMist = std::exchange(Stage::World().lighting.seen, nullptr) != nullptr;
        sight.scenery = DrawnAnew();
        for (const auto& creature : Creatures::Instance()->All())
            creature->GetFigure().SetVisible(creature->IsShown());
        return sight;
    }
    /// In the middle of the screen, neither too small nor too large.
    void LookAtMyself() {
        const Vec3 feet = Camera::Main()->ToCanvas(Me().GetPos()),
                   head = Camera::Main()->ToCanvas(Me().GetPos() + Vec3(0, Me().GetFigure().Height(), 0));
        constexpr float kAbout = 100, kSmall = 40, kLarge = 160;  // canvas units
        const float height = head.y - feet.y;
        // The canvas has its origin in the middle, so the length of a position is the distance
        // from there: feet at (60, 70) are 92 units away, which is near enough.
        if (glm::length(Vec2(feet)) > kAbout || height < kSmall || height > kLarge)
            Tell("the camera doesn't show the player");
    }
    void LookAtWindow() {
        float drawn = 0;
        constexpr int kPictures = 40;
        for (int i = 0; i < kPictures; ++i) {
            Frame(0.03);
            // Overwritten each time: only the last of 40 pictures counts, after 1.2 seconds in
            // which the scene may come to rest.
            drawn = m_window.Draw();
        }
        constexpr float kMoves = 0.5f;
        if (drawn > kMoves) Tell("what rests is drawn again and again");
        if (Difference(WorldWindow::Read(), DrawnAnew()) > kAlike)
            Tell("the window doesn't show what is there");
    }
    bool Enter(int map) {
        // The server moves the player, then the client gets frames until the map is right, the
        // body is there, the loading window is gone and no figure is still loading. A picture made
        // earlier could lack some of them.
        m_server.Play([map](Game& game) { EnterMap(game.Players().front(), map); });
        return Until([map] {
            const LocalPlayer* player = GameMain::m_GameMainPlayer;
            return player && player->GetMapID() == map && player->Body() && !Finger::Find("LoadingMap") &&
                   std::ranges::none_of(Creatures::Instance()->All(), [](const auto& creature) {
                       return creature->GetFigure().IsLoading();
                   });
        });
    }
    /// The nearest one of a kind; null for none.
    template <typename Kind>
    static const Kind* Nearest() {
        const Kind* nearest = nullptr;
        const auto away = [](const CBiology& one) { return glm::distance(one.GetPlace(), Me().GetPlace()); };
        for (const auto& creature : Creatures::Instance()->All())
            if (const auto* one = dynamic_cast<const Kind*>(creature.get());
                one && (!nearest || away(*one) < away(*nearest)))
                nearest = one;
        return nearest;
    }
    void EndTalks() {
        for (const char* end : {"WQ_NpcChatDialog/Button_Close", "WQ_Fight_MonsterInfo/Button_Escape",
                                "WQ_NpcCollect/Button_Close"})
            Finger::Click(end);
        Run(0.5);
    }
    void Talk() {
        const CNpc* npc = Nearest<CNpc>();
        if (!npc) return;
        QuestWay::TalkTo(npc->NpcID());
        Run(8, [] { return Finger::Find("WQ_NpcChatDialog"); });
        if (Finger::Find("WQ_NpcChatDialog")) ++m_talks;
        Run(2);
        EndTalks();
    }
    void Walk() {
        const Vec2 here = Me().GetPlace();
        // The ways count from the first place, not from one another, so the last tap leads back to
        // the start.
        for (const Vec2& way : {Vec2(3, 0), Vec2(0, 3), Vec2(0, 0)}) {
            CFingerMgr::OnSingleTap_Lua(here.x + way.x, here.y + way.y);
            Run(1);
            EndTalks();
        }
    }
    /// On the spot, as one may in towns.
    void StrikeBeast() {
        const CMonster* nearest = Nearest<CMonster>();
        // Held as a Ref and tested again after the wait, because the beast can vanish while time
        // passes.
        const Ref<CBiology> beast = nearest ? Creatures::Instance()->FindBiology(nearest->GetUid()) : nullptr;
        if (!beast || beast->GetWounds().GetMaxHp() < 1) return;
        Me().Walk().Warp(beast->GetPlace() + Vec2(1, 0));
        Me().Targets().SetTarget(beast.Get());
        Me().Skills().SetNormalAttackParam();
        Run(4, [&beast] { return !beast || beast->GetWounds().IsHurt(); });
        if (!beast || !beast->GetWounds().IsHurt()) return;
        ++m_blows;
        Run(2);
        EndTalks();
    }
    void Fight() {
        const CMonster* monster = Nearest<CMonster>();
        if (!monster || !QuestWay::GoTo(*monster)) return;
        // Kept as a number, because the monster itself may be gone after the battle.
        const std::int64_t foe = monster->GetUid();
        constexpr const char* kBegin = "WQ_Fight_MonsterInfo/Button_OK";
        Run(20, [] { return Finger::Find(kBegin); });
        if (!Finger::Click(kBegin)) return EndTalks();
        ++m_fights;
        m_place += ", in a fight";
        bool sparks = false;
        Run(60, [&sparks] {
            const SceneObject* window = Finger::Find("MainBattle");
            // Gathered in each round, as particles may be there for a moment only; one sight of
            // them is enough.
            sparks |= window && window->GetBelow<Particles>();
            return MainBattleData::GetInstance()->GetStep() == MainBattleData::Step::Result;
        });
        if (!sparks) Tell("no blow is seen");
        Run(4);  // also the last skill has left its portrait
        // That the button for success could be clicked is what tells of the victory. After a
        // defeat the foe may stay.
        const bool hasWon = Finger::Click("ResultReward/Button_ResultRewardSucc");
        Run(3);
        if (hasWon && Creatures::Instance()->FindBiology(foe)) Tell("who was beaten is still there");
    }

    /// What takes its time on this machine takes none in the game.
    bool Until(const std::function<bool()>& condition) {
        // 5000 rounds are at least 10 seconds of waiting here, but at most 5 seconds in the game.
        constexpr int kMost = 5000;
        for (int i = 0; i < kMost && !condition(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
            Frame(0.001);
        }
        return condition();
    }
    void Run(
        double seconds, const std::function<bool()>& condition = [] { return false; }) {
        constexpr double kFrame = 0.05;
        // The condition is asked before each frame, so nothing happens when it holds already.
        // Run(0.5) is about ten frames.
        for (; seconds > 0 && !condition(); seconds -= kFrame) Frame(kFrame);
    }
    void Frame(double seconds) {
        m_application.Frame(seconds);
        m_server.PassTime(seconds);
        m_server.Settle();
        if (const std::string fault = m_onlooker.Look(); !fault.empty()) Tell(fault);
    }
    void Tell(const std::string& fault) {
        // The set lets a fault through once per place, or one that lasts would be told, and
        // pictured, in each frame. Its size numbers the pictures: the first is journey1.png.
        if (!m_faults.insert(m_place + ": " + fault).second) return;
        std::cout << m_place << ": " << fault << std::endl;
        SavePng(m_application.Picture(), BUILD_DIR "/journey" + std::to_string(m_faults.size()) + ".png");
    }

    Application& m_application;
    GameServer& m_server;
    Onlooker m_onlooker;
    WorldWindow m_window;
    Record m_record{"places"};
    std::map<int, Sight> m_sights;  // at the first visit
    std::string m_place;
    int m_talks = 0, m_fights = 0, m_blows = 0;
    std::set<std::string> m_faults;
};

}  // namespace

bool TravelEverywhere(Application& application, GameServer& server) {
    return Journey(application, server).Go();
}
