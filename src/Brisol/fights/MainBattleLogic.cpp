/*
 * Draws the battle that MainBattleData holds: both squads, their portraits, the panel of one
 * opponent, the bout, captions and the countdown. Showing the window throws away what is left of
 * the last battle, creates the fighters of both sides and only then places them, as their size
 * depends on both numbers. The window owns the fighters; others get plain pointers that hold until
 * the next ClearInfo. Blows are reported from outside through the Show and Refeash methods, while
 * UpdateUI does each frame what depends on time.
 */
#include "Brisol/fights/MainBattleLogic.h"

#include "Brisol/combat/GameHUDMgr.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/GameHeroPhotoMgr.h"
#include "Brisol/fights/GameMonsterPhotoMgr.h"
#include "Brisol/fights/MainBattleData.h"
#include "Brisol/fights/PhotoFighter.h"
#include "Brisol/messages/CombatRecords.h"
#include "Brisol/player/BattleSpeed.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CskillTable.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/Skin.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Tween.h"

using enum eString_client_EnumType;

namespace {

// The skill id for which ShowSkill takes the caption from the hero's camp and leaves the portrait
// as it is.
constexpr std::int32_t kHeroBlow = 1000;
constexpr double kSkillSeconds = 2;  // in a portrait

SceneObject* ObjectOf(Component* widget) {
    return widget ? widget->Owner() : nullptr;
}
std::string DigitOf(int value) {
    return "Num_" + std::to_string(value);
}

}  // namespace

MainBattleLogic::MainBattleLogic() = default;
MainBattleLogic::~MainBattleLogic() = default;

void MainBattleLogic::InitData() {
    // All three share one handler, which tells them apart by the name of the object.
    for (int speed = 1; speed <= 3; ++speed)
        BindClick(GetUI()->GetButton_SpeedObject(speed), &MainBattleLogic::Button_SpeedOnButtonClick);
    SetText(GetUI()->GetLabel_X3TipsObject(),
            CString_clientTable::GetString(eEnumType_WQ_MontherCard_X3Tips));
    BindClick(GetUI()->GetButton_SpeedUpObject(), &MainBattleLogic::Button_SpeedUpOnButtonClick);
    BindClick(GetUI()->GetButton_SkipObject(), &MainBattleLogic::Button_SkipOnButtonClick);
    // The callback looks the window up each time instead of keeping a pointer, as it may be called
    // while there is none.
    Skin::OnChangeSkinPos("MainBattle", [](bool bChange) {
        if (MainBattleLogic* battle = GetInstance()) battle->ChangeSkinPos(bChange);
    });
}

// With true it remembers where four parts of the window stand and moves them to the skin's places;
// with false it puts them back. False without an earlier true finds nothing remembered and moves
// nothing.
void MainBattleLogic::ChangeSkinPos(bool bChange) {
    if (!GetUI()) return;
    const MainBattleUI& ui = *GetUI();
    const auto object = [](const Sprite* sprite) { return sprite ? sprite->Owner() : nullptr; };
    const std::pair<SceneObject*, Vec3> places[] = {{object(ui.GetSprite_FightIcon1Object()), {22, -608, 0}},
                                                    {object(ui.GetSprite_FightIcon2Object()), {-15, -608, 0}},
                                                    {ui.GetPlayerInfoObject(), {0, -1028, 0}},
                                                    {ui.GetMonsterInfoObject(), {0, -1028, 0}}};
    if (bChange) m_usualPlaces.clear();
    for (std::size_t i = 0; i < std::size(places); ++i) {
        const auto& [moved, place] = places[i];
        // A part that isn't there gets an entry, too, so that the indices of both lists stay the
        // same.
        if (bChange) m_usualPlaces.push_back(moved ? moved->Position() : Vec3(0));
        if (moved && i < m_usualPlaces.size()) moved->SetPosition(bChange ? place : m_usualPlaces[i]);
    }
}

// Empty places count as ready, so a side without fighters doesn't hold up the start of the battle.
bool MainBattleLogic::IsReady() const {
    const auto isReady = [](const auto& fighter) { return !fighter || fighter->IsReady(); };
    return std::all_of(m_players.begin(), m_players.end(), isReady) &&
           std::all_of(m_others.begin(), m_others.end(), isReady);
}

