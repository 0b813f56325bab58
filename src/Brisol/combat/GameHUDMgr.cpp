/*
 * Turns the outcome of blows into pictures and texts that rise from creatures, each known by an
 * id. A kind and a number become sprite names in RowOf, by the table kLooks, and go to the
 * UIHUDEffect that EmitterOf keeps for the id. AddTextHUD has emitters of its own, which are freed
 * and used again instead of destroyed. All emitters are children of this object, whose panel
 * decides what they lie over. Callers should report a creature that goes, or its emitter stays in
 * the map.
 */
#include "Brisol/combat/GameHUDMgr.h"

#include "Brisol/messages/CombatRecords.h"
#include "Brisol/state/BattleState.h"
#include "PellorEngine/GlobleConfig.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

using enum FightNumberType;

namespace {

constexpr int kWorldDepth = 10;  // below all windows
constexpr int kOverWindow = 20;  // and over its lists, but not over what opens next

struct Look {
    FightNumberType type;
    const char *leading = "", *extra = "";
    const char* digits = "piaozi_shanghai_0";
    bool isCrit = false;
};
// `extra` is a word that stands first, `leading` a picture before the digits, and `digits` the
// name to which each digit is appended. Rows with only a word keep the default digits, but RowOf
// doesn't draw them.
constexpr Look kLooks[] = {
    {FNT_NormalAttack, "", "", "player_vs_monster0"},
    {FNT_ParryAttack, "", "player_vs_ward"},
    {FNT_Crit, "player_vs_critical", "", "player_vs_monster", true},
    {FNT_Miss, "player_vs_miss", "", ""},
    {FNT_Restore, "restore_hp", "", "restore_hp"},
    {FNT_MonsterAttackPlayerNormal, "", "", "monster_vs_player"},
    {FNT_CritMonsterAttackPlayer, "monster_vs_criticalPlayer", "", "monster_vs_player", true},
    {FNT_MonsterAttackPetNormal, "", "", "monster_vs_pet"},
    {FNT_CritMonsterAttackPet, "monster_vs_criticalPet", "", "monster_vs_pet", true},
    {FNT_PetAttackMonsterNormal, "", "", "pet_vs_monster"},
    {FNT_CritPetAttackMonster, "pet_vs_critical", "", "pet_vs_monster", true},
    {FNT_Tovu_XiXue, "restore_hp", "player_vs_xixue", "restore_hp"},
    {FNT_Tovu_BiZhong, "", "player_vs_bizhong"},
    {FNT_Tovu_BiPo, "", "player_vs_bipo"},
    {FNT_Tovu_HuiFu, "restore_hp", "player_vs_huifu", "restore_hp"},
    {FNT_Tovu_WeiMingZhong, "", "player_vs_miss"},
    {FNT_Tovu_ZhaoJia, "", "player_vs_zhaojia"},
    {FNT_Tovu_LiuXue, "monster_vs_jian", "monster_vs_liuxue", "monster_vs_player"},
    {FNT_Tovu_ZhongDu, "monster_vs_jian", "monster_vs_zhongdu", "monster_vs_player"},
    {FNT_Tovu_SuDu, "", "player_vs_sudu"},
    {FNT_Tovu_FangYu, "", "player_vs_fangyu"},
    {FNT_Tovu_MingZhong, "", "player_vs_mingzhong"},
    {FNT_Tovu_ShangHaiJiaShen, "", "monster_vs_shanghaijiashen"},
    {FNT_Tovu_GongJi, "", "player_vs_gongji"},
    {FNT_Tovu_DuoShan, "", "player_vs_duoshan"},
    {FNT_TianShu_XuMing, "", "ts_xuming"},
    {FNT_TianShu_DanHun, "", "ts_danghun"},
    {FNT_TianShu_FengXue, "", "ts_fengxue"},
    {FNT_TianShu_XuRuo, "", "ts_xuruo"},
    {FNT_TianShu_ShunJi, "", "ts_shunji"},
    {FNT_TianShu_NiFan, "", "ts_nifan"},
};

Look LookOf(FightNumberType type) {
    // A kind without a row, such as FNT_NormalHeal, gets the default digits and neither word nor
    // leading picture.
    const auto found = std::find_if(std::begin(kLooks), std::end(kLooks),
                                    [type](const Look& look) { return look.type == type; });
    return found == std::end(kLooks) ? Look{type} : *found;
}

const char* WordOf(eFightEffectType type) {
    // Indexed by the enum's value: the order must follow eFightEffectType, and a value added there
    // needs a name here, or the read goes past the end.
    constexpr const char* kSprites[] = {"", "piaozi_zi_01", "piaozi_zi_00", "piaozi_zi_02"};
    return kSprites[static_cast<std::size_t>(type)];
}

/// A battle's blows follow each other faster than the slow texts of the world.
const UIHUDConfig& Numbers() {
    // Full opacity lasts until 0.9 s and is gone at 1.4 s, after a rise of 36 units. The scale
    // overshoots to 1.25 at 0.1 s and is back at 1 by 0.22 s.
    static const UIHUDConfig s_config{.x_offsetCurve = {{{0, 0}, {1.4f, 10}}},
                                      .y_offsetCurve = {{{0, 0}, {1.4f, 36}}},
                                      .alphaCurve = {{{0.9f, 1}, {1.4f, 0}}},
                                      .scaleCurve = {{{0, 0.4f}, {0.1f, 1.25f}, {0.22f, 1}}}};
    return s_config;
}

const UIHUDConfig kWords;

}  // namespace

