/*
 * Plays the game as a restless person would and stops at the first thing that looks wrong.
 * DoSomething makes one step, drawn by weighted chance from taps, drags, keys, texts, lost
 * connections and jumps in time; Look then judges what came of it. Time passes through Frame,
 * which moves client and server by the same seconds and lets the onlooker and the trade watch. A
 * failed check writes m_fault, on which DoSomething returns false. The trust decides what counts:
 * Honest runs all checks, Lying leaves only the one for being stuck.
 */
#include "evening/RandomPlayer.h"

#include <algorithm>
#include <iostream>
#include <thread>

#include "Brisol/login/GameFrame.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "evening/Ledger.h"
#include "evening/Story.h"
#include "platform/Application.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Widget.h"
#include "server/Heroes.h"

namespace {

/// After so many steps in which nothing on the screen has changed, the player is stuck.
constexpr std::size_t kPatience = 300;

const char* const kNames[] = {"xiake", "zongshi", "xinren", "wanjia1", "wanjia2", "wanjia3"};

// Typed as they stand: nothing at all, a number beyond 64 bits, characters outside the basic
// plane, bytes that aren't UTF-8, and a name of great length.
const char* const kTexts[] = {
    "",
    "1",
    "0",
    "-1",
    "99999999999999999999",
    "令狐小虾",
    "a'; --",
    "%s%n",
    "../../x",
    "𝄞🀄️",
    "\xff\xfe",
    "很长很长很长很长很长很长很长很长很长很长很长很长很长很长很长很长很长很长的名字"};

/// The window that a widget belongs to, and its own name.
std::string NameOf(const SceneObject& object) {
    // Climbs until a name is known as a window's: Button_Yes below MessageBox becomes
    // "MessageBox/Button_Yes". A window itself, or an object outside of one, keeps its bare name,
    // so a slash tells that there is a window.
    const SceneObject* window = &object;
    while (window && AllUIDefines::GetType(window->Name()) == eUI_None) window = window->Parent();
    return window && window != &object ? window->Name() + "/" + object.Name() : object.Name();
}

/// What a server may say that was itself too troubled to tell the client everything, and what happens on any
/// day.
bool IsForgiven(const std::string& fault, RandomPlayer::Trust trust) {
    // The server has forgotten to tell of the last blow.
    if (trust == RandomPlayer::Trust::Troubled && fault.find("没有最后一击") != std::string::npos)
        return true;
    // Forgiven whatever the trust. Matched by a part of the text, so a message that is worded anew
    // counts as a fault again.
    return fault.find("no player of this account and token") != std::string::npos ||
           fault.find("is not free") != std::string::npos ||      // the first answer was lost
           fault.find("需要输出扣血") != std::string::npos ||     // the blow was over before its result came
           fault.find("Msg Send Failed") != std::string::npos ||  // the connection ends at that moment
           fault.find("Fail. [MSG_C_S_RE_LOGIN]") != std::string::npos;
}

/// "23:58:12".
bool IsClock(std::string_view text) {
    // Exactly two colons, and nothing but digits besides: "12:30" is no clock here, "1:2:3" is
    // one.
    return std::ranges::count(text, ':') == 2 && text.find_first_not_of("0123456789:") == text.npos;
}

/// What the client leaves to the server to refuse: its answer tells what is missing.
bool IsAskedAnyway(const std::string& refusal) {
    // Found anywhere in the refusal. An entry that ends in a number forgives that answer only; one
    // without forgives whatever the message answers.
    constexpr std::string_view kAnswers[] = {
        "Msg_S_C_Ack_TianShu_Data 2",               // without the powder that 参悟 takes
        "1032: 现在用不了",                         // a recipe that he knows
        "1843: 这本秘籍已经参透了",                 // a manual that he knows
        "Msg_S_C_Ack_Tovu_UseItem 4",               // what gives robberies back, when none is missing
        "1810: 元宝不足",                           // what it costs to forget a manual
        "1830: 那里还去不了",                       // through a gate to a town that a quest opens
        "Msg_S_C_Ack_Tovu_NextFloor_BabelTower 5",  // before this floor is explored
        "Msg_S_C_Ack_YueKa_Reward",                 // without a monthly card
        "Msg_S_C_Ack_BiWuZhiLuData",                // no level of the road is due
        "Msg_S_C_Ack_BiWuDaHui_YesterDayRank"};     // no rank yesterday, or its reward was taken
    return std::ranges::any_of(
        kAnswers, [&refusal](std::string_view answer) { return refusal.find(answer) != std::string::npos; });
}

}  // namespace

