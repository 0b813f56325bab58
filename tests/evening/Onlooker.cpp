/*
 * Checks frame by frame what the screen shows of bodies, labels and numbers, and returns a text
 * once something implausible has lasted too long. Look drives it all: it puts the maps of the last
 * frame aside, looks at the battle first, and goes on to the creatures of the world only when no
 * fighter is being followed. Most checks hand their finding to Doubt, which adds up the seconds
 * over frames in a row, so a skipped frame would spoil the times and the speeds. Changes of health
 * in a battle are judged at once instead.
 */
#include "evening/Onlooker.h"

#include <optional>
#include <vector>

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/fights/PhotoFighter.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/BiologyHUDLogic.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/Fighter.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/World.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

/// How somebody holds himself, in the world or on the canvas.
struct Onlooker::Body {
    Vec3 feet{0}, hips{0}, head{0}, ahead{0, 0, 1};
    float size = 1;  // of a metre
    // With a height of 1.8, hips more than 0.3 above the feet or a head more than 0.6 above them
    // count as upright.
    float height = 1;
    /// Sitting or squatting, too, or on four legs.
    bool IsUpright() const { return hips.y - feet.y > height / 6 || head.y - feet.y > height / 3; }
};

namespace {

using Body = Onlooker::Body;

/// None for things, and for who isn't seen.
std::optional<Body> BodyOf(const SceneObject& place) {
    for (const Model* model : place.AllBelow<Model>()) {
        // A model without these bones is passed over, and the first one that has them stands for
        // the whole figure.
        if (!model->Has("thigh_L") || !model->Has("head")) continue;
        const auto at = [model](std::string_view bone) { return model->NodePosition(bone); };
        Body body;
        body.feet = (at("foot_L") + at("foot_R")) / 2.0f;
        body.hips = (at("thigh_L") + at("thigh_R")) / 2.0f;
        body.head = at("head");
        body.size = model->Owner()->WorldScale().y;
        body.height = model->Bounds().high.y * body.size;
        // The cross product with the upward axis has no vertical part, so leaning doesn't tilt it.
        // A right thigh at +x of the left one gives +z.
        body.ahead = glm::normalize(glm::cross(at("thigh_R") - at("thigh_L"), Vec3(0, 1, 0)));
        return body;
    }
    return std::nullopt;
}

Vec2 Flat(Vec3 place) {
    return {place.x, place.z};
}

/// Whether somebody looks that way, more or less.
bool Faces(const Body& body, Vec2 way) {
    constexpr float kAbout = 0.3f;  // up to 70 degrees aside
    // No way at all counts as faced, which also keeps normalize from dividing by zero.
    return way == Vec2(0) || glm::dot(glm::normalize(Flat(body.ahead)), glm::normalize(way)) > kAbout;
}

/// With whom the player talks, once he can be seen.
const CBiology* Partner() {
    const auto* talk = WQ_NpcChatDialogLogic::GetInstance();
    if (!talk || !talk->IsShow()) return nullptr;
    // The talk knows its partner only by NpcID, so he has to be looked up among the creatures.
    // While his figure loads there is nobody to look at.
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* npc = dynamic_cast<CNpc*>(creature.get());
            npc && npc->NpcID() == WQ_NpcChatDialogData::GetInstance()->GetNpcID())
            return npc->GetFigure().IsLoading() ? nullptr : npc;
    return nullptr;
}

/// At whom somebody looks while he talks or strikes. Null for nobody.
const CBiology* LooksAt(const CBiology& creature) {
    constexpr float kTalks = 4;  // metres; who is asked from afar is only heard
    // A blow goes before talk: who strikes is measured against his target, even if he is in a
    // conversation.
    if (creature.IsStriking() && creature.GetFighter()) return creature.GetFighter()->Targets().Target();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CBiology *me = player ? player->Body() : nullptr, *partner = Partner();
    if (!me || !partner || glm::distance(me->GetPlace(), partner->GetPlace()) > kTalks) return nullptr;
    return &creature == me ? partner : &creature == partner ? me : nullptr;
}

