#pragma once
#include "PellorEngine/Settings.h"

/// How heroes grow: manuals and their slots, practice, and the items that help.
struct Cfg_Growth {
    static const Sections<Cfg_Growth> kSections;

    // The main hero's level that unlocks a rank of recipe books; a rank without one stays locked.
    DictionaryView<std::int32_t, std::int32_t> m_dictUnlock_Blueprint_Equip;
    DictionaryView<std::int32_t, std::int32_t> m_dictUnlock_Blueprint_Elixir;

    // Items that windows offer
    std::vector<std::uint16_t> m_lstProfile_UseItem_Exp;
    std::vector<std::uint16_t> m_lstProfile_UseItem_Health;
    std::vector<std::uint16_t> m_lstPractice_UseItem;
    // For breakthroughs: the item that is recommended to who has none, and by item the client texts of what
    // it does and of its use
    std::uint16_t m_nBreachTisItemID = 0;
    DictionaryView<std::int32_t, std::int32_t> m_mapUseItemTips_StrIDList;
    DictionaryView<std::int32_t, std::int32_t> m_mapBreach_UseItemList;

    // Practice. Times are in seconds.
    std::int32_t m_nPractice_Time = 3600;
    std::int32_t m_nPractice_MaxNum = 3;         // practices that a hero may log
    std::int32_t m_nPractice_ExpFactor = 50000;  // ten-thousandths of the proficiencies' sum
    std::int32_t m_nPractice_CostItemNum = 1;
    std::int32_t m_nPractice_Beginner_Time = 10;  // while this quest is in this state
    std::int32_t m_nPractice_Beginner_TaskID = 3124;
    std::int32_t m_nPractice_Beginner_TaskState = 3;

    // Experience from elixirs and practice
    bool HeroLevel_MainHeroUseElixirExp = false;
    bool HeroLevel_MainHeroUsepractice = false;
    std::int32_t HeroLevel_Difference_Value = 2;  // none for a hero this far above the main hero

    // Manuals
    std::uint16_t m_ustTovu_Wuxue_ForgetFee_Itemid = 0;
    std::uint32_t m_unTovu_Wuxue_ForgetFee_Value = 0;
    DictionaryView<std::uint16_t, std::uint16_t> m_mapTovu_Wuxue_UnlockSlots;  // slots by proficiency, rising
    bool Tovu_Wuxue_MijiUnlockShare = true;  // heroes share them, unless the server says otherwise
    DictionaryView<std::uint16_t, std::string> m_dcMijiJingYanLevelEffect;  // effect resources
    DictionaryView<std::uint16_t, float> m_dcWuxue_XiuweiAddArrt;           // by stage of proficiency

    std::uint16_t GetTovuWuxueUnlockSlots(std::uint16_t ustXiuWei) const;
    /// The proficiency for that many slots; 1500 when no step gives exactly as many.
    std::uint16_t GetTovuWuxueUnlockSlotsNeedXiuWei(std::uint16_t ustSlot) const;
    std::uint16_t MaxCanUnlockSlots() const;
    /// In seconds; a beginner's first practice is short.
    std::int32_t GetHeroPracticeTime() const;

    // Without an entry these give 0 or an empty text.
    std::string GetMijiJingYanEffectResname(std::uint16_t ustLevel) const {
        return m_dcMijiJingYanLevelEffect.Get(ustLevel);
    }
    float GetWuxue_XiuweiAddArrtValue(std::uint16_t ustXiuweiIdx) const {
        return m_dcWuxue_XiuweiAddArrt.Get(ustXiuweiIdx);
    }
    std::int32_t GetBreachStringClientID(std::int32_t nItemID) const {
        return m_mapBreach_UseItemList.Get(nItemID);
    }
    std::int32_t GetBreachUseItemTipsID(std::int32_t nItemID) const {
        return m_mapUseItemTips_StrIDList.Get(nItemID);
    }
};