RandomPlayer::RandomPlayer(Application& application, GameServer& server, std::uint32_t seed, Trust trust)
    : m_application(application), m_server(server), m_random(seed), m_trust(trust), m_trade(server) {}

void RandomPlayer::Say(const std::string& what) {
    std::cout << m_steps << " " << what << std::endl;  // at once: it may be the last word
}

// While a map loads, a frame also sleeps a fifth of its length: 0.1 s of the game leaves 0.02 s of
// real time for reading.
void RandomPlayer::Frame(double seconds) {
    // Files are read in real time.
    if (Finger::Find("LoadingMap")) std::this_thread::sleep_for(std::chrono::duration<double>(seconds / 5));
    m_application.Frame(seconds);
    m_seconds += seconds;
    m_server.PassTime(seconds);
    m_server.Settle();
    // The onlooker is asked even when the server lies, because he adds up times from frame to
    // frame; only his verdict is dropped then.
    if (const std::string fault = m_onlooker.Look(); !fault.empty() && m_trust != Trust::Lying)
        m_fault = fault;
    constexpr double kOften = 0.35;  // a tip stays for a second
    // With frames of 0.1 s the screen is read about every 0.4 s, so a tip is met at least twice
    // before it goes.
    if (m_seconds < m_nextRead || m_trust != Trust::Honest) return;
    m_nextRead = m_seconds + kOften;
    m_trade.Read(m_seconds);
}

void RandomPlayer::Wait(double seconds) {
    constexpr double kSlow = 0.1;  // a long time passes in few frames; a blow and its end may lie 0.2 s apart
    // Up to a second passes in frames of 0.02 or 0.07 s, more in frames of 0.1 s: a minute takes
    // some 600. The last frame may run a little past the end.
    for (const double end = m_seconds + seconds; m_seconds < end;)
        Frame(seconds > 1 ? kSlow : 0.02 + 0.05 * m_random.Int(0, 2));
}

std::vector<const SceneObject*> RandomPlayer::Targets() {
    struct Target {
        const SceneObject* object;
        int depth;
    };
    std::vector<Target> targets;
    int floor = 0;  // what covers the screen hides all that lies deeper
    SceneObject& root = Canvas::Get().Root();
    root.Visit([&](SceneObject& object) {
        const BoxCollider* collider = object.Get<BoxCollider>();
        if (!collider || !collider->Running()) return;
        const Panel* panel = object.GetAbove<Panel>();
        const int depth = panel ? panel->Depth() : 0;
        targets.push_back({&object, depth});
        const Widget* widget = object.Get<Widget>();
        const Rect rect = widget ? widget->RectIn(root) : Rect();
        // A shade over the whole canvas at depth 20 rules out a button at 10 and leaves those at
        // 20 or above.
        if (rect.width >= Canvas::kWidth && rect.height >= Canvas::kHeight) floor = std::max(floor, depth);
    });
    std::vector<const SceneObject*> open;
    // A second pass, since what covers the screen may be visited after what it hides.
    for (const Target& target : targets)
        if (target.depth >= floor) open.push_back(target.object);
    return open;
}

bool RandomPlayer::Choose(std::vector<const SceneObject*> targets, Choice& choice) {
    // Shuffles by swapping each place with itself or a later one; the upper bound of Int is
    // excluded, as with the indexes elsewhere.
    for (std::size_t i = 0; i < targets.size(); ++i)
        std::swap(targets[i], targets[std::size_t(m_random.Int(int(i), int(targets.size())))]);
    const auto steps = [this](const SceneObject* object) {
        return m_memory.StepsToNews(m_memory.NumberOf(NameOf(*object)));
    };
    // Seven times in eight what promises most news comes first. The sort is stable, so equals stay
    // in shuffled order and no widget is favoured by its place in the tree.
    if (m_random.Int(0, 8) > 0) std::ranges::stable_sort(targets, {}, steps);
    for (const SceneObject* target : targets) {
        const std::string name = NameOf(*target);
        if (const std::optional<Vec2> place = PlaceOn(*target)) {
            choice = {name, Canvas::Get().ToPixels(*place)};
            // The button that raised a question stays remembered, not the answer to it: TapAgain
            // has to repeat the purchase, not the "yes".
            if (!name.starts_with("MessageBox/")) m_asked = choice;
            return true;
        }
        // Out of reach, it counts as a little better known and falls back at the next Learn, so
        // the player doesn't insist on it.
        m_memory.Miss(m_memory.NumberOf(name));
    }
    // The choice is left as it was; Drag tells by its empty name that nothing was reached.
    return false;
}

