#include <gtest/gtest.h>

#include <set>

#include "Brisol/items/ItemCellRow.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/CloseTopWindow.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/Format.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"
#include "server/Shops.h"
#include "support/GameFixture.h"
#include "support/MessageChecks.h"
#include "support/Record.h"
#include "support/Screen.h"
#include "support/SteadyChance.h"
#include "support/WindowSense.h"
#include "support/WindowSight.h"

namespace {

/// Presses that lead from the map of the world to a place, such as "WQ_GameMain/Button_Pack". The second of
/// several widgets of a name ends with "#2"; "talk Shop 3002" is an answer to that person, and "lose 1 500"
/// takes so much of an item away.
using Path = std::vector<std::string>;
using Words = std::vector<std::string>;

constexpr std::string_view kQuestion = "MessageBox/", kMost = "Button_MaxMakeNum", kSecond = "#2",
                           kTalk = "talk ", kLose = "lose ";

std::string WindowOf(const std::string& step) {
    return step.substr(0, step.find('/'));
}
std::string Told(const Path& path) {
    std::string text;
    for (const std::string& step : path) text += "\n    " + step;
    return text;
}

/// What the client asks by itself now and then, or when a map has loaded.
constexpr int kUnasked[] = {Msg_C_S_Req_Tovu_Skill_AutoBreachTime::kMsg.type, MsgQueryCharInfo::kMsg.type,
                            Msg_C_S_Req_Tovu_MapLoaded::kMsg.type};

/// "windows_Home" for "WQ_GameMain/Button_Home".
std::string RecordOf(std::string_view start) {
    std::string name(start.substr(0, start.find_last_not_of(" /") + 1));
    return "windows_" + name.substr(name.find_last_of("_/ ") + 1);
}

/// The first difference; clocks go on.
std::string Difference(const Words& before, const Words& now) {
    const auto isClock = [](const std::string& text) {
        return text.find("秒") != text.npos || std::ranges::count(text, ':') >= 2;
    };
    for (std::size_t i = 0; i < std::max(now.size(), before.size()); ++i) {
        const std::string old = i < before.size() ? before[i] : "", word = i < now.size() ? now[i] : "";
        if (old != word && !isClock(word)) return "\"" + old + "\" became \"" + word + "\"";
    }
    return "";
}

/// A master goes into every window and presses each button once. Whatever he has done there is undone before
/// the next: the game's clock stands still.
class EveryWindowTest : public GameFixture, public testing::WithParamInterface<const char*> {
protected:
    /// What a request took and brought.
    struct Deed {
        ItemCounts taken, given;
        std::vector<Bytes> requests;
    };
    /// What the windows said before and after a press.
    struct Reading {
        Words before, after;
    };

    const char* Account() const override { return "zongshi"; }
    virtual void Provide(Player& player);
    void SetUp() override;
    void TearDown() override {
        m_server.Watch(nullptr);
        GameFixture::TearDown();
    }
    /// The server answers between two frames, so that it always takes the same number of them.
    void Frame(double seconds = 0.02) override {
        m_server.Hold(true);
        ClientFixture::Frame(seconds);
        m_server.Hold(false);
        m_server.Settle();
    }

    std::vector<std::pair<std::string, SceneObject*>> Buttons() const;
    static Words Read();
    bool CloseWindows();
    bool Go(const Path& path);
    void AddPrice();
    void Restore();
    Bytes Save() {
        Bytes saved;
        m_server.Play([&saved](Game& game) { game.Save(saved); });
        return saved;
    }
    Deed LastDeed() {
        Deed deed;
        m_server.Play([&](Game&) { deed = m_deed; });
        return deed;
    }

    void ExpectTheSame(const Path& path, const Reading& reading, const Path& last);
    void ExpectTheBestFirst(const Path& path);
    void ExpectListsToEnd(const Path& path);
    void ExpectPromisesKept(const Path& path, const Deed& deed);
    void ExpectOneTaken(const Path& path, const Deed& deed);
    void ExpectFairPrice(const Path& path, const Deed& deed);
    Deed Repeat(const Path& path, int itemId, std::int64_t count);
    void Remember(const Path& path);
    static std::string AmountText(int itemId, std::int64_t count);
    std::string RequestText(const Bytes& request);