/// Name, signs and health over a head, each for itself.
std::vector<Rect> MarksOf(const SceneObject& display) {
    std::vector<Rect> marks;
    const auto add = [&marks](const SceneObject& part) {
        const auto* label = part.Get<Label>();
        // Pictures inside a slider are left out, since the parts of a bar may well lie one over
        // another.
        const auto* picture = part.GetAbove<Slider>() ? nullptr : part.Get<Sprite>();
        if (!label && !picture) return;
        const Rect rect = part.Get<Widget>()->RectIn(Canvas::Get().Root());
        // A label's rectangle may be larger than its text, so the printed size is centred in it.
        // Text 40 wide in a rectangle from 10 to 110 gives a mark from 40 to 80.
        const Vec2 size = label ? label->PrintedSize() : Vec2(rect.width, rect.height),
                   low = Vec2(rect.x, rect.y) + (Vec2(rect.width, rect.height) - size) / 2.0f;
        if (size.x > 0) marks.push_back({low.x, low.y, size.x, size.y});
    };
    for (const char* kind : {"uiCreatureNameCtrl", "uiCreatureStateCtrl"})
        if (const SceneObject* parts = display.Below(kind)) parts->Visit(add);
    return marks;
}

/// Whether all digits are those of healing, or none.
bool TellsOf(const SceneObject& number, bool healing) {
    return std::ranges::all_of(number.AllBelow<Sprite>(), [healing](const Sprite* part) {
        const std::string& name = part->SpriteName();
        const bool isDigit = !name.empty() && name.back() >= '0' && name.back() <= '9';
        // A sprite whose name doesn't end in a digit has no say. One wrong digit is enough to
        // reject the number.
        return !isDigit || name.starts_with("restore_hp") == healing;
    });
}

/// One that tells of a blow, or of healing. It begins to rise a little to the left, over all that hangs over
/// the head, and who is struck staggers.
bool IsNumberOver(const Body& body, bool healing) {
    bool isThere = false;
    GameHUDMgr::getSingleton()->Owner()->Visit([&](const SceneObject& number) {
        // Divided by the size, so that the same bounds fit large and small bodies: at size 2, a
        // number 2 above the head counts as 1 above it.
        const Vec2 away = Vec2(number.WorldPosition() - body.head) / body.size;
        isThere |= number.Name() == "Entry" && std::abs(away.x) < 0.9f && away.y > 0.3f && away.y < 2.8f &&
                   TellsOf(number, healing);
    });
    return isThere;
}

}  // namespace

// Adds this frame to the time the same doubt had in the last one; a frame without it starts the
// count anew. At 0.25 s a frame and a moment of 1, four frames make exactly 1 and pass, the fifth
// sets the fault. The time is assigned, not added up in place, so the same doubt raised twice in
// one frame counts once.
void Onlooker::Doubt(const std::string& who, const std::string& what, double moment) {
    const std::string doubt = who + " " + what;
    const auto before = m_doubtsBefore.find(doubt);
    const double lasts = m_doubts[doubt] = m_seconds + (before == m_doubtsBefore.end() ? 0 : before->second);
    if (lasts > moment) m_fault = doubt;
}

void Onlooker::LookAt(CBiology& creature) {
    const Figure& figure = creature.GetFigure();
    const std::optional<Body> body = BodyOf(figure.Root());
    // Leaves before a place is stored, so a figure that has just become visible has no way behind
    // it yet.
    if (!body) return;
    // The uid keeps namesakes apart; their doubts would otherwise share one time.
    const std::string name = creature.GetName() + " " + std::to_string(creature.GetUid());
    // Of the dead only the posture is judged; the checks below are meant for the living.
    if (creature.IsDied()) {
        if (body->IsUpright()) Doubt(name, "is dead and stands there");
        return;
    }
    constexpr float kStep = 0.35f, kSmall = 0.7f, kLarge = 1.5f;
    const Vec3 place = figure.Root().WorldPosition();
    // May be none where the terrain has no height to tell; then the feet aren't judged.
    const auto ground = SceneManager::GetInstance()->GetTerrainHeight(Flat(place));
    const SceneObject* shadow = figure.Root().Child("Shadow");
    if (!body->IsUpright()) Doubt(name, "lies there");
    if (ground && std::abs(body->feet.y - *ground) > kStep * body->size)
        Doubt(name, "doesn't stand on the ground");
    if (body->size < kSmall || body->size > kLarge) Doubt(name, "has an odd size");
    // A shadow farther away than twice the height counts as none: 3.6 for a body of 1.8.
    if (!shadow || glm::distance(shadow->WorldPosition(), place) > 2 * body->height)
        Doubt(name, "throws no shadow");
    LookAtWay(creature, name, *body);
    LookAtMarks(creature, name, *body);
}

