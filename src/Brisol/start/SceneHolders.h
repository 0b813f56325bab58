#pragma once
#include <cstdint>
#include <string>

#include "platform/Component.h"

// What scenes hold ready for others.

/// The painted small map of a map, and how it lies there.
struct UIMiniMapHolder : Component {
    std::int32_t mapId = -1;
    std::string minimap;  // the atlas with its pictures
    float uOffset = 0, vOffset = 0, fAngle = 0;

    void Fields(FieldVisitor& v) override {
        v("mapId", mapId);
        v("minimap", minimap);
        v("uOffset", uOffset);
        v("vOffset", vOffset);
        v("fAngle", fAngle);
    }
};

/// As whom the advert service knows the game.
struct GameAds : Component {
    std::string gameIdIOS, gameIdAndroid;
    std::string placement = "rewardedVideo";
    bool enableTestMode = false;

    void Fields(FieldVisitor& v) override {
        v("gameIdIOS", gameIdIOS);
        v("gameIdAndroid", gameIdAndroid);
        v("placement", placement);
        v("enableTestMode", enableTestMode);
    }
};