// Heroes are looked up first: if both managers knew an id, the hero would be meant.
PhotoFighter* MainBattleLogic::FindFighter(std::int64_t uid) {
    PhotoFighter* hero = GameHeroPhotoMgr::GetInstance()->Get(uid);
    return hero ? hero : GameMonsterPhotoMgr::GetInstance()->Get(uid);
}

// Who has no health left is passed over, and so are empty places; the order is that of the places.
// The pointers are borrowed and end with the fighters.
std::vector<PhotoFighter*> MainBattleLogic::Side(bool isPlayers) const {
    std::vector<PhotoFighter*> standing;
    for (const auto& fighter : isPlayers ? m_players : m_others)
        if (fighter && fighter->HP() > 0) standing.push_back(fighter.get());
    return standing;
}

void MainBattleLogic::SetVisible(bool bShow) {
    // Read before the base class changes it. Hiding a window that is already hidden must not touch
    // the map's controls, the time scale or the music.
    const bool wasShown = IsShow();
    Logic::SetVisible(bShow);
    if (!GetUI() || !(wasShown || bShow)) return;
    // Both ways: hiding frees the fighters, and showing again while shown starts from nothing.
    ClearInfo();
    if (WQ_GameMain_FightLogic* map = WQ_GameMain_FightLogic::GetInstance()) map->SetOperateVisible(!bShow);
    LogicCommon::CheckTimeScale(bShow);
    LogicCommon::PlayFrontBgSound(!bShow, eSound_Type::eRC_Sound_BG_Fight);
    if (!bShow) return;
    ShowPlace();
    CreatePlayers();
    CreateOthers();
    // Only when both sides exist, since Gather compares their numbers.
    for (const bool isPlayers : {true, false}) Gather(isPlayers);
    // After CreatePlayers, because the head and the health are taken from the main hero's fighter.
    RefeashPlayerPro();
    ShowWidget(GetUI()->GetButton_SkipObject(), GlobleConfig::m_bDebugMoney);
    RefreshSpeedUp();
}

void MainBattleLogic::ClearInfo() {
    // Assigning null destroys the fighters, so pointers from Side or FindFighter must not be kept
    // beyond this.
    for (auto* side : {&m_players, &m_others})
        for (auto& fighter : *side) fighter = nullptr;
    for (int place = 1; place <= kPlaces; ++place) {
        ShowWidget(GetUI()->GetSprite_Player_Object(place), false);
        ShowWidget(GetUI()->GetSprite_Monster_Object(place), false);
    }
    for (Ref<SceneObject>& caption : m_captions) SceneObject::Destroy(std::exchange(caption, {}));
    GameHUDMgr::getSingleton()->LieOver(IsShow() ? GetRoot() : nullptr);
    // CreateOthers goes by this: while the panel is off, the next opponent created fills it.
    if (SceneObject* foe = GetUI()->GetMonsterInfoObject()) foe->SetActive(false);
    Refeash(0);
    RefeashFightEnter(false);
    ShowCountDown(0);
}

void MainBattleLogic::ShowPlace() const {
    const UITexture* scenery = GetUI()->GetSceneryObject();
    auto* ground = scenery ? scenery->Owner()->Get<Battleground>() : nullptr;
    if (!ground) return;
    const MainBattleData& battle = *MainBattleData::GetInstance();
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    // The arena and the tower have scenery of their own, whatever map the player stands on;
    // elsewhere the map's number is the name, such as "12" for map 12.
    ground->Show(battle.IsBiWuDaHui() ? "arena"
                 : battle.IsPaTa()    ? "tower"
                 : scene              ? std::to_string(scene->GetSceneData().nMapID)
                                      : "");
}