std::string RandomPlayer::Shown() {
    std::string shown;
    for (const SceneObject* object : Targets()) shown += NameOf(*object) + "\n";
    return shown;
}

/// Where a finger reaches the widget: often only beside what lies on it.
std::optional<Vec2> RandomPlayer::PlaceOn(const SceneObject& object) {
    Canvas& canvas = Canvas::Get();
    if (Finger::PickedAt(object) == &object) return Finger::MiddleOf(object);
    const Widget* widget = object.Get<Widget>();
    if (!widget) return {};
    // Cut to the canvas, whose origin lies in the middle: 360 to either side, 640 up and down.
    const Rect rect = Intersect(widget->RectIn(canvas.Root()), {-360, -640, 720, 1280});
    // Three random tries. A widget that is mostly covered may be missed by chance, and Choose then
    // goes on to the next one.
    for (int i = 0; i < 3 && rect.width > 0 && rect.height > 0; ++i) {
        const Vec2 place(m_random.Float(rect.x, rect.Right()), m_random.Float(rect.y, rect.Top()));
        if (canvas.Input().Pick(place) == &object) return place;
    }
    return {};
}

void RandomPlayer::Press(Vec2 place) {
    // Read before the finger comes down, because the tap may change or close the window that shows
    // the price.
    if (m_trust == Trust::Honest) m_trade.Read(m_seconds);
    // A second tap may reach what lay below.
    if (const SceneObject* there = Canvas::Get().Input().Pick(Canvas::Get().FromPixels(place)))
        if (const std::string name = NameOf(*there); name.find('/') != name.npos) m_trade.Touch(name);
    m_application.Pretend({.type = InputEvent::Type::PointerDown, .pointer = 0, .position = place});
}

void RandomPlayer::Release(Vec2 place) {
    if (m_trust == Trust::Honest) m_trade.Read(m_seconds);  // the press may have changed the price
    m_application.Pretend({.type = InputEvent::Type::PointerUp, .pointer = 0, .position = place});
    Frame(0.02);
}

void RandomPlayer::Tap(Vec2 place) {
    Press(place);
    // One time in four, press and release come without a frame between them.
    if (m_random.Int(0, 4) > 0) Frame(0.05);
    if (m_random.Int(0, 30) == 0) Wait(1);  // a long press
    Release(place);
}

void RandomPlayer::TapWidget() {
    // Who buys or makes something often takes as much of it as the window lets him.
    constexpr const char* kMost = "Button_MaxMakeNum";
    // One time in four, and before the choice below, so that the tap that follows may buy the full
    // amount.
    if (const SceneObject* most = Finger::Find(kMost); most && m_random.Int(0, 4) == 0) {
        if (const std::optional<Vec2> place = PlaceOn(*most)) {
            Say("tap " + NameOf(*most));
            Tap(Canvas::Get().ToPixels(*place));
        }
    }
    Choice choice;
    if (!Choose(Targets(), choice)) return;
    Say("tap " + choice.name);
    // Counted before the tap, so that a message to the server shows afterwards that the tap did
    // something.
    const std::size_t heard = m_server.Heard();
    Tap(choice.place);
    if (m_random.Int(0, 20) == 0) Tap(choice.place);  // an impatient player
    std::vector<int> shown;
    for (const SceneObject* object : Targets()) shown.push_back(m_memory.NumberOf(NameOf(*object)));
    // Sorted and without duplicates, so that only which widgets are there matters in the
    // comparison, not their order or number.
    std::ranges::sort(shown);
    shown.erase(std::unique(shown.begin(), shown.end()), shown.end());
    const bool hasHelped = m_server.Heard() > heard || shown != m_shown;
    // Copied before Learn takes the list over, since the next tap is compared with it.
    m_shown = shown;
    m_memory.Learn(m_memory.NumberOf(choice.name), std::move(shown), hasHelped);
}

void RandomPlayer::Agree() {
    // A box may have either button. It is tapped only if nothing lies over it.
    for (const char* yes : {"MessageBox/Button_Yes", "MessageBox/Button_Confirm"})
        if (const SceneObject* button = Finger::Find(yes); button && Finger::PickedAt(*button) == button)
            Tap(Canvas::Get().ToPixels(Finger::MiddleOf(*button)));
}

