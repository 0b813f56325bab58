/*
 * Stages one fighter of the battle: its figure, the row over its head, and its moves between its
 * own place and its target. A strike runs through the steps RunUp, Attack, GoBack and Stand; GoTo
 * enters a step and Update ends those that last a while. The run hands over to
 * GameFightMgr::TriggerAttack, and Attack starts the blow, whose hit is reported through the
 * delegate given to Strike. Positions are kept as offsets from home, so that the layout may move
 * the places meanwhile. Health that reaches zero or leaves it overrides the current step.
 */
#include "Brisol/fights/PhotoFighter.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/GameHeroPhotoMgr.h"
#include "Brisol/fights/GameMonsterPhotoMgr.h"
#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CPlayerConfigTable.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/MathEx.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Tween.h"

namespace {

constexpr float kUnitsPerMetre = 84, kManHeight = 1.8f;
// A greater depth lies in front, so who runs at 6 covers all who stand.
constexpr int kFarthest = -20, kNearest = -5, kInFront = 6;  // depths of those who stand, and of who runs
constexpr float kWay = 0.26f;                                // seconds to the target, and back
constexpr float kPlainHit = 0.15f, kPlainAttack = 0.45f;
// Canvas units from who is struck to who strikes, the best first: on its way there, or beside it.
constexpr Vec2 kNear[] = {{70, 84}, {106, 24}, {128, 4}};
constexpr float kWide = 64, kAbove = 34;  // of a figure, and from its head to what hangs over it

constexpr float kFaded = 0.35f;  // who has fallen and can't be seen lying
constexpr float kWidest = 260;   // from the middle of the window

/// By the class of the weapon; fists have the first two.
std::int32_t ArcOf(const CHero& hero) {
    // Class 3 gives 802; no weapon, or a class outside the table, falls back to the first entry.
    constexpr std::int32_t kArcs[] = {805, 805, 803, 802, 804};
    const auto* weapon = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(
        hero.GetEquipIDByPart(enumTovu_Equip::eWeaponPart));
    const std::int32_t kind = weapon ? weapon->stEquipClass : 0;
    return kArcs[kind > 0 && kind < std::ssize(kArcs) ? kind : 0];
}

// Only the first hit point of a skill is presented; null when the skill is null or has none.
const HitPointFeedback* StepOf(const CClientSkillPair* skill) {
    return skill && !skill->m_listHitPointReAction.empty() ? &skill->m_listHitPointReAction.front() : nullptr;
}

}  // namespace

PhotoFighter::Person PhotoFighter::PersonOf(const CHero& hero) {
    constexpr std::int32_t kMaxHp = 3;
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(hero.HeroID());
    Person person{.uid = hero.OnlyID(), .tableId = hero.HeroID(), .isHero = true};
    person.resId = hero.GetPhotoResID();
    person.camp = hero.m_HeroInfo.ustCamp;
    if (row) {
        // The hero's own photo model goes first, the table's is the fallback.
        if (person.resId < 1) person.resId = row->m_nResID;
        if (!hero.IsMainHero()) person.camp = row->m_nBronCamp;
        if (row->m_fBodyScaleRate > 0) person.scale = row->m_fBodyScaleRate;
        person.icon = row->m_strIconFile;
    }
    // Must follow the choice of resId, which it copies.
    if (LogicCommon::m_bQuarn) person.camp = person.resId;  // everybody is one and the same
    const CPlayerConfigPair* ofPlayers = hero.IsMainHero() ? CPlayerConfigTable::OfPlayers() : nullptr;
    if (ofPlayers && ofPlayers->m_fPhotoScale > 0) person.scale *= ofPlayers->m_fPhotoScale;
    person.name = LogicCommon::GetHeroName(hero);
    person.bookLevel = hero.m_HeroInfo.sTianShu.byLevel;
    person.bookName = hero.m_HeroInfo.sTianShu.szName;
    if (person.bookName.empty()) person.bookName = SystemCommon::Instance()->strTianShu_Name;
    // At least 1, because SetHP divides by it and a new fighter has to count as standing.
    person.maxHp = std::max(hero.GetFightAttribute(kMaxHp), 1);
    person.worn = WornBy(hero);
    person.arc = ArcOf(hero);
    return person;
}