    Bytes m_saved, m_now;               // what the server keeps: on that evening, and since the last login
    Deed m_deed;                        // of the last press; the server's thread fills it
    std::vector<Screen> m_promises;     // what was said around the last button, up to its window
    std::vector<std::string> m_prices;  // of what was pressed on the way there
    Screen m_question;                  // what was asked after that
    Words m_before;                     // what the windows said before it
    std::int64_t m_pieces = 0;          // the number chosen there; 0 where there is nothing to choose
    std::set<std::string> m_lists;      // tried
    std::map<Path, Reading> m_readings;
    Record m_record{RecordOf(GetParam())};
    WindowSight m_seen;                          // for the record
    std::map<std::string, std::string> m_names;  // of things and heroes, by their ids
};

void EveryWindowTest::Provide(Player& player) {
    constexpr std::int64_t kRich = 5'000'000;
    for (const int money : {1, 2, 4, 20, 107, 108}) player.Give(money, kRich, false);
    for (const ItemRow* item : player.game.Items().FindAll([](const auto& one) { return one.part >= 0; }))
        player.Give(item->id, 1, false);
    for (const int card : {1, 2}) SetTime(player, kCardEnd[card], player.game.Now() + 30 * 86400);
}

void EveryWindowTest::SetUp() {
    GameFixture::SetUp();
    GameLogicManager::GetInstance()->GroupNubmer = "100200300";  // who logs in at once may not hear it
    Server([this](Player& player) { Provide(player); });
    m_saved = m_now = Save();
    m_server.Watch([this](ByteView request, const Player::Heard& heard) {
        if (std::ranges::count(kUnasked, ReadHeader(request).m_stMsgType) == 0)
            m_deed.requests.emplace_back(request.begin(), request.end());
        for (const auto& [itemId, count] : heard.taken) m_deed.taken[itemId] += count;
        for (const auto& [itemId, count] : heard.given) m_deed.given[itemId] += count;
    });
}

/// What a finger reaches.
std::vector<std::pair<std::string, SceneObject*>> EveryWindowTest::Buttons() const {
    std::vector<std::pair<std::string, SceneObject*>> found;
    std::map<std::string, int> counts;
    for (const WindowDefine& window : AllWindows()) {
        const Logic* logic = FindLogic(window.type);
        if (!logic || !logic->GetRoot() || !logic->IsShow()) continue;
        logic->GetRoot()->Visit([&](SceneObject& object) {
            const Button* button = object.Get<Button>();
            const bool isOn = button ? button->Enabled() : object.Get<Toggle>() != nullptr;
            if (!isOn || Finger::PickedAt(object) != &object) return;
            const std::string name = std::string(window.root) + "/" + object.Name();
            const int count = ++counts[name];
            found.emplace_back(count > 1 ? name + "#" + std::to_string(count) : name, &object);
        });
    }
    return found;
}

/// What the windows say, from the first widget to the last.
Words EveryWindowTest::Read() {
    Words words;
    for (const WindowDefine& window : AllWindows()) {
        const Logic* logic = FindLogic(window.type);
        if (!logic || !logic->GetRoot() || window.root == "MessageTips") continue;
        logic->GetRoot()->Visit([&](const SceneObject& object) {
            const std::string name = std::string(window.root) + "/" + object.Name() + " ";
            const Label* label = object.Get<Label>();
            if (label && !label->Text().empty()) words.push_back(name + label->Text());
            if (const Toggle* toggle = object.Get<Toggle>(); toggle && toggle->mark)
                words.push_back(name + (toggle->Value() ? "on" : "off"));
            const Sprite* picture = object.Name().starts_with("base_") ? object.Get<Sprite>() : nullptr;
            if (picture) words.push_back(name + picture->SpriteName());
        });
    }
    return words;
}

/// As the back key does. False when something stays open.
bool EveryWindowTest::CloseWindows() {
    constexpr int kLayers = 8;
    for (int i = 0; i < kLayers; ++i) {
        CloseTopWindow();
        Frame();
    }
    return CanClick("WQ_GameMain/Button_Fight");
}

/// From the map of the world. False when it can't be reached.
bool EveryWindowTest::Go(const Path& path) {
    Send(Msg_C_S_Req_ServerTime{});  // the clock stands still there
    MessageTipsLogic::GetInstance()->SetVisible(false);
    if (!CloseWindows()) return false;
    m_prices.clear();
    Finger::Click("WQ_GameMain/Button_Fight");
    Run(0.3);
    for (const std::string& step : path) {
        m_before = Read();
        m_server.Play([this](Game&) { m_deed = {}; });
        if (step.starts_with(kTalk)) {
            const std::size_t space = step.rfind(' ');
            m_server.Play([&](Game& game) {
                game.Talk(step.substr(kTalk.size(), space - kTalk.size()), game.Players().front(),
                          std::atoi(&step[space]));
            });
        } else if (step.starts_with(kLose)) {
            char* count = nullptr;
            const long itemId = std::strtol(&step[kLose.size()], &count, 10);
            m_server.Play([&](Game& game) {
                game.Players().front().Take(static_cast<int>(itemId), std::atoll(count));
            });
        } else {
            const auto buttons = Buttons();
            const auto found = std::ranges::find(buttons, step, &std::pair<std::string, SceneObject*>::first);
            if (found == buttons.end()) return false;
            m_question = Screen::Read().Question();
            if (!step.starts_with(kQuestion)) {
                m_pieces = CanClick(kMost) ? std::atoll(TextOf("Input_SelNum").c_str()) : 0;
                m_promises.clear();
                const SceneObject* part = found->second;
                for (const std::string window = WindowOf(step); part->Name() != window; part = part->Parent())
                    m_promises.emplace_back().Add(*part, "");
                m_promises.emplace_back().Add(*part, "");
                AddPrice();
            }
            Finger::Press(*found->second);
        }
        Run(0.4);
    }
    return true;
}

/// What stands beside the button as its price; not where there are several.
void EveryWindowTest::AddPrice() {
    for (const Screen& part : m_promises) {
        std::vector<std::string> prices;
        for (const auto& [label, line] : part.lines)
            for (const char* name : {"Price", "MoneyNum", "NeedSilver"})
                if (line.widget.find(name) != line.widget.npos) prices.push_back(line.text);
        if (prices.size() == 1) m_prices.push_back(prices[0]);
        if (!prices.empty()) return;
    }
}

/// The player is back on the evening on which he began.
void EveryWindowTest::Restore() {
    CharacterChange::Raise();  // windows forget what was chosen in them
    GameMain::GetInstance()->SwitchGameState(eGameState::eLogin);
    LoginSession::GetInstance()->Leave();
    ASSERT_TRUE(Until([this] { return m_server.Connections() == 0; }));
    m_server.Play([this](Game& game) {
        game.Players().clear();
        MessageReader in(m_saved);
        ASSERT_TRUE(game.Load(in));
        DrawApart(game);
    });
    Finger::Click("MessageBox/Button_Confirm");  // the notice
    Frame();
    Type("Login/usename", Account());
    Type("Login/password", "jianghu");
    Finger::Click("Login/btn_login_ok");
    ASSERT_TRUE(Until([] { return GameMain::GetInstance()->GetGameState() == eGameState::eGame; }));
    Run(0.5);
    m_now = Save();
}

/// Whoever comes there again, from elsewhere and with his bag in another order, reads the same.
void EveryWindowTest::ExpectTheSame(const Path& path, const Reading& reading, const Path& last) {
    if (!last.empty() && !Go(last)) return;
    CItemBag2& bag = GameMain::m_GameMainPlayer->GetBag();
    const auto turnBag = [&bag] {
        for (int place = 0; place < bag.GetNowBagSize() / 2; ++place)
            bag.ExchangeItem(place, bag.GetNowBagSize() - 1 - place);
    };
    turnBag();
    const bool isThere = Go(path);
    const Words now = Read();
    turnBag();
    const std::string difference = isThere ? Difference(reading.after, now) : "";
    const bool isSwitch = Difference(reading.before, now).empty();  // and was turned back
    if (!difference.empty() && !isSwitch)
        ADD_FAILURE() << difference << Told(path) << "\nafter" << Told(last);
}

/// Lists of what the player has begin with the best.
void EveryWindowTest::ExpectTheBestFirst(const Path& path) {
    for (const Grid* grid : Canvas::Get().Root().AllBelow<Grid>()) {
        std::int32_t last = INT32_MAX;
        for (std::size_t i = 0; i < grid->Owner()->ChildCount(); ++i) {
            const SceneObject* cell = grid->Owner()->Child(i);
            const auto* row = cell->ActiveSelf() ? cell->Get<ItemCellRow>() : nullptr;
            const CCharItem* item =
                row ? GameMain::m_GameMainPlayer->GetBag().GetItemByOnlyeID(row->OnlyID) : nullptr;
            if (!item) continue;
            const CItemCommon& kind = *CItemDetail::GetTheItemDetail()->GetItemByID(row->ItemID);
            const std::int32_t quality = kind.IsEquip() ? item->CountAffixNum() : kind.ustLevel;
            EXPECT_LE(quality, last) << kind.strItemName << Told(path);
            last = quality;
        }
    }
}

/// Each list that is longer than its window can be dragged to its last row, which stays there.
void EveryWindowTest::ExpectListsToEnd(const Path& path) {
    UIInput& input = Canvas::Get().Input();
    for (ScrollView* list : Canvas::Get().Root().AllBelow<ScrollView>()) {
        const SceneObject& owner = *list->Owner();
        const Panel* panel = owner.Get<Panel>();
        const Rect window = panel ? panel->ClipRect() : Rect();
        if (!panel || !list->vertical || list->ContentBounds().height <= window.height) continue;
        const Vec2 middle(glm::inverse(Canvas::Get().Root().LocalToWorld()) * owner.LocalToWorld() *
                          Vec4(window.x + window.width / 2, window.y + window.height / 2, 0, 1));
        const SceneObject* touched = input.Pick(middle);
        if (!touched || (touched != &owner && touched->GetAbove<ScrollView>() != list) ||
            !m_lists.insert(owner.Parent()->Name() + owner.Name()).second)
            continue;
        for (float before = 0, now = 9; std::abs(now - before) > 1;) {
            before = owner.Position().y;
            input.PointerDown(0, middle);
            for (int i = 1; i <= 10; ++i) {
                input.PointerMove(0, middle + Vec2(0, 40 * i));
                Frame();
            }
            Run(0.2);
            input.PointerUp(0, middle + Vec2(0, 400));
            Run(1);
            now = owner.Position().y;
        }
        EXPECT_NEAR(list->ContentBounds().y, panel->ClipRect().y, 2) << owner.Name() << Told(path);
    }
}

/// What stands beside the pressed button is what comes.
void EveryWindowTest::ExpectPromisesKept(const Path& path, const Deed& deed) {
    constexpr std::size_t kChoice = 4;  // so many things are no promise: one of them comes
    for (const auto& [itemId, count] : deed.given) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
        for (const Screen& part : m_promises) {
            std::set<std::int64_t> told{0};  // what the pictures say, one by one and together
            for (const Screen::Thing& thing : part.things) {
                const std::size_t digit = thing.count.find_first_of("0123456789");
                if (!item || thing.icon != item->strIconInItemBag ||
                    (IsAmount(itemId) && digit == thing.count.npos))
                    continue;
                const std::int64_t number = digit == thing.count.npos ? 1 : std::atoll(&thing.count[digit]);
                told.insert({number, *told.rbegin() + number});
            }
            if (told.size() == 1) continue;
            if (part.things.size() < kChoice) {
                EXPECT_TRUE(told.contains(count / std::max<std::int64_t>(m_pieces, 1)))
                    << count << " " << item->strItemName << " come, not " << *told.rbegin() << Told(path);
            }
            break;
        }
    }
}

