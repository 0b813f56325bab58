#pragma once
#include <map>
#include <string>

#include "Brisol/combat/UIHUDEffect.h"

struct SAttTargetResult;

/// The kinds of numbers and words that rise from who fights.
enum class FightNumberType : std::int32_t {
    FNT_NULL,
    FNT_NormalAttack,
    FNT_NormalHeal,
    FNT_ParryAttack,
    FNT_Crit,
    FNT_Miss,
    FNT_Restore,
    FNT_MonsterAttackPlayerNormal,
    FNT_CritMonsterAttackPlayer,
    FNT_MonsterAttackPetNormal,
    FNT_CritMonsterAttackPet,
    FNT_PetAttackMonsterNormal,
    FNT_CritPetAttackMonster,
    FNT_Immunity,
    FNT_Tovu_XiXue,
    FNT_Tovu_BiZhong,
    FNT_Tovu_BiPo,
    FNT_Tovu_HuiFu,
    FNT_Tovu_WeiMingZhong,
    FNT_Tovu_ZhaoJia,
    FNT_Tovu_LiuXue,
    FNT_Tovu_ZhongDu,
    FNT_Tovu_SuDu,
    FNT_Tovu_FangYu,
    FNT_Tovu_MingZhong,
    FNT_Tovu_ShangHaiJiaShen,
    FNT_Tovu_GongJi,
    FNT_Tovu_DuoShan,
    FNT_Tovu_ShangHaiJianMian,
    FNT_TianShu_XuMing,
    FNT_TianShu_DanHun,
    FNT_TianShu_FengXue,
    FNT_TianShu_XuRuo,
    FNT_TianShu_ShunJi,
    FNT_TianShu_NiFan,
};

/// Words that tell what has become of a blow.
enum class eFightEffectType : std::int32_t { E_NULL, E_Hedge, E_BaoJi, E_GeDang };

/// What a text tells of.
enum class HUDTextConfigType : std::int32_t { TT_NormalAttack, TT_LevelUP };

/// The numbers and words that rise from fighters, who are known by their unique ids.
class GameHUDMgr : public Component {
public:
    using CopiedAnew = void;

    /// Made when it is first asked for.
    static GameHUDMgr* getSingleton();
    /// From now on they lie over that window; without one over the world, below all windows. Those that are
    /// there go.
    void LieOver(const SceneObject* window);

    static FightNumberType GetFightNumberType(std::int32_t nSkillState);
    static FightNumberType GetFightNumberType(const SAttTargetResult& result);
    /// The pictures of a number, from left to right; none when there is nothing to tell. A number below 1 of
    /// a kind that counts is a miss, except for the effects of heavenly books.
    static std::vector<std::string> RowOf(FightNumberType eType, std::int32_t nNumber, bool bTianShu = false);

    /// Over a creature of the world, which it follows.
    void ShowFightNumber(std::int64_t id, SceneObject& creature, FightNumberType eType, std::int32_t nNumber);
    /// At a place on the canvas.
    void ShowFightNumberEx(std::int64_t id, FightNumberType eType, std::int32_t nNumber, Vec3 vPos,
                           bool bTianShu = false);
    void ShowFightEffectSprite(std::int64_t id, SceneObject& creature, eFightEffectType eType);
    /// At a place on the canvas, beside the number.
    void ShowFightEffectSprite(std::int64_t id, eFightEffectType eType, Vec3 vPos);
    void ShowLevelupSprite(std::int64_t id, SceneObject& creature);
    void AddTextHUDEffect(std::int64_t id, SceneObject& creature, const std::string& strText, Color color,
                          HUDTextConfigType etype = HUDTextConfigType::TT_NormalAttack);
    /// A picture that rests for so many seconds before it rises.
    void AddTextureHUDEffect(std::int64_t id, SceneObject& creature, std::shared_ptr<Texture> texture,
                             float fStayDuration = 0);
    /// Beside its numbers, which may go on meanwhile.
    void AddTextHUD(std::int64_t id, SceneObject& creature, const std::string& strText, Color color);
    void DeleteHUDEffect(std::int64_t id);
    /// Somebody has gone, and with him what has risen from him.
    static void OnCreatureGone(std::int64_t id) {
        if (s_singleton) s_singleton->DeleteHUDEffect(id);
    }
    void DeleteAll();

private:
    /// Where the texts of a creature rise. Once it has gone the next one has it.
    struct HUDTextData {
        std::int64_t m_uCreatureID = 0;  // 0: free
        Ref<UIHUDEffect> m_HUDText;

        void SetData(std::int64_t id, SceneObject& creature);
        void clear();
    };
    HUDTextData& GetHUDTextByID(std::int64_t id, SceneObject& creature);
    UIHUDEffect& EmitterOf(std::int64_t id, SceneObject* creature);

    static inline Ref<GameHUDMgr> s_singleton;
    std::map<std::int64_t, Ref<UIHUDEffect>> m_dicAllHUD;
    std::vector<HUDTextData> m_dicAllHUDText;
};