void Onlooker::LookAtSigns(CBiology& creature, const std::string& name) {
    if (!creature.GetHUD() || creature.IsDied()) return;
    const SceneObject& display = *creature.GetHUD()->Owner();
    const Wounds& wounds = creature.GetWounds();
    constexpr float kAbout = 0.02f;
    // At least 1 as the divisor, so that a creature without a maximum doesn't divide by zero.
    const float share =
        static_cast<float>(wounds.GetHp()) / static_cast<float>(std::max(wounds.GetMaxHp(), 1));
    // A moment of 0 grants no delay: the bar has to follow in the same frame. With 50 of 100
    // health it may show about 0.48 to 0.52.
    if (const Slider* bar = display.GetBelow<Slider>(); bar && std::abs(bar->Value() - share) > kAbout)
        Doubt(name, "has another health than the bar over his head", 0);
    const auto isQuest = [](const Sprite* sign) { return sign->SpriteName().starts_with("quest_"); };
    // Only a CNpc may carry such a sign; for him it isn't judged here whether the quest is real.
    if (!dynamic_cast<const CNpc*>(&creature) && std::ranges::any_of(display.AllBelow<Sprite>(), isQuest))
        Doubt(name, "has the mark of a quest");
}

void Onlooker::LookAtWay(CBiology& creature, const std::string& name, const Body& body) {
    constexpr float kStands = 0.2f;   // metres a second
    constexpr double kCatchesUp = 2;  // seconds, for who has heard late where he is
    const Vec2 place = Flat(creature.GetFigure().Root().WorldPosition());
    const auto before = m_placesBefore.find(creature.GetUid());
    const Vec2 way = before == m_placesBefore.end() ? Vec2(0) : place - before->second;
    // Stored before the return below, because the next frame measures its way from here.
    m_places[creature.GetUid()] = place;
    const Animator* animator = creature.GetFigure().GetAnimator();
    if (!animator || animator->Playing().empty()) return Doubt(name, "doesn't move a limb");
    // Compares the way really made with the one the legs would make: 0.1 m in 0.05 s is 2 m/s, so
    // the animation, at the speed it is played, has to fit something between 1 and 4.
    const float speed = glm::length(way) / static_cast<float>(m_seconds),
                legs = animator->WalkSpeed(animator->Playing()) * animator->speed;
    if (speed > kStands) {
        if (legs < speed / 2 || legs > speed * 2) Doubt(name, "slides", kCatchesUp);
        if (!Faces(body, way)) Doubt(name, "walks sideways");
        // Who is on his way needn't look at his partner or target.
        return;
    }
    if (legs > kStands) Doubt(name, "walks on the spot");
    const CBiology* other = LooksAt(creature);
    if (other && !Faces(body, other->GetPlace() - place)) Doubt(name, "turns away from " + other->GetName());
}

void Onlooker::LookAtMarks(const CBiology& creature, const std::string& name, const Body& body) {
    constexpr float kHigh = 100, kBeside = 40, kCommon = 4;  // canvas units
    const Camera* camera = Camera::Main();
    if (!creature.GetHUD() || !camera) return;
    // The height is the head's, but x and z are the creature's own, so a head that nods or sways
    // doesn't shift the point its marks are measured from.
    const Vec3 place = creature.GetPos(), head = camera->ToCanvas({place.x, body.head.y, place.z});
    const std::vector<Rect> marks = MarksOf(*creature.GetHUD()->Owner());
    for (std::size_t i = 0; i < marks.size(); ++i) {
        const Rect& mark = marks[i];
        // Measured from the middle of the mark sideways, and from its lower edge upwards. With the
        // head at y = 200, a mark that begins at 220 is fine, one at 310 is too high.
        const Vec2 away(mark.x + mark.width / 2 - head.x, mark.y - head.y);
        if (std::abs(away.x) > kBeside || away.y < 0 || away.y > kHigh)
            Doubt(name, "has his name beside his head");
        // Only earlier marks are compared, so a pair is met once. An overlap of up to 4 units in
        // width or height is let pass.
        for (std::size_t j = 0; j < i; ++j)
            if (const Rect both = Intersect(mark, marks[j]); std::min(both.width, both.height) > kCommon)
                Doubt(name, "has one mark over another");
    }
}