/// Who takes one gift doesn't read that others are taken.
void EveryWindowTest::ExpectOneTaken(const Path& path, const Deed& deed) {
    if (!deed.taken.empty() || path.back().ends_with("All")) return;
    const auto taken = [](const Words& words) {
        return std::ranges::count_if(words, [](const std::string& word) {
            return word.ends_with(
                " " + CString_clientTable::GetString(eString_client_EnumType::eEnumType_AlreadyGet));
        });
    };
    const Words now = Read();
    EXPECT_LE(taken(now), taken(m_before) + 1) << Told(path);
}

/// The deed done again by somebody who has only that much of the item.
EveryWindowTest::Deed EveryWindowTest::Repeat(const Path& path, int itemId, std::int64_t count) {
    Restore();
    m_server.Play([=](Game& game) {
        Player& player = game.Players().front();
        player.Take(itemId, player.Count(itemId));
        player.Give(itemId, count, false);
    });
    Run(0.2);
    return Go(path) ? LastDeed() : Deed();
}

/// The price is told before, who has it is served, and as many pieces as the window offers can be paid.
void EveryWindowTest::ExpectFairPrice(const Path& path, const Deed& deed) {
    const std::int64_t pieces = m_pieces;
    const Screen window = m_promises.back(), question = m_question;
    const std::vector<std::string> prices = m_prices;
    const bool hasNumber = std::ranges::any_of(question.lines, [](const auto& line) {
        return line.second.text.find_first_of("0123456789") != std::string::npos;
    });
    for (const auto& [itemId, price] : deed.taken) {
        if (deed.given.contains(itemId) || (!IsAmount(itemId) && pieces == 0)) continue;
        EXPECT_TRUE((hasNumber ? question : window).TellsPrice(itemId, price))
            << "nobody said that it costs " << price << " of item " << itemId << Told(path);
        for (const std::string& told : prices)
            EXPECT_TRUE(itemId > kSilverItem ||  // a ticket goes in place of silver
                        Writes(told, itemId, price) || (pieces && Writes(told, itemId, price / pieces)))
                << told << " is no price of " << price << Told(path);
        EXPECT_TRUE(Repeat(path, itemId, price).taken.contains(itemId))
            << "refuses who has " << price << " of item " << itemId << Told(path);
        if (pieces == 0) continue;
        Path all = path;
        const auto question =
            std::ranges::find_if(all, [](const auto& step) { return step.starts_with(kQuestion); });
        const auto most = all.insert(question - 1, WindowOf(path.back()) + "/" + std::string(kMost));
        const std::int64_t piece = price / pieces, purse = piece * 5 / 2;
        EXPECT_TRUE(Repeat(all, itemId, purse).taken.contains(itemId))
            << "offers more than " << purse << " of item " << itemId << " can pay" << Told(all);
        // With less in the purse than when he chose, he gets as many as the window says then.
        all.insert(most + 1, FormatText("{0}{1} {2}", kLose, itemId, piece));
        Deed fewer = Repeat(all, itemId, purse + piece);
        EXPECT_EQ(fewer.taken[itemId], piece * m_pieces) << "for " << m_pieces << " pieces" << Told(all);
    }
}