void RandomPlayer::HurryAway() {
    Say("hurry away");
    // The trade is held for the whole hurry; a return added before the second call would leave it
    // held.
    m_trade.Hold(true);
    TapWidget();
    Agree();
    // "Shop/Button_Buy" gives "Shop"; a name without a slash stays whole. Escape is pressed up to
    // three times, as long as that window is found.
    const std::string window = m_asked.name.substr(0, m_asked.name.find('/'));
    for (int i = 0; i < 3 && Finger::Find(window); ++i) Hold(Key::Escape, 0.02);
    m_trade.Hold(false);
}

bool RandomPlayer::TapAgain() {
    // The place is in pixels and is turned back for the canvas. If something else lies there by
    // now, nothing is tapped and the caller gives up.
    const SceneObject* there = Canvas::Get().Input().Pick(Canvas::Get().FromPixels(m_asked.place));
    if (!there || NameOf(*there) != m_asked.name) return false;
    Tap(m_asked.place);
    return true;
}

// Leaves exactly this purse of the item and taps the remembered button once more. Gives the price
// if the request took the item, 0 if the button is gone or only something else was taken, and none
// if no such deal came about, which means a refusal.
std::optional<std::int64_t> RandomPlayer::PayAgain(int request, int itemId, std::int64_t purse) {
    m_server.Play([itemId, purse](Game& game) {
        for (Player& player : game.Players()) {
            // All is taken first, so that the purse is exact whatever was there before.
            player.Take(itemId, player.Count(itemId));
            player.Give(itemId, purse, false);
        }
    });
    Wait(1.5);  // some buttons rest until one has seen what came
    // Drops what came before, so that only the deal of this tap is found below.
    m_trade.TakeDeals();
    if (!TapAgain()) return 0;
    Wait(0.3);
    Agree();
    Wait(0.5);
    for (const Trade::Deal& deal : m_trade.TakeDeals())
        if (deal.request == request && !deal.taken.empty()) {
            const auto price = deal.taken.find(static_cast<std::uint16_t>(itemId));
            return price == deal.taken.end() ? 0 : price->second;
        }
    return std::nullopt;
}

void RandomPlayer::Haggle(const std::vector<Trade::Deal>& deals) {
    constexpr std::int64_t kRich = 10'000'000;
    // With several deals, or several things taken, it wouldn't be clear which price belongs to the
    // button.
    if (deals.size() != 1 || deals[0].taken.size() != 1) return;
    const auto [itemId, price] = *deals[0].taken.begin();
    // The first time a button is always tried, later one time in eight. The insertion has to come
    // first, as it tells which case it is.
    if (!IsAmount(itemId) || (!m_haggled.insert(m_asked.name).second && m_random.Int(0, 8) > 0)) return;
    Say("try to pay " + std::to_string(price) + " again for " + m_asked.name);
    const int request = deals[0].request;
    // A result of 0 is a value, too, and ends the attempt; only a refusal goes on.
    if (PayAgain(request, itemId, price)) return;
    const std::optional<std::int64_t> cost = PayAgain(request, itemId, kRich);
    // Price 50: refused with 50, sold for 50 to a rich player, and refused again with 50. The last
    // try makes sure that the first refusal was no passing one.
    if (cost && *cost > 0 && *cost <= price && !PayAgain(request, itemId, price))
        m_fault = m_asked.name + " refuses who has " + std::to_string(price) + " of item " +
                  std::to_string(itemId) + ", and then takes " + std::to_string(*cost);
    PayAgain(request, itemId, price - 1);  // the server complains if it comes to that
}