// Moves the fighters of a side from the places the window gives them into a formation for as many
// as there are. The last formation is the window's own layout, so the move is the difference
// between the wanted place and the one there for the same slot.
void MainBattleLogic::Gather(bool isPlayers) {
    struct Formation {
        float size;
        std::array<Vec2, kPlaces> places;  // from the middle of the front row; y to the back
    };
    static constexpr Formation kFormations[kPlaces] = {
        {1.5f, {{{0, 45}}}},
        {1.4f, {{{-136, 30}, {136, 30}}}},
        {1.25f, {{{-205, 78}, {0, 50}, {205, 78}}}},
        {1.05f, {{{-116, 0}, {116, 0}, {-212, 170}, {212, 170}}}},
        {1, {{{-212, 28}, {0, 0}, {212, 28}, {-116, 190}, {116, 190}}}},  // as the design has them
    };
    const auto present = [](const auto& side) {
        return static_cast<std::size_t>(
            std::count_if(side.begin(), side.end(), [](const auto& f) { return !!f; }));
    };
    const auto& side = isPlayers ? m_players : m_others;
    const std::size_t count = present(side), most = std::max(present(m_players), present(m_others));
    // Also keeps count - 1 from running below zero as an index.
    if (count == 0) return;
    // Who stands alone against many is larger than they are.
    const float size = (kFormations[count - 1].size + kFormations[most - 1].size) / 2;
    // Counts fighters, not slots, so gaps close: with slots 0 and 3 taken, slot 3 gets the second
    // place of the formation for two and moves by (136, 30) - (-116, 190) = (252, -160).
    std::size_t next = 0;
    for (std::size_t i = 0; i < side.size(); ++i) {
        if (!side[i]) continue;
        const Vec2 move = kFormations[count - 1].places[next++] - kFormations[kPlaces - 1].places[i];
        // For the player's side the back of the formation is downward, so y changes its sign.
        side[i]->TakePlace(move * Vec2(1, isPlayers ? -1 : 1), size);
    }
}

// Fills the places by the squad's list. An id that no hero belongs to is treated like an empty
// place.
void MainBattleLogic::CreatePlayers() {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    const CHero* main = heroes.GetMainHero();
    // How many places the main hero's level opens. The portrait of an empty place is told whether
    // it lies beyond them; without a main hero that is so for each empty one.
    const std::int32_t places = main ? SystemCommon::Instance()->GetMaxFightHero(main->GetLevel()) : 0;
    for (int i = 0; i < kPlaces; ++i) {
        const std::int64_t id = heroes.GetBattleHeroList()[static_cast<std::size_t>(i)];
        const CHero* hero = id > 0 ? heroes.FindHero(id) : nullptr;
        if (PlayerIcon* icon = hero ? nullptr : PortraitAt(i)) icon->Clear(i >= places);
        // The window counts its places from 1, the fighters theirs from 0.
        if (SceneObject* place = hero ? ObjectOf(GetUI()->GetSprite_Player_Object(i + 1)) : nullptr)
            m_players[static_cast<std::size_t>(i)] = std::make_unique<PhotoFighter>(
                PhotoFighter::PersonOf(*hero), true, i, *place, GetUI()->GetFightInfoObject());
        if (const auto& fighter = m_players[static_cast<std::size_t>(i)]) ShowPortrait(*fighter);
    }
}

PlayerIcon* MainBattleLogic::PortraitAt(int place) const {
    const Sprite* portrait = GetUI()->GetPlayerIcon_Object(place + 1);
    return portrait ? portrait->Owner()->Get<PlayerIcon>() : nullptr;
}

// Brings the hero's face back and forgets the skill that was shown; 0 in m_skillShown means that
// there is none.
void MainBattleLogic::ShowPortrait(const PhotoFighter& fighter) {
    m_skillShown[static_cast<std::size_t>(fighter.Slot())] = 0;
    const CHero* hero = GameHeroMgr::GetInstance()->Held(fighter.Who().uid);
    if (PlayerIcon* icon = PortraitAt(fighter.Slot()))
        icon->ShowHero(fighter.Who().tableId, hero ? hero->GetQuality() : 0);
}

// Opponents keep the index they have in the battle's list, so an empty place or an unknown monster
// leaves a gap here, which Gather closes afterwards.
void MainBattleLogic::CreateOthers() {
    const MainBattleData& battle = *MainBattleData::GetInstance();
    const auto add = [this](std::size_t i, const PhotoFighter::Person& person) {
        const int place = static_cast<int>(i);
        if (SceneObject* widget = ObjectOf(GetUI()->GetSprite_Monster_Object(place + 1)))
            m_others[i] =
                std::make_unique<PhotoFighter>(person, false, place, *widget, GetUI()->GetFightInfoObject());
        const SceneObject* foe = GetUI()->GetMonsterInfoObject();
        // The first fighter that could be created goes into the panel. If its widget wasn't there,
        // ShowFoe gets null and leaves the panel off, and the next one has its turn.
        if (foe && !foe->ActiveSelf()) ShowFoe(m_others[i].get());
    };
    if (battle.IsPVP()) {
        for (std::size_t i = 0; i < battle.Rivals().size() && i < kPlaces; ++i) {
            const CHero& rival = battle.Rivals()[i];
            if (rival.HeroID() == 0) continue;
            PhotoFighter::Person person = PhotoFighter::PersonOf(rival);
            // The main hero stands for the player who was challenged and so bears that player's
            // name; the other heroes keep their own.
            if (rival.IsMainHero()) person.name = MainBattleData::RivalName;
            add(i, person);
        }
        return;
    }
    for (std::size_t i = 0; i < battle.Monsters().size() && i < kPlaces; ++i) {
        const SMonsterInfo& monster = battle.Monsters()[i];
        if (const CMonsterPair* row = CMonsterTable::Instance()->GetMonsterPair(monster.nMonsterID))
            add(i, PhotoFighter::PersonOf(*row, monster.nOnlyID));
    }
}