bool Onlooker::FacesFoe(const PhotoFighter& fighter, const Body& body) const {
    constexpr Vec2 kDeep{1, 2.5f};  // the ground is seen from the side: what is above is farther away
    const auto placeOf = [](const PhotoFighter& one) { return Vec2(one.Place().WorldPosition()); };
    const Vec2 place = placeOf(fighter);
    // The tolerance is one canvas unit. The home must have been entered before, or at throws;
    // LookAtBattle sees to that.
    const bool isHome = glm::distance(place, m_homes.at(fighter.Who().uid)) < 1;
    // One foe in front is enough. Homes of fighters that can't be found any more are skipped.
    return std::ranges::any_of(m_homes, [&](const auto& home) {
        const PhotoFighter* foe = MainBattleLogic::FindFighter(home.first);
        return foe && foe->IsPlayers() != fighter.IsPlayers() &&
               Faces(body, ((isHome ? home.second : placeOf(*foe)) - place) * kDeep);
    });
}

void Onlooker::LookAt(const PhotoFighter& fighter) {
    const std::optional<Body> body = BodyOf(fighter.Place());
    const std::int64_t health = fighter.HP();
    // Exchanged before the body is asked for, so that an unseen fighter's change of health isn't
    // blamed on a later frame.
    const std::int64_t before = std::exchange(m_health[fighter.Who().uid], health);
    if (!body) return;
    const std::string& name = fighter.Who().name;
    if (health > 0) {
        if (!body->IsUpright()) Doubt(name, "fights and lies there");
        if (!FacesFoe(fighter, *body)) Doubt(name, "turns his back to the foes");
        // Without a row the head itself takes the bar's place and passes both tests.
        const Vec3 bar = fighter.Row() ? fighter.Row()->Owner()->WorldPosition() : body->head;
        if (std::abs(bar.x - body->head.x) > body->size || bar.y < body->head.y)
            Doubt(name, "has his health beside his head");
    } else if (body->IsUpright()) {
        Doubt(name, "has fallen and stands there");
    }
    // Health differs from the last frame only in the frame of the change, so the number has to be
    // there already. Doubt would never gather its second.
    if (health < before && !IsNumberOver(*body, false))
        m_fault = name + " is struck, and no number rises over him that tells of it";
    if (health > before && !IsNumberOver(*body, true))
        m_fault = name + " is healed, and no number rises over him that tells of it";
}

void Onlooker::LookAtPortraits() {
    constexpr double kSkill = 3;  // seconds
    const SceneObject* window = Finger::Find("MainBattle");
    for (const PlayerIcon* icon : window ? window->AllBelow<PlayerIcon>() : std::vector<PlayerIcon*>()) {
        const std::string &place = icon->Owner()->Name(),
                          &picture = icon->Owner()->Get<Sprite>()->SpriteName();
        // try_emplace keeps the first picture and gives it back later, so one call both records
        // and compares. A skill may show another picture for up to 3 s.
        if (m_portraits.try_emplace(place, picture).first->second != picture)
            Doubt(place, "shows something else than the hero", kSkill);
    }
}

void Onlooker::LookAtBattle() {
    const auto* battle = MainBattleLogic::GetInstance();
    if (!battle || !battle->IsShow()) {
        // An empty map also tells Look that there is no battle and the world can be seen.
        m_health.clear();
        m_homes.clear();
        m_portraits.clear();
        return;
    }
    LookAtPortraits();
    for (const bool isPlayers : {true, false})
        for (const PhotoFighter* fighter : battle->Side(isPlayers)) {
            // Entered with the present health, or the exchange in LookAt would find 0 before and
            // take the first sight for healing.
            m_health.try_emplace(fighter->Who().uid, fighter->HP());
            m_homes.try_emplace(fighter->Who().uid, fighter->Place().WorldPosition());
        }
    // LookAt writes to the map that is walked here, but only to a key that exists, so nothing is
    // inserted meanwhile.
    for (const auto& [uid, health] : m_health)
        if (const PhotoFighter* fighter = MainBattleLogic::FindFighter(uid)) LookAt(*fighter);
}

std::string Onlooker::Look() {
    // Has to come first: Doubt and the speeds both count with it.
    m_seconds = World::Get().Time().delta;
    // What isn't entered again in this frame is forgotten. During a battle no places are entered,
    // so the first frame after it measures no way either.
    m_placesBefore = std::exchange(m_places, {});
    m_doubtsBefore = std::exchange(m_doubts, {});
    LookAtBattle();
    if (!m_health.empty()) return std::exchange(m_fault, "");  // nobody sees the world behind a battle
    for (const auto& creature : Creatures::Instance()->All()) {
        LookAt(*creature);
        LookAtSigns(*creature, creature->GetName() + " " + std::to_string(creature->GetUid()));
    }
    return std::exchange(m_fault, "");
}