void RandomPlayer::CountGifts(const std::vector<Trade::Deal>& deals) {
    if (!GameMain::m_GameMainPlayer) return;
    const std::uint32_t player = GameMain::m_GameMainPlayer->GetDBid();
    const std::int64_t today = ConvertDataTimeHelper::DayOf(CServerTime::Instance()->GetNowTime());
    for (const Trade::Deal& deal : deals) {
        if (deal.given.empty()) continue;
        // Once answers are late, a gift can't be told to belong to the widget noted with it, so
        // all that was gathered is dropped.
        if (m_trade.IsLate(m_seconds)) return m_gifts.clear();  // any button may have brought it
        // Kept by player and request, since the steps change between accounts and a gift to one
        // says nothing of another.
        Gift& gift = m_gifts[{player, deal.request}];
        gift.day = today;
        gift.widgets.insert(deal.widget);
    }
    // The latest day on which a request tied to this button gave something; 0 if none is known.
    std::int64_t last = 0;
    for (const auto& [key, gift] : m_gifts)
        if (key.first == player && gift.widgets.contains(m_asked.name)) last = std::max(last, gift.day);
    const auto refusals = [] {  // they stay there, faded, until other tips come
        std::map<const Label*, Screen::Line> tips = Screen::Read().Of("MessageTips/").lines;
        std::erase_if(tips, [](const auto& tip) {
            const std::string& text = tip.second.text;  // others count what may have brought nothing
            return text.find("今日奖励已领取") == text.npos && text.find("今日购买次数已用完") == text.npos;
        });
        return tips;
    };
    // A refusal on the day of the gift is right. Without an earlier gift or a visible refusal
    // there is nothing to try.
    if (last == 0 || last == today || refusals().empty()) return;
    Wait(3);  // until all tips are told
    // Old refusals are remembered by their labels, so that only a label that is new after the tap
    // counts as the answer. A gift on day 100, refused on day 102, is reported with 2 days.
    const auto before = refusals();
    if (!TapAgain()) return;
    Wait(0.3);
    for (const auto& [label, line] : refusals())
        if (!before.contains(label))
            m_fault = m_asked.name + " says \"" + line.text + "\", and has brought nothing for " +
                      std::to_string(today - last) + " days";
}

/// Somebody of the world whom one sees. The player walks there and talks, fights, gathers.
bool RandomPlayer::TapCreature() {
    const Camera* camera = Camera::Main();
    if (!camera || !GameMain::m_GameMainPlayer) return false;
    const CBiology* self = GameMain::m_GameMainPlayer->Body();
    std::vector<std::pair<std::string, Vec2>> seen;
    for (const auto& creature : Creatures::Instance()->All()) {
        // Aims one unit above the feet, at the body. Whoever is behind the camera or off the
        // canvas is left out.
        const Vec3 place = camera->ToCanvas(creature->GetPos() + Vec3(0, 1, 0));
        if (creature.get() == self || place.z < 0 || std::abs(place.x) > 360 || std::abs(place.y) > 640)
            continue;
        seen.emplace_back("creature " + creature->GetName(), Vec2(place));
    }
    if (seen.empty()) return false;
    // Takes the name tapped least so far; an unknown one starts at 0. Creatures of the same name
    // share their count.
    const auto rarest = std::min_element(seen.begin(), seen.end(), [this](const auto& a, const auto& b) {
        return m_met[a.first] < m_met[b.first];
    });
    ++m_met[rarest->first];
    Say("tap " + rarest->first);
    Tap(Canvas::Get().ToPixels(rarest->second));
    Wait(m_random.Float(0, 6));
    return true;
}

void RandomPlayer::Drag() {
    Choice choice;
    Choose(Targets(), choice);
    Vec2 place = choice.name.empty() ? Vec2(m_random.Float(0, 720), m_random.Float(0, 1280)) : choice.place;
    // Half of the drags go straight up or down, as a list is scrolled; the others go anywhere.
    const Vec2 way = m_random.Int(0, 2) == 0 ? Vec2(0, m_random.Float(-500, 500))
                                             : Vec2(m_random.Float(-400, 400), m_random.Float(-400, 400));
    Say("drag " + choice.name);
    Press(place);
    // The way is spread over 1 to 11 moves with a frame before each, so few moves make a quick
    // swipe and many a slow pull.
    for (int i = 0, steps = m_random.Int(1, 12); i < steps; ++i) {
        Frame(0.03);
        place += way / float(steps);
        m_application.Pretend({.type = InputEvent::Type::PointerMove, .pointer = 0, .position = place});
    }
    Release(place);
}

void RandomPlayer::Pinch() {
    Say("pinch");
    using Type = InputEvent::Type;
    for (int finger : {0, 1})
        m_application.Pretend(
            {.type = Type::PointerDown, .pointer = finger, .position = {360, finger ? 500.f : 800.f}});
    // Finger 0 rests at 800 while finger 1 goes from 500 down to 320, so the gap grows from 300 to
    // 480.
    for (int i = 0; i < 10; ++i) {
        Frame(0.03);
        m_application.Pretend(
            {.type = Type::PointerMove, .pointer = 1, .position = {360, 500.f - 20.f * float(i)}});
    }
    for (int finger : {0, 1}) m_application.Pretend({.type = Type::PointerUp, .pointer = finger});
    Frame(0.02);
}