void MainBattleLogic::UpdateUI(const FrameTime& time) {
    const MainBattleData& battle = *MainBattleData::GetInstance();
    if (!GetUI() || !IsShow()) return;
    // 0 in any other step hides the number.
    ShowCountDown(battle.GetStep() == MainBattleData::Step::CountingDown ? battle.CountDown() : 0);
    ShowHealth();
    HoldCaptions();
    const double now = GameFightMgr::GetInstance()->Now();
    for (const auto& fighter : m_players)
        if (const double shown = fighter ? m_skillShown[static_cast<std::size_t>(fighter->Slot())] : 0;
            shown > 0 && now > shown + kSkillSeconds)
            ShowPortrait(*fighter);
    for (const auto* side : {&m_players, &m_others})
        for (const auto& fighter : *side) {
            if (!fighter) continue;
            fighter->Update(static_cast<float>(time.delta));
            if (fighter->Row()) fighter->Row()->EndStatus(now);
        }
}

void MainBattleLogic::ShowCountDown(double left) {
    SceneObject* place = GetUI()->GetfightCDTimeAnimObject();
    if (!place) return;
    place->SetActive(left > 0);
    if (left <= 0) return;
    // Each digit shrinks during its second from 1.3 to 0.7. With 2.4 seconds left it is a 3 at 0.7
    // + 0.6 * (1 - 3 + 2.4) = 0.94.
    const double second = std::ceil(left);
    if (Sprite* number = place->GetBelow<Sprite>(true)) {
        number->SetSpriteName(DigitOf(static_cast<int>(second)));
        number->Owner()->SetScale(Vec3(static_cast<float>(0.7 + 0.6 * (1 - second + left))));
    }
}

// Lets a copy of one of the window's four caption labels rise from a fighter and destroys it at
// the end. The model has to be one of those four, as its index picks the slot in m_captions; a new
// caption of the same kind replaces the one still rising.
void MainBattleLogic::ShowCaption(const PhotoFighter& fighter, Label* model, const std::string& text) {
    constexpr float kSeconds = 1.1f, kRise = 16;
    if (!model || text.empty()) return;
    const Label* models[] = {
        GetUI()->GetLabel_PlayerSpecialSkillsObject(), GetUI()->GetLabel_MonsterSpecialSkillsObject(),
        GetUI()->GetLabel_PlayerSpecialTianShuObject(), GetUI()->GetLabel_MonsterSpecialTianShuObject()};
    const auto kind = std::find(std::begin(models), std::end(models), model) - std::begin(models);
    Ref<SceneObject>& caption = m_captions[static_cast<std::size_t>(kind)];
    SceneObject::Destroy(std::exchange(caption, {}));
    // A child of the fighter's place, so it goes along when the fighter moves.
    caption = SceneObject::AddChild(&fighter.Place(), *model->Owner());
    caption->SetActive(true);
    caption->Get<Label>()->SetText(text);
    auto* rise = caption->Add<TweenPosition>();
    rise->from = model->Owner()->Position();  // over its feet
    rise->to = rise->from + Vec3(0, kRise, 0);
    rise->seconds = kSeconds;
    rise->ease = Tween::Ease::Out;
    rise->finished.push_back({rise, [rise] { SceneObject::Destroy(rise->Owner()); }});
    rise->PlayForward();
    // At once, so that a caption near the edge doesn't start at the wrong place and jump in the
    // next frame.
    HoldCaptions();
}