GameHUDMgr* GameHUDMgr::getSingleton() {
    if (!s_singleton) {
        SceneObject* object = SceneObject::Create("GameHUDMgr", &Canvas::Get().Root());
        // The panel has to be there before anything else is done: LieOver uses it without a check,
        // and new entries copy its depth.
        object->Add<Panel>()->SetDepth(kWorldDepth);
        s_singleton = object->Add<GameHUDMgr>();
    }
    return s_singleton.Get();
}

void GameHUDMgr::LieOver(const SceneObject* window) {
    const Panel* panel = window ? window->Get<Panel>() : nullptr;
    // A window at depth 40 puts the numbers at 60; no window, or one without a panel, puts them
    // back at 10.
    Owner()->Get<Panel>()->SetDepth(panel ? panel->Depth() + kOverWindow : kWorldDepth);
    // An entry takes its panel's depth when it is added, so those from before would stay at the
    // old one.
    DeleteAll();
}

FightNumberType GameHUDMgr::GetFightNumberType(std::int32_t nSkillState) {
    constexpr std::int32_t kCrit = 16, kMiss = 2;
    // The critical bit is asked first: a state of 18, which has both bits, is a crit and not a
    // miss.
    return nSkillState & kCrit ? FNT_Crit : nSkillState & kMiss ? FNT_Miss : FNT_NormalAttack;
}

FightNumberType GameHUDMgr::GetFightNumberType(const SAttTargetResult& result) {
    constexpr std::int32_t kImmune = 1024 | 2048;
    // Flags come before numbers: a critical or missed result is shown as such whatever its amounts
    // are, then immunity is asked, and only then does a negative amount make it a recovery.
    const FightNumberType type = GetFightNumberType(std::int32_t{result.ucStatus});
    if (type != FNT_NormalAttack) return type;
    if (result.ucStatus & kImmune) return FNT_Immunity;
    return result.stTagNum < 0 || result.stSrcNum < 0 ? FNT_Restore : FNT_NormalAttack;
}

// A crit of 57 gives player_vs_critical, player_vs_monster5, player_vs_monster7. FNT_Tovu_XiXue
// with 30 gives player_vs_xixue, restore_hp, restore_hp3, restore_hp0. A normal attack of 0 turns
// into FNT_Miss and gives player_vs_miss alone.
std::vector<std::string> GameHUDMgr::RowOf(FightNumberType eType, std::int32_t nNumber, bool bTianShu) {
    if (nNumber < 1 && !bTianShu) eType = FNT_Miss;
    const Look look = LookOf(eType);
    const bool leads = *look.leading, isWord = *look.extra;
    if (!leads && nNumber < 1) return {};
    std::vector<std::string> row;
    if (isWord) row.emplace_back(look.extra);
    if (leads) row.emplace_back(look.leading);
    // A word without a leading picture stands alone, so a parry of 57 shows no digits.
    if (nNumber > 0 && *look.digits && (leads || !isWord))
        for (const char digit : std::to_string(nNumber)) row.push_back(std::string(look.digits) + digit);
    return row;
}

UIHUDEffect& GameHUDMgr::EmitterOf(std::int64_t id, SceneObject* creature) {
    // The lookup adds an empty entry for a new id, which the next line fills.
    Ref<UIHUDEffect>& emitter = m_dicAllHUD[id];
    if (!emitter) emitter = SceneObject::Create("Numbers", Owner())->Add<UIHUDEffect>();
    // Set at each call, since the same id may be shown over a creature now and at a fixed place
    // later. Null stops the following, which would otherwise move the emitter away from where GoTo
    // puts it.
    emitter->target = creature;
    return *emitter;
}

void GameHUDMgr::ShowFightNumber(std::int64_t id, SceneObject& creature, FightNumberType eType,
                                 std::int32_t nNumber) {
    if (GlobleConfig::m_bCloseHUD || BattleState::IsFight) return;  // the battle lies over the world
    EmitterOf(id, &creature).AddSprite(RowOf(eType, nNumber), 0, Numbers(), LookOf(eType).isCrit);
}