/// What a way into a window shows, asks and brings.
void EveryWindowTest::Remember(const Path& path) {
    std::string steps;
    for (const std::string& step : path) steps += (steps.empty() ? "" : " ") + step;
    m_record.Add("# " + steps);
    Deed deed = LastDeed();
    for (const Bytes& request : deed.requests) m_record.Add(RequestText(request));
    for (const auto& [itemId, count] : deed.taken) m_record.Add("takes " + AmountText(itemId, count));
    for (const auto& [itemId, count] : deed.given) m_record.Add("gives " + AmountText(itemId, count));
    for (const std::string& line : WindowSight::Read().News(m_seen, steps)) m_record.Add(line);
}

std::string EveryWindowTest::AmountText(int itemId, std::int64_t count) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    return std::to_string(count) + " " + (item ? item->strItemName : std::to_string(itemId));
}

/// With names in place of the ids that things and heroes have on one day.
std::string EveryWindowTest::RequestText(const Bytes& request) {
    m_server.Play([this](Game& game) {
        for (const Player& player : game.Players()) {
            const auto add = [&](const SCharItem& item) {
                if (const ItemRow* row = game.Items().Find(item.itembaseinfo.ustItemID))
                    m_names[std::to_string(item.itembaseinfo.nOnlyInt)] = row->name;
            };
            std::ranges::for_each(player.bag, add);
            for (const TOVUHeroInfo& hero : player.heroes) {
                std::ranges::for_each(hero.vEquip, add);
                m_names[std::to_string(hero.nOnlyHeroID)] = "hero" + std::to_string(hero.ustHeroCsvID);
            }
        }
    });
    const auto kind = std::ranges::find(MessageCases(), ReadHeader(request).m_stMsgType, &MessageCase::type);
    if (kind == MessageCases().end()) return "asks " + std::to_string(ReadHeader(request).m_stMsgType);
    std::string text = "asks " + std::string(kind->name);
    for (const std::string& field : kind->tell(ByteView(request).subspan(wire_size<MsgHeader>))) {
        const auto name = m_names.find(field);
        text += " " + (name == m_names.end() || field == "0" ? field : name->second);
    }
    return text;
}