// Keeps captions within 250 of the middle, though their fighters may stand further out. It changes
// both ends of the tween and not the position, which the tween sets by itself, and has to be
// repeated as the fighters move.
void MainBattleLogic::HoldCaptions() const {
    constexpr float kFarthest = 250;  // from the middle of the screen
    for (const Ref<SceneObject>& caption : m_captions) {
        auto* rise = caption ? caption->Get<TweenPosition>() : nullptr;
        if (!rise) continue;
        const SceneObject& place = *caption->Parent();
        const float x = place.Position().x;
        // The caption lies in the space of its place, so the shift is divided by that scale: at x
        // = -300 and scale 1.5 it is (-250 + 300) / 1.5, about 33 to the right. Within the limits
        // it is 0.
        rise->from.x = rise->to.x = (std::clamp(x, -kFarthest, kFarthest) - x) / place.Scale().x;
    }
}

void MainBattleLogic::ShowAttackSkillHead(const PhotoFighter& fighter) {
    if (!fighter.IsPlayers()) return ShowFoe(&fighter);
    if (Sprite* head = GetUI()->GetSprite_PlayerSkillHeadObject()) head->SetSpriteName(fighter.Who().icon);
}

void MainBattleLogic::ShowSkill(const PhotoFighter& fighter, std::int32_t nSkillID) {
    ShowAttackSkillHead(fighter);
    const CskillPair* skill = CskillTable::Instance()->GetskillPair(nSkillID);
    const PhotoFighter::Person& who = fighter.Who();
    // A skill that the table doesn't have gives an empty text, for which ShowCaption shows
    // nothing.
    std::string text = skill ? LogicCommon::GetItemColorName(nSkillID, skill->m_nSkillQuality) : "";
    if (!fighter.IsPlayers()) {
        // Normal attacks of opponents have no caption; opponents have no portrait to show a skill
        // in, either.
        if (!GameFightMgr::IsNormalAttack(nSkillID))
            ShowCaption(fighter, GetUI()->GetLabel_MonsterSpecialSkillsObject(), text);
        return;
    }
    if (nSkillID == kHeroBlow) {
        constexpr std::int32_t kLastCamp = 16;
        const auto first = static_cast<std::int32_t>(eEnumType_SkillInfo_Camp_0);
        // Counts on the texts of the camps following each other in the enumeration. The clamp
        // keeps to them: camp 20 gets the text of 16, camp -1 that of 0.
        text = CString_clientTable::GetString(
            static_cast<eString_client_EnumType>(first + std::clamp(who.camp, 0, kLastCamp)));
        // Ends a skill that this portrait may still show from an earlier blow.
        ShowPortrait(fighter);
    } else if (PlayerIcon* icon = PortraitAt(fighter.Slot())) {
        icon->ShowSkill(nSkillID, who.tableId);
        m_skillShown[static_cast<std::size_t>(fighter.Slot())] =
            std::max(GameFightMgr::GetInstance()->Now(), 0.001);
    }
    ShowCaption(fighter, GetUI()->GetLabel_PlayerSpecialSkillsObject(), text);
}

void MainBattleLogic::ShowBook(const PhotoFighter& fighter) {
    constexpr std::int32_t kBestQuality = 5;
    ShowCaption(fighter,
                fighter.IsPlayers() ? GetUI()->GetLabel_PlayerSpecialTianShuObject()
                                    : GetUI()->GetLabel_MonsterSpecialTianShuObject(),
                UICommon::QualityColorString(kBestQuality) + fighter.Who().bookName);
}

// The panel has room for one opponent: whoever was passed last stays in it until another one is.
void MainBattleLogic::ShowFoe(const PhotoFighter* fighter) {
    SceneObject* panel = GetUI()->GetMonsterInfoObject();
    if (!fighter || !panel) return;
    panel->SetActive(true);
    const std::int64_t most = fighter->Who().maxHp;
    if (Sprite* head = GetUI()->GetSprite_MonsterSkillHeadObject()) head->SetSpriteName(fighter->Who().icon);
    SetText(GetUI()->GetLabel_MonsterNameObject(), fighter->Who().name);
    SetText(GetUI()->GetLabel_MonsterHpVarObject(),
            std::to_string(fighter->HP()) + " / " + std::to_string(most));
    if (Slider* bar = GetUI()->GetSlider_MonsterHPObject())
        bar->SetValue(static_cast<float>(fighter->HP()) / static_cast<float>(most));
}