void RandomPlayer::TypeText() {
    std::vector<const SceneObject*> fields = Targets();
    std::erase_if(fields, [](const SceneObject* object) { return !object->Get<Input>(); });
    Choice field;
    // If no field can be reached, the text is typed all the same, to whatever takes it.
    if (Choose(std::move(fields), field)) Tap(field.place);
    const std::string text = kTexts[m_random.Int(0, int(std::size(kTexts)))];
    Say("type " + text);
    m_application.Pretend({.type = InputEvent::Type::Text, .text = text});
    Frame(0.02);
    if (m_trust == Trust::Honest) m_trade.Read(m_seconds);  // Enter may buy
    Hold(m_random.Int(0, 2) ? Key::Enter : Key::Backspace, 0.05);
}

void RandomPlayer::Hold(Key key, double seconds) {
    m_application.Pretend({.type = InputEvent::Type::Key, .key = key, .down = true});
    Wait(seconds);
    // Lets go after the wait, or the key would stay down into the next steps.
    m_application.Pretend({.type = InputEvent::Type::Key, .key = key});
    Frame(0.02);
}

void RandomPlayer::PressKeys() {
    constexpr Key kKeys[] = {Key::W, Key::A, Key::S, Key::D, Key::Up, Key::Left, Key::Escape, Key::Space};
    const int key = m_random.Int(0, int(std::size(kKeys)));
    Say("key " + std::to_string(key));
    Hold(kKeys[key], m_random.Float(0.05f, 2));
}

void RandomPlayer::LogIn(const std::string& name) {
    Say("log in as " + name);
    for (const char* first :
         {"UserAgreementBox/Button_Accept", "MessageBox/Button_Confirm" /* the notice */}) {
        Finger::Click(first);
        Frame(0.02);
    }
    const SceneObject* agreed = Finger::Find("Login/Button_Toggle_Agree");
    // Clicked only when it is off, since a click on an accepted agreement would take it back.
    if (agreed && !agreed->Get<Toggle>()->Value()) Finger::Click("Login/Button_Toggle_Agree");
    Finger::Type("Login/usename", name);
    Finger::Type("Login/password", "jianghu");
    Frame(0.02);
    Finger::Click("Login/btn_login_ok");
    Wait(1);
}

void RandomPlayer::LoseConnection() {
    Say("lose the connection");
    m_server.Push({Action::Cut});
    // One time in four nothing is touched for a minute; otherwise the next step comes while the
    // loss is fresh.
    if (m_random.Int(0, 4) == 0) Wait(60);
}