void GameHUDMgr::ShowFightNumberEx(std::int64_t id, FightNumberType eType, std::int32_t nNumber, Vec3 vPos,
                                   bool bTianShu) {
    // Doesn't ask for BattleState::IsFight as ShowFightNumber does, so numbers with a given place
    // appear during a battle, too.
    if (GlobleConfig::m_bCloseHUD) return;
    UIHUDEffect& emitter = EmitterOf(id, nullptr);
    // Must come before the new entry is added: GoTo shifts the entries that are there back to
    // where they were, and would do so with the new one.
    emitter.GoTo(vPos);
    emitter.AddSprite(RowOf(eType, nNumber, bTianShu), 0, Numbers(), LookOf(eType).isCrit);
}

void GameHUDMgr::ShowFightEffectSprite(std::int64_t id, SceneObject& creature, eFightEffectType eType) {
    // A single name is added as HUDT_SPRITE, so it doesn't drive out the number that the same
    // emitter shows.
    EmitterOf(id, &creature).AddSprite(WordOf(eType), 0, Numbers());
}

void GameHUDMgr::ShowFightEffectSprite(std::int64_t id, eFightEffectType eType, Vec3 vPos) {
    UIHUDEffect& emitter = EmitterOf(id, nullptr);
    emitter.GoTo(vPos);
    emitter.AddSprite(WordOf(eType), 0, Numbers());
}

void GameHUDMgr::ShowLevelupSprite(std::int64_t id, SceneObject& creature) {
    EmitterOf(id, &creature).AddSprite("levelup", 0, kWords);
}

void GameHUDMgr::AddTextureHUDEffect(std::int64_t id, SceneObject& creature, std::shared_ptr<Texture> texture,
                                     float fStayDuration) {
    EmitterOf(id, &creature).AddTexture(std::move(texture), fStayDuration, kWords);
}

void GameHUDMgr::AddTextHUDEffect(std::int64_t id, SceneObject& creature, const std::string& strText,
                                  Color color, HUDTextConfigType etype) {
    using enum HUDTextConfigType;
    if (etype == TT_NormalAttack || etype == TT_LevelUP)
        EmitterOf(id, &creature).AddText(strText, color, 0, kWords);
}

// Needs an emitter in m_HUDText; GetHUDTextByID sees to that before it calls this.
void GameHUDMgr::HUDTextData::SetData(std::int64_t id, SceneObject& creature) {
    m_uCreatureID = id;
    m_HUDText->target = &creature;
    m_HUDText->Owner()->SetName(std::to_string(id));
}

// Gives the slot back but keeps its emitter for the next creature. Id 0 is the mark of a free
// slot, so no creature may have it.
void GameHUDMgr::HUDTextData::clear() {
    m_uCreatureID = 0;
    if (!m_HUDText) return;
    m_HUDText->DeleteAll();
    m_HUDText->target = nullptr;
    m_HUDText->Owner()->SetName("0");
}

GameHUDMgr::HUDTextData& GameHUDMgr::GetHUDTextByID(std::int64_t id, SceneObject& creature) {
    // Two rounds: first the slot that the creature has already, then a free one. With slots for 0
    // and 7, id 7 gets the second, although the free one comes earlier.
    for (const std::int64_t wanted : {id, std::int64_t{0}})
        for (HUDTextData& data : m_dicAllHUDText)
            if (data.m_uCreatureID == wanted && data.m_HUDText) {
                data.SetData(id, creature);
                return data;
            }
    HUDTextData& added = m_dicAllHUDText.emplace_back();
    added.m_HUDText = SceneObject::Create("0", Owner())->Add<UIHUDEffect>();
    added.SetData(id, creature);
    // The reference holds only until another slot is added, as the vector may move its elements.
    return added;
}

void GameHUDMgr::AddTextHUD(std::int64_t id, SceneObject& creature, const std::string& strText, Color color) {
    GetHUDTextByID(id, creature).m_HUDText->AddText(strText, color, 0, kWords);
}

void GameHUDMgr::DeleteHUDEffect(std::int64_t id) {
    // The slot for texts is only freed, while the emitter for numbers below is destroyed with its
    // object.
    for (HUDTextData& data : m_dicAllHUDText)
        if (data.m_uCreatureID == id) data.clear();
    const auto found = m_dicAllHUD.find(id);
    if (found == m_dicAllHUD.end()) return;
    // The emitter may have gone already; its entry in the map is erased all the same.
    if (found->second) SceneObject::Destroy(found->second->Owner());
    m_dicAllHUD.erase(found);
}

void GameHUDMgr::DeleteAll() {
    // The map is emptied from its front afterwards, because DeleteHUDEffect erases the entry it is
    // given and would invalidate an iterator that stood on it.
    for (HUDTextData& data : m_dicAllHUDText) data.clear();
    while (!m_dicAllHUD.empty()) DeleteHUDEffect(m_dicAllHUD.begin()->first);
}