TEST_P(EveryWindowTest, KeepsItsWord) {
    std::set<std::string> seen;
    std::deque<Path> paths{{}};
    if (GetParam() == kTalk)
        for (const char* talk : {"Shop 3002", "Shop 0", "MartialShop 0", "PrestigeShop 0", "Convert 0",
                                 "Bounty 0", "Recycle 0", "Storage 0"})
            paths.push_back({std::string(kTalk) + talk});
    for (; !paths.empty() && !HasFatalFailure(); paths.pop_front()) {
        const Path& path = paths.front();
        if (!Go(path)) {
            Restore();
            if (!Go(path)) continue;
        }
        Remember(path);
        const Deed deed = LastDeed();
        if (!deed.taken.empty() || !deed.given.empty()) {
            ExpectPromisesKept(path, deed);
            ExpectOneTaken(path, deed);
            ExpectFairPrice(path, deed);
            Restore();
            continue;
        }
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        if (!player || player->Body() || !IsShown("WQ_GameMain")) {  // he has left the windows
            Restore();
            continue;
        }
        if (Save() != m_now) {  // a first visit may change something, such as the goods of the day
            m_now = Save();
            if (!Go(path) || Save() != m_now) {
                Restore();
                continue;
            }
            m_saved = m_now;
            m_readings.clear();
        }
        const Reading& reading = m_readings[path] = {m_before, Read()};
        for (const auto& [name, object] : Buttons()) {
            const std::size_t number = name.find('#');
            const bool isRow = name.find("(Clone)") != name.npos || name.find("Buy") != name.npos;
            if (number != name.npos && (!isRow || name.substr(number) != kSecond)) continue;
            if (path.empty() ? !name.starts_with(GetParam()) : name.starts_with("WQ_GameMain/")) continue;
            const auto has = [&name = name](std::string_view part) { return name.find(part) != name.npos; };
            if (has("Close") || has("AddMake") || has("DecMake") || has("MaxMake")) continue;
            // What a question is about, and on which tab a row lies, makes them others.
            const std::string last = path.empty() ? "" : path.back();
            const bool isOnTab = isRow && (last.starts_with(kTalk) || (last.find("Button_") != last.npos &&
                                                                       WindowOf(last) == WindowOf(name)));
            const bool isOfLast = name.starts_with(kQuestion) || name.starts_with("WQ_General") || isOnTab;
            if (!seen.insert((isOfLast ? last : "") + name).second) continue;
            paths.push_back(path);
            paths.back().push_back(name);
        }
        ExpectTheBestFirst(path);
        ExpectListsToEnd(path);
        EXPECT_EQ(FindCutList(), "") << Told(path);
        EXPECT_EQ(FindOddShares(), "") << Told(path);
        Path other = path;
        if (!path.empty()) other.pop_back();
        EXPECT_TRUE(CloseWindows()) << "the back key doesn't close it" << Told(path);
        if (Save() != m_now) {  // what was chosen counts from then on
            Restore();
            continue;
        }
        ExpectTheSame(path, reading, {});
        if (path.empty() || !path.back().ends_with(kSecond)) continue;
        other.push_back(path.back().substr(0, path.back().size() - kSecond.size()));
        const auto first = m_readings.find(other);
        if (first == m_readings.end()) continue;
        ExpectTheSame(other, first->second, path);
        for (const auto& [name, object] : Buttons())
            if (name.ends_with("/Button_AddMakeNum")) other.push_back(name);
        ExpectTheSame(path, reading, other);
    }
    // Other tests in the same process leave marks behind.
    if (testing::UnitTest::GetInstance()->test_to_run_count() == 1) {
        const std::string difference = m_record.Difference();
        if (!difference.empty()) ADD_FAILURE() << difference;
    }
}