/// Money, experience and things, some of them locked, or most buttons would only ever refuse. Sometimes all
/// money is gone, and what costs some must say so by itself.
void RandomPlayer::HaveLuck() {
    if (Finger::Find("MessageBox")) return;  // which has asked already
    const bool isPoor = m_random.Int(0, 3) == 0;
    Say(isPoor ? "lose all money" : "have luck");
    m_server.Play([this, isPoor](Game& game) {
        for (Player& player : game.Players()) {
            if (!player.Online()) continue;
            for (const int money : {1, 2, 4})
                isPoor ? player.Take(money, player.Count(money))
                       : player.Give(money, m_random.Int(1, 100'000), false);
            for (int i = 0; i < 5; ++i) player.Give(m_random.Int(100, 6000), m_random.Int(1, 30));
            // About one thing in eight changes its lock, and ShowItem is called for it because the
            // bag is altered directly here.
            for (SCharItem& item : player.bag) {
                if (item.IsNull() || m_random.Int(0, 8) > 0) continue;
                item.storageinfo.bIsLocked = !item.storageinfo.bIsLocked;
                player.ShowItem(item);
            }
            GainExperience(player, player.MainHero(), m_random.Int(1, 20'000));
        }
    });
    // The comparison waits for the new amounts, so that the next step isn't judged by the old
    // purse.
    if (m_trust == Trust::Honest) CompareWithServer();  // he hears of it
}

void RandomPlayer::ComeBackLater() {
    // Whoever asks or is asked hears the answer first: tomorrow it is another offer.
    if (Finger::Find("MessageBox") || m_trade.IsLate(m_seconds)) return;
    const std::uint32_t id = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetDBid() : 0;
    const bool playsElsewhere = id && m_random.Int(0, 2);
    // Asked before ExitGame, as it is needed for the login at the end.
    const std::string name = GameFrame::GetInstance()->GetUseName();
    if (playsElsewhere) GameMain::GetInstance()->ExitGame();
    m_server.Push({Action::Cut});
    // Gives the server up to 50 rounds to drop its connections before the clock jumps and the
    // account is played on without its client.
    for (int i = 0; i < 50 && m_server.Connections() > 0; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));  // troubles may hold it up
        Frame(0.02);
    }
    // Three times in four he is away for less than 5 hours, otherwise for 5 to nearly 50, which
    // passes at least one midnight on the longer ones.
    const std::chrono::minutes time(m_random.Int(0, 3) ? m_random.Int(1, 300) : m_random.Int(300, 3000));
    std::string told = "come back after " + std::to_string(time.count()) + " min";
    m_server.Play([&](Game& game) {
        if (Player* player = game.Find(id); player && playsElsewhere)
            told += ", in " + LiveThroughStory(*player, m_random);
        game.Advance(time);
    });
    Say(told);
    Wait(1);
    if (playsElsewhere && Finger::Find("Login")) LogIn(name);
    Wait(1);
}

bool RandomPlayer::DoSomething() {
    ++m_steps;
    // Luck comes at steps 30, 280, 530, an absence at 150, 350, 550; the drawn step follows in
    // either case.
    if (m_steps % 250 == 30) HaveLuck();
    if (m_steps % 200 == 150) ComeBackLater();
    if (!Finger::Find("Login")) m_stepsInLogin = 0;
    const int choice = m_random.Int(0, 1000);
    // Outside the login window the count is set back to 0 above and reaches only 1 here. Within
    // it, every 15th step logs in properly, and the others poke at the window.
    if (++m_stepsInLogin % 15 == 0 && Finger::Find("Login")) {
        LogIn(kNames[m_random.Int(0, int(std::size(kNames)))]);
    } else if (choice < 870) {
        // The bounds are running sums in thousandths: 870 for widgets, then 20 for hurrying away,
        // 10 for creatures, and so on.
        TapWidget();
    } else if (choice < 890) {
        HurryAway();
    } else if (choice < 900 && TapCreature()) {
        // it was somebody
    } else if (choice < 910) {
        // Also reached when no creature was in sight, as the failed TapCreature falls through to
        // here.
        const Vec2 place(m_random.Float(0, 720), m_random.Float(0, 1280));
        Say("tap at " + std::to_string(int(place.x)) + " " + std::to_string(int(place.y)));
        Tap(place);
    } else if (choice < 940) {
        Drag();
    } else if (choice < 955) {
        TypeText();
    } else if (choice < 970) {
        PressKeys();
    } else if (choice < 973) {
        Pinch();
    } else if (choice < 990) {
        const double seconds = m_random.Int(0, 5) == 0 ? 30 : m_random.Float(0.5f, 5);
        Say("wait " + std::to_string(int(seconds)) + " s");
        Wait(seconds);
    } else if (choice < 996) {
        Say("look elsewhere");
        // Loses the focus first and then regains it, a second each.
        for (bool isHere : {false, true}) {
            m_application.Pretend({.type = InputEvent::Type::Focus, .down = isHere});
            Wait(1);
        }
    } else {
        LoseConnection();
    }
    Wait(m_random.Float(0.02f, 0.4f));
    Look();
    return m_fault.empty();
}

void RandomPlayer::Look() {
    for (const LogCapture::Line& line : m_log.Lines()) {
        Say((line.level == LogLevel::Error ? "  ERROR " : "  ") + line.text);
        if (line.level == LogLevel::Error && m_trust != Trust::Lying && !IsForgiven(line.text, m_trust))
            m_fault = "the log says: " + line.text;
    }
    // Cleared, so that a line is judged once and CompareWithRefreshed can tell by the count
    // whether something new was said.
    m_log.Clear();
    const std::vector<std::string> faults = m_server.Faults();
    // The server hands out its whole list, so the counter remembers how far it has been judged. It
    // moves on for forgiven faults as well.
    for (; m_serverFaults < faults.size(); ++m_serverFaults)
        if (m_trust != Trust::Lying && !IsForgiven(faults[m_serverFaults], m_trust))
            m_fault = "the server says: " + faults[m_serverFaults];

    const std::vector<std::string> refusals = m_server.Refusals();
    for (; m_serverRefusals < refusals.size(); ++m_serverRefusals)
        if (m_trust == Trust::Honest && !IsAskedAnyway(refusals[m_serverRefusals]))
            m_fault = "the client offered what the server refuses: " + refusals[m_serverRefusals];

    if (m_trust == Trust::Honest) {
        if (const std::string complaints = m_trade.TakeComplaints(); !complaints.empty())
            m_fault = complaints;
        m_trade.Read(m_seconds);
        const std::vector<Trade::Deal> deals = m_trade.TakeDeals();
        // Both get the same copy of the deals; the tries in Haggle empty the trade's own list.
        CountGifts(deals);
        Haggle(deals);
        // Up to 2.5 s for what is still expected, but not during a battle.
        for (int i = 0; i < 5 && m_trade.IsExpecting() && !Finger::Find("MainBattle"); ++i) {
            Wait(0.5);
            m_trade.Read(m_seconds);  // he looks at what has come
        }
        CompareWithServer();
        if (m_steps % 3 == 0) CompareWithRefreshed();
    }

    // Only names count, not texts. Last changed at step 100, the screen is given up at step 401.
    if (std::string screen = Shown(); screen != m_screen) {
        m_screen = std::move(screen);
        m_lastChange = m_steps;
    } else if (m_steps - m_lastChange > kPatience) {
        m_fault = "nothing helps any more, the screen shows:\n" + m_screen;
    }
}

void RandomPlayer::CompareWithServer() {
    std::string difference = DifferenceToServer(m_server);
    for (int i = 0; i < 20 && !difference.empty(); ++i) {  // something may be on its way
        // Sleeps in real time and also lets the game's time pass, as the answer may need either:
        // at most about 1 s of the one and 2 s of the other.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        Wait(0.1);
        difference = DifferenceToServer(m_server);
    }
    if (!difference.empty()) m_fault = "client and server differ: " + difference;
}

// Finds labels that are out of date: it reads the screen twice, has everything drawn anew and
// reads again. What was steady before and differs afterwards had missed a change.
void RandomPlayer::CompareWithRefreshed() {
    // What was asked for without a connection is still to come.
    if (!GameMain::m_GameMainPlayer || m_trade.IsLate(m_seconds)) return;
    constexpr double kMoment = 0.001;
    constexpr std::string_view kMoving[] = {"LoadingMap/",  "ProgressBar/",
                                            "MessageTips/", "BiologyHUD/",
                                            "MainBattle/",  "WQ_GameMain_Fight/Label_Location"};
    const auto read = [this] {
        Frame(kMoment);
        return Screen::Read().lines;
    };
    const std::size_t said = m_log.Lines().size();
    m_server.Hold(true);  // what it says now would be news
    // The second reading shows what moves by itself; such a label isn't blamed on the drawing.
    const auto before = read(), still = read();
    UIUpdate::NeedUpdateUI();
    Frame(kMoment);
    const auto after = read();
    m_server.Hold(false);
    // A new line in the log means that the readings may differ for another reason, so nothing is
    // concluded.
    if (m_log.Lines().size() != said) return;  // something happened meanwhile
    const auto textIn = [](const std::map<const Label*, Screen::Line>& lines, const Label* label) {
        const auto found = lines.find(label);
        return found == lines.end() ? std::string() : found->second.text;
    };
    // Both readings are walked, so that labels that vanish and labels that appear are found; a
    // missing one reads as empty.
    for (const auto& lines : {still, after})
        for (const auto& [label, line] : lines) {
            const std::string old = textIn(before, label), now = textIn(after, label);
            const bool moves = line.text.find("秒") != std::string::npos || IsClock(line.text) ||
                               std::ranges::any_of(kMoving, [&line = line](std::string_view name) {
                                   return line.widget.starts_with(name);
                               });
            // Keeps the slash, so that "Shop/" doesn't match "ShopList/".
            const std::string window = line.widget.substr(0, line.widget.find('/') + 1);
            // A window that opens only with the drawing had nothing old to show.
            const bool wasOpen = std::ranges::any_of(
                still, [&window](const auto& one) { return one.second.widget.starts_with(window); });
            // "5", again "5", then "4" is a fault; "5", "4", "4" is not, because it changed before
            // the drawing.
            if (old != now && old == textIn(still, label) && wasOpen && !moves)
                m_fault = line.widget + " showed \"" + old + "\" until it was drawn anew: \"" + now + "\"";
        }
}