PhotoFighter::Person PhotoFighter::PersonOf(const CMonsterPair& monster, std::int64_t uid) {
    return {.uid = uid,
            .tableId = monster.m_nMonsterID,
            .resId = monster.m_nResID,
            .name = monster.m_strMonsterName,
            .icon = monster.m_strIconId,
            .maxHp = std::max(monster.m_nHp, 1)};
}

// The place belongs to the window and is only borrowed: the destructor puts it back and hides it.
// What is created below it, the figure's view and the row, is destroyed there. `row` is a template
// to be copied; without one the fighter has no row.
PhotoFighter::PhotoFighter(Person person, bool isPlayers, int slot, SceneObject& place, SceneObject* row)
    : m_person(std::move(person)),
      m_isPlayers(isPlayers),
      m_slot(slot),
      m_hp(m_person.maxHp),
      m_place(&place),
      m_figure("Fighter") {
    // Being a hero decides the registry, not the side.
    if (m_person.isHero)
        GameHeroPhotoMgr::GetInstance()->Add(m_person.uid, *this);
    else
        GameMonsterPhotoMgr::GetInstance()->Add(m_person.uid, *this);
    place.SetActive(true);
    m_leap = place.Get<ClipAnimation>();
    if (m_leap) m_leap->called = Delegate<void(const std::string&)>(this, &PhotoFighter::OnClip);
    m_view = SceneObject::Create("Figure", &place)->Add<ModelView>();
    m_view->SetPivot({0.5f, 0});
    m_view->SetUnitsPerMetre(kUnitsPerMetre);
    m_view->SetLively();
    m_plain = SceneObject::Create("Plain", m_view->Owner())->Add<Sprite>();
    m_plain->SetAtlasName("ui");
    m_plain->SetSpriteName(m_person.icon);
    m_plain->SetPivot({0.5f, 0});
    m_plain->SetSize(120, 120);
    ComeForward(false);
    if (SceneObject* made = row ? SceneObject::AddChild(&place, *row) : nullptr) {
        made->SetActive(true);
        m_row = made->GetOrAdd<FightInfo>();
        m_row->Bind();
        if (!isPlayers) m_row->ShowAsFoe();
        m_row->Clear();
    }
    PlaceRow();
    // Fills the bar only: health is already at its maximum, so no step is entered before the
    // figure is set up.
    SetHP(m_hp);
    m_figure.Root().SetParent(&m_view->Floor(), false);
    m_figure.SetScale(m_person.scale);
    // Set before Show, so that the end of the loading can't be missed.
    m_figure.onLoaded = {this, &PhotoFighter::OnLoaded};
    for (const WornPiece& piece : m_person.worn)
        m_figure.Wear().ChangeComponent(piece.part, static_cast<std::int32_t>(piece.resID));
    m_figure.Show(m_person.resId);
    GoTo(Step::Stand);
}

PhotoFighter::~PhotoFighter() {
    GameHeroPhotoMgr::GetInstance()->RemovePhoto(this);
    GameMonsterPhotoMgr::GetInstance()->RemovePhoto(this);
    if (m_leap) m_leap->Stop();
    // While the view and the row still exist, since it adjusts them too; it gives the place its
    // old position and scale back.
    if (m_place) TakePlace({0, 0}, 1);
    if (m_view) SceneObject::Destroy(m_view->Owner());
    if (m_row) SceneObject::Destroy(m_row->Owner());
    if (m_place) m_place->SetActive(false);
}