/// Somebody who has less is refused and asked where a master isn't.
class EveryButtonTest : public EveryWindowTest {
protected:
    const char* Account() const override { return GetParam(); }
    void Provide(Player&) override {}
    bool Return(const Path& path) {
        if (Save() == m_now && IsShown("WQ_GameMain") && Go(path)) return true;
        Restore();
        return Go(path);
    }
    /// Whether the player notices anything.
    bool Answers(const SceneObject& button) {
        const auto names = [this] {
            Words names;
            for (const auto& [name, object] : Buttons()) names.push_back(name);
            return names;
        };
        Tips();
        WindowSight sight = WindowSight::Read();
        const Words before = names();
        m_server.Play([this](Game&) { m_deed = {}; });
        Finger::Press(button);
        for (const double wait : {0.4, 3.0}) {  // some begin with a show
            Run(wait);
            if (names() != before || !WindowSight::Read().News(sight, "").empty() || !Tips().empty())
                return true;
        }
        return !LastDeed().requests.empty();
    }
};

TEST_P(EveryButtonTest, DoesSomething) {
    constexpr std::size_t kDeep = 3;
    constexpr std::string_view kQuiet[] = {"WQ_GameMain/Button_Fight",
                                           "WQ_Fuli/Button_RiChang",   // open already
                                           "WQ_Fuli/Button_NotDone"};  // looks off
    std::set<std::string> tried, answering;
    std::map<std::string, Path> silent;
    std::deque<Path> paths{{}, {std::string(kTalk) + "Storage 0"}, {std::string(kTalk) + "Convert 0"}};
    for (; !paths.empty() && !HasFatalFailure(); paths.pop_front()) {
        const Path path = paths.front();
        if (!Return(path)) continue;
        const std::string last = path.empty() ? "" : path.back();
        Words names;
        for (const auto& [name, object] : Buttons()) {
            const Toggle* toggle = object->Get<Toggle>();
            if (object->Child("Label_Title") && !(toggle && toggle->Value()) && name.find('#') == name.npos &&
                std::ranges::count(kQuiet, name) == 0 &&
                (path.empty() || !name.starts_with("WQ_GameMain/")) &&
                tried.insert((WindowOf(last) == WindowOf(name) ? last : "") + name).second)
                names.push_back(name);
        }
        for (const std::string& name : names) {
            if (!Return(path)) break;
            const auto buttons = Buttons();
            const auto found = std::ranges::find(buttons, name, &std::pair<std::string, SceneObject*>::first);
            if (found == buttons.end()) continue;
            if (!Answers(*found->second)) {
                silent[name] = path;
                continue;
            }
            answering.insert(name);
            if (path.size() + 1 >= kDeep) continue;
            paths.push_back(path);
            paths.back().push_back(name);
        }
    }
    for (const auto& [name, path] : silent)
        if (!answering.contains(name)) ADD_FAILURE() << name << " does nothing" << Told(path);
}

INSTANTIATE_TEST_SUITE_P(As, EveryButtonTest, testing::Values("xiake", "zongshi"));

/// Where a part of the round begins.
INSTANTIATE_TEST_SUITE_P(From, EveryWindowTest,
                         testing::Values("WQ_GameMain/Button_Home", "WQ_GameMain/Button_Profile",
                                         "WQ_GameMain/Button_T", "WQ_GameMain/Button_Pack",
                                         "WQ_GameMain_Fight/", "talk "));

}  // namespace