// Shows the last two digits of the bout, with a leading zero: 5 appears as 0 and 5, 27 as 2 and 7.
// 0 hides both.
void MainBattleLogic::Refeash(std::int32_t nHuiHe) const {
    const std::pair<Sprite*, std::int32_t> digits[] = {
        {GetUI()->GetSprite_FightIcon1Object(), nHuiHe % 10},
        {GetUI()->GetSprite_FightIcon2Object(), nHuiHe / 10 % 10}};
    for (const auto& [digit, value] : digits) {
        ShowWidget(digit, nHuiHe > 0);
        if (digit) digit->SetSpriteName(DigitOf(value));
    }
}

// Flashes the border of the screen for a loss of health, or with false takes it away. The alpha
// then goes to 0, so the next blow doesn't start from what was left.
void MainBattleLogic::RefeashFightEnter(bool bStarted, float lost) const {
    constexpr float kSeconds = 0.7f, kStrongest = 0.4f, kOfAll = 0.6f;
    Sprite* hurt = GetUI()->GetSprite_HurtBgObject();
    ShowWidget(hurt, bStarted);
    if (!hurt) return;
    if (!bStarted) return hurt->SetAlpha(0);
    const Widget* screen = Canvas::Get().Root().Get<Widget>();
    hurt->SetSize(screen->Width(), screen->Height());
    auto* fade = hurt->Owner()->GetOrAdd<TweenAlpha>();
    // Blows that follow each other don't flicker: a light one leaves what a heavy one has begun.
    fade->from = std::max(hurt->Alpha(), std::min(std::sqrt(lost) * kOfAll, kStrongest));
    fade->to = 0;
    fade->seconds = kSeconds;
    // The tween is reused from blow to blow, so it has to be set back before it can run again.
    fade->ResetToBeginning();
    fade->PlayForward();
}

void MainBattleLogic::RefeashPlayerPro() {
    constexpr enUpdataType kAttributes[] = {TYPE_STRENGTH_LEVEL, TYPE_CONSTITUTION_LEVEL, TYPE_CHARM_LEVEL,
                                            TYPE_AGILITY_LEVEL};
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    SetText(GetUI()->GetLabel_PlayerNameObject(), player->GetPlayersName());
    if (const PhotoFighter* main = MainFighter()) ShowAttackSkillHead(*main);
    ShowHealth();
    for (int i = 0; i < 4; ++i)
        SetText(GetUI()->GetLabel__PlayerProObject(i + 1), std::to_string(player->GetData(kAttributes[i])));
}

// Null also when the main hero has no fighter in this battle; the callers then leave out the head
// or show no health.
PhotoFighter* MainBattleLogic::MainFighter() {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return hero ? FindFighter(hero->OnlyID()) : nullptr;
}

void MainBattleLogic::ShowHealth() const {
    const PhotoFighter* main = MainFighter();
    SetText(GetUI()->GetSlider_PlayerHPObject(),
            main ? std::to_string(main->HP()) + " / " + std::to_string(main->Who().maxHp) : "");
}

// Without a current speed the button keeps its last title and icon. Both are found by the names of
// the button's children.
void MainBattleLogic::RefreshSpeedUp() {
    Button* button = GetUI()->GetButton_SpeedUpObject();
    const CSpeedUpFight_wqPair* speed = BattleSpeed::Current();
    ShowWidget(button, BattleSpeed::IsOffered());
    if (!button || !speed) return;
    if (SceneObject* title = button->Owner()->Child("Label_Title"))
        SetText(title->Get<Label>(), speed->m_strName);
    if (SceneObject* icon = button->Owner()->Child("Icon"))
        icon->Get<Sprite>()->SetSpriteName(speed->m_strIcon);
}

void MainBattleLogic::Button_SpeedUpOnButtonClick(SceneObject*) {
    if (BattleSpeed::IsOffered()) {
        MessageTipsLogic::Tip(BattleSpeed::Step());
        // Follows Step, so that the time scale is worked out from the new speed and not the one
        // before.
        LogicCommon::CheckTimeScale(true);
    }
    // Also when nothing was offered: the button then disappears.
    RefreshSpeedUp();
}

// The first one doubles it, the others go back.
void MainBattleLogic::Button_SpeedOnButtonClick(SceneObject* button) {
    if (button->Name() != "Button_Speed1")
        m_nIndex = eBS_Speed1;
    else if (BattleSpeed::CanX2Speed())
        m_nIndex = eBS_Speed2;
    else
        MessageTipsLogic::Tip(CString_clientTable::GetString(eEnumType_WQ_MontherCard_X2Tips));
}

void MainBattleLogic::Button_SkipOnButtonClick(SceneObject*) {
    MainBattleData::GetInstance()->Skip();
}