// `move` counts from the place's original position, not from the last call: after 30, a call with
// 50 shifts it by 20 more. The running offset is cleared first, so that it doesn't mix with the
// move.
void PhotoFighter::TakePlace(Vec2 move, float size) {
    MoveTo({0, 0});
    m_place->SetPosition(m_place->Position() + Vec3(move - m_move, 0));
    m_place->SetScale(Vec3(size));
    m_move = move;
    m_size = size;
    ComeForward(false);
    // Undoes the place's scale, so bars and icons are equally large for all fighters.
    if (m_row) m_row->Owner()->SetScale(Vec3(1 / size));
}

void PhotoFighter::OnLoaded() {
    if (!m_view) return;
    ShowBody(1);
    if (GameObjectHelper* helper = m_figure.GetObjectHelper())
        helper->SetCallBackOnGeneralAnimPoint({this, &PhotoFighter::OnEvent});
    const STianShuEffCfg book = SystemCommon::Instance()->GetTianShuEffCfg(m_person.bookLevel);
    if (book.nResID > 0) GameEffectMgr::Show(book.nResID, m_view->Floor());
    PlaceRow();
    // The step was entered without an animator, so its clip is started now. A fighter amid a
    // strike isn't restarted, since that would set its time back to zero.
    if (m_step == Step::Stand || m_step == Step::Die) GoTo(m_step);
}

/// Over the head, also over a dragon's.
void PhotoFighter::PlaceRow() {
    if (m_row) m_row->Owner()->SetPosition({0, Height() + kAbove, 0});
}

float PhotoFighter::Height() const {
    constexpr float kLowest = 0.9f, kHighest = 2.6f;
    const Model* model = m_figure.GetModel();
    // While there is no model, a man's height is taken.
    const float height = model ? model->Bounds().high.y * m_person.scale : kManHeight;
    // A figure of 1.8 m gives 151.2 units; one of 4 m is held at 2.6 m, or 218.4 units.
    return std::clamp(height, kLowest, kHighest) * kUnitsPerMetre;
}

Vec3 PhotoFighter::NumberPlace() const {
    constexpr float kLeft = -36, kUp = 24, kOverMarks = 52;
    constexpr float kWindowHead = 154;  // those of giants would lie over it
    if (!m_row) return m_place ? m_place->WorldPosition() : Vec3(0);
    const SceneObject& row = *m_row->Owner();
    // The row's position is local to the scaled place, hence the factor. On a canvas 1280 high the
    // limit is 640 - 154 = 486, so a row at 470 leaves 16 and the number rises by 16 instead of
    // 24.
    const float highest = static_cast<float>(Canvas::Get().Root().Get<Widget>()->Height()) / 2 - kWindowHead,
                room = highest - m_place->Position().y - row.Position().y * m_size;
    const float up = std::min(m_row->HasStatu() ? kOverMarks : kUp, room);
    return row.WorldPosition() + Vec3(kLeft, up, 0) * row.WorldScale();
}

// Seconds the clip lasts; 0 means that nothing was started, which callers use to choose a
// fallback.
float PhotoFighter::Play(std::string_view clip, Animator::Wrap wrap) {
    const Animator* animator = m_figure.GetAnimator();
    if (!animator || !animator->Has(clip)) return 0;
    m_figure.Play(clip, wrap);
    return animator->Length(clip);
}

void PhotoFighter::PlayOn(std::string_view clip, std::string_view usual) {
    if (Play(clip, Animator::Wrap::Loop) == 0) Play(usual, Animator::Wrap::Loop);
}

void PhotoFighter::Face(Vec2 direction) {
    constexpr float kDeep = 2.5f;  // the ground is seen from the side: what is above is farther away
    // A zero direction keeps the present heading.
    if (direction != Vec2(0))
        m_figure.Place({0, 0, 0}, MathEx::HeadingOf({direction.x, direction.y * kDeep}));
}

