#pragma once
#include <cstdint>

/// What a picture shows, which tells the atlases that may hold it (IconAtlasLogic).
enum class eAtlasShowType : std::int32_t {
    eShowType_BigMap,
    eShowType_Hero,
    eShowType_Item,
    eShowType_Material,
    eShowType_Monster,
    eShowType_ShopItem,
    eShowType_HeroHead,
    eShowType_StoryPic,
    eShowType_BigMapIcon,
    eShowType_BigMinimap,
    eShowType_SkillBook,
    eShowType_DailyTasks,
    eShowType_MingGe,
    eShowType_Max,
};