void PhotoFighter::MoveTo(Vec2 offset) {
    // Relative, since the layout moves the places on high screens.
    if (m_place) m_place->SetPosition(m_place->Position() + Vec3(offset - m_offset, 0));
    m_offset = offset;
}

// Entering a step sets its clock to zero, also when it is the current one, so a fighter hit again
// starts the clip anew.
void PhotoFighter::GoTo(Step step) {
    m_step = step;
    m_inStep = 0;
    const HitPointFeedback* feedback = StepOf(m_skill);
    switch (step) {
        case Step::Stand:
            ShowBody(1);
            m_figure.Place({0, 0, 0}, m_isPlayers ? SystemCommon::Instance()->m_vecRoleRotate.y
                                                  : SystemCommon::Instance()->m_vecMonsterRotate.y);
            PlayOn("attackby", "stand");
            if (m_figure.GetAnimator())  // not all in step
                m_figure.GetEntity()->SetNormalizedTime(
                    m_figure.GetAnimator()->Playing(),
                    static_cast<float>(m_slot) * 0.2f + (m_isPlayers ? 0 : 0.1f));
            break;
        case Step::RunUp:
            ComeForward(true);
            PlayOn("warn", "move");
            if (m_leap) m_leap->PlayForward();
            // The handle is kept for Attack, which removes the effect when the run is over.
            m_nRollEffID = ShowEffect(Cfg_Data::Instance()->m_nRoleRollEffectID);
            break;
        case Step::Attack:
            ComeForward(false);
            Face(m_toTarget);
            m_length = feedback ? Play(feedback->m_strClipName, Animator::Wrap::Once) : 0;
            // For a skill without a clip, or a figure that lacks it. If this gives 0 too, Update
            // goes by kPlainAttack.
            if (m_length == 0) m_length = Play("attack01", Animator::Wrap::Once);
            break;
        case Step::BeHit:
            m_length = Play("attacked", Animator::Wrap::Once);
            break;
        case Step::Die:
            ShowBody(Play("die", Animator::Wrap::Hold) > 0 ? 1 : kFaded);
            break;
        case Step::GoBack:
            ComeForward(true);
            Face(-m_target);
            PlayOn("warn", "move");
            break;
    }
}

std::uint32_t PhotoFighter::ShowEffect(std::int32_t effectId) {
    constexpr float kUnknownLife = 1.5f;
    if (!m_figure.GetModel() || effectId <= 0) return 0;
    const std::uint32_t handle =
        GameEffectMgr::CreatePhotoBindEffect(static_cast<std::uint32_t>(effectId), m_figure, 0, 1);
    EffectObject* effect = GameEffectMgr::GetEffect(handle);
    // An effect that would never end by itself is given an end here.
    if (effect && !effect->HasLimit()) effect->SetLifeTime(kUnknownLife);
    return handle;
}

void PhotoFighter::OnClip(const std::string& call) {
    // The leap's clip may call this before the run's time is up; the fighter is then put at its
    // target at once. Calls that come in another step are ignored.
    if (call != "PhotoMoveCallBack" || m_step != Step::RunUp) return;
    MoveTo(m_target);
    GameFightMgr::TriggerAttack(*this);
}

void PhotoFighter::Attack() {
    // The handle is cleared as it is used, so a later Attack can't delete the same effect twice.
    GameEffectMgr::DeleteEffect(std::exchange(m_nRollEffID, 0));
    GoTo(Step::Attack);
}

void PhotoFighter::ShowBody(float alpha) {
    m_view->SetAlpha(alpha);
    // The flat icon stands in only when there is no model and none is coming, so it doesn't flash
    // up during loading.
    m_plain->SetAlpha(m_figure.GetModel() || m_figure.IsLoading() ? 0 : alpha);
}

// Who stands lower on the screen is nearer and covers those above. At y -560 the depth is -5, at
// -200 it is -5 - 6 = -11, and from 340 upwards it stays at -20.
void PhotoFighter::ComeForward(bool isInFront) {
    constexpr float kLowest = -560, kUnitsADepth = 60;
    if (!m_view || !m_place) return;
    const int height = static_cast<int>((m_place->Position().y - kLowest) / kUnitsADepth);
    const int depth = isInFront ? kInFront : std::clamp(kNearest - height, kFarthest, kNearest);
    m_view->SetDepth(depth);
    m_plain->SetDepth(depth);
}

Vec2 PhotoFighter::Home() const {
    return Vec2(m_place->Position()) - m_offset;
}

// Where the fighter will be when somebody who sets out now arrives, not where it is at this
// moment. With a clip of 1 s it counts as staying at its target after 0.5 s, as 0.5 s remain and
// 0.41 are needed; after 0.7 s it counts as home.
Vec2 PhotoFighter::Spot() const {
    // The fallen lie where they fell.
    if (m_step == Step::Die) return Home() + m_offset;
    const bool stays =
        m_step == Step::RunUp || (m_step == Step::Attack && m_length - m_inStep > kWay + kPlainHit);
    return Home() + (stays ? m_target : Vec2(0));
}

Rect PhotoFighter::Covered(Vec2 spot) const {
    const float wide = kWide * m_size;
    // 64 wide at size 1. The standing take their height and the row above it, the fallen a flat
    // strip of 32.
    return {spot.x - wide / 2, spot.y, wide, m_hp > 0 ? (Height() + kAbove) * m_size : wide / 2};
}

// Tries up to six offsets around `there`, each of kNear on both sides, and returns the one where
// the least is covered. The result is relative to `there`.
Vec2 PhotoFighter::PlaceBeside(Vec2 there, std::span<PhotoFighter* const> others) const {
    const Vec2 way = Home() - there;
    // The side it comes from is preferred. If both stand in one column, the side towards the
    // middle of the window is taken: a target at x 100 gives -100.5, so left.
    const float side = std::copysign(1.0f, std::abs(way.x) < 1 ? -there.x - 0.5f : way.x),
                depth = std::copysign(1.0f, way.y);
    // How much of this one and the others would be hidden if it stood there.
    const auto hidden = [&](Vec2 place) {
        const Rect own = Covered(there + place);
        float sum = 0;
        for (const PhotoFighter* other : others) {
            const Rect common =
                other == this ? Rect{0, 0, 0, 0} : Intersect(own, other->Covered(other->Spot()));
            sum += common.width * common.height;
        }
        return sum;
    };
    Vec2 best{0};
    float least = std::numeric_limits<float>::max();
    for (const Vec2& near : kNear)
        for (const float turn : {side, -side}) {
            const Vec2 place = Vec2(turn, depth) * near * m_size;
            if (std::abs(there.x + place.x) > kWidest) continue;
            // Strictly less, so among equals the earlier one wins; that is what gives the order in
            // kNear and the side tried first their meaning.
            if (const float now = hidden(place); now < least) {
                least = now;
                best = place;
            }
        }
    return best;
}

void PhotoFighter::Strike(const PhotoFighter* target, const CClientSkillPair* skill,
                          std::span<PhotoFighter* const> others, Delegate<void()> onHit) {
    m_skill = skill;
    m_onHit = std::move(onHit);
    if (!m_place || m_step == Step::Die) return;
    // From the present offset, which isn't zero when the last strike hasn't brought the fighter
    // home yet. Without another fighter as target it runs on the spot.
    m_from = m_target = m_offset;
    m_toTarget = {0, 0};
    if (target && target != this && target->m_place) {
        m_toTarget = -PlaceBeside(target->Spot(), others);
        // The chosen spot as an offset from home, the form that MoveTo takes. For a target at 100,
        // a place 70 to its left and a home at -60, x becomes 100 - 70 + 60 = 90.
        m_target = target->Spot() - m_toTarget - Home();
        Face(m_target - m_offset);
    }
    GoTo(Step::RunUp);
    // Without a target the run still takes its time; Update triggers the attack then.
    if (!target || m_target != m_offset) return;
    DebugCustom::Log("Move Dist < 0 ");  // who strikes twice in a row is there already
    GameFightMgr::TriggerAttack(*this);
}

void PhotoFighter::BeHit(const CClientSkillPair* skill) {
    const HitPointFeedback* feedback = StepOf(skill);
    ShowEffect(feedback && !feedback->m_ListFeedbackParam.empty()
                   ? feedback->m_ListFeedbackParam.front().m_iFeedbackHitEffectID
                   : Cfg_Data::Instance()->m_nRoleSjEffectID);
    // Only who stands or is already flinching shows the clip. A strike under way or a fall isn't
    // broken off; the effect appears all the same.
    if (m_step == Step::Stand || m_step == Step::BeHit) GoTo(Step::BeHit);
}

void PhotoFighter::SetHP(std::int64_t hp) {
    const bool stood = m_hp > 0;
    m_hp = std::clamp<std::int64_t>(hp, 0, m_person.maxHp);
    if (m_row) m_row->SetHP(static_cast<float>(m_hp) / static_cast<float>(m_person.maxHp));
    // Only falling or rising again changes the step; a mere loss of health ends here.
    if (stood == (m_hp > 0)) return;
    if (m_hp > 0) {
        MoveTo({0, 0});
        return GoTo(Step::Stand);
    }
    // Who falls during a run was in front of everybody and goes back to the depth of where it
    // lies.
    ComeForward(false);
    GoTo(Step::Die);
    const CHeroPair* row = m_person.isHero ? CHeroTable::Instance()->GetHeroPair(m_person.tableId) : nullptr;
    constexpr std::int32_t kWoman = 2;
    GameLogicManager::GetInstance()->AutoSound(row && row->m_nSex == kWoman ? eSound_Type::eRC_SoundWoManDead
                                                                            : eSound_Type::eRC_SoundManDead);
}

void PhotoFighter::OnEvent(std::string_view event) {
    if (m_step != Step::Attack) return;
    const HitPointFeedback* feedback = StepOf(m_skill);
    // A skill without an effect of its own shows the arc of the fighter's weapon.
    if (feedback && event == feedback->m_strPlayEffectEventName)
        ShowEffect(feedback->m_iCastEffectID > 0 ? feedback->m_iCastEffectID : m_person.arc);
    // Emptied before it is called, so one strike reports one hit, even if the clip has the event
    // twice.
    if (event == "HitPoint") std::exchange(m_onHit, {})();
}

void PhotoFighter::Update(float seconds) {
    m_inStep += seconds;
    const float way = std::min(m_inStep / kWay, 1.0f);
    switch (m_step) {
        case Step::RunUp:
            MoveTo(glm::mix(m_from, m_target, way));
            // The leap's clip may last longer than the way and is waited for. The call repeats
            // with each update until the step changes.
            if (way == 1 && !(m_leap && m_leap->IsPlaying())) GameFightMgr::TriggerAttack(*this);
            break;
        case Step::Attack:
            // Without an animator no clip event can come, so the hit follows after 0.15 s and the
            // step ends after 0.45 s.
            if (!m_figure.GetAnimator() && m_inStep > kPlainHit) std::exchange(m_onHit, {})();
            if (m_inStep > (m_length > 0 ? m_length : kPlainAttack)) GoTo(Step::GoBack);
            break;
        case Step::GoBack:
            // Backwards over the same offset: halfway in time, half of m_target is left.
            MoveTo(m_target * (1 - way));
            if (way < 1) break;
            ComeForward(false);
            GoTo(Step::Stand);
            break;
        case Step::BeHit:
            // Without an "attacked" clip the length is 0, so the next update already ends the
            // step.
            if (m_inStep > m_length) GoTo(Step::Stand);
            break;
        default:
            break;
    }
}
