#pragma once
#include <string>
#include <vector>

#include "PellorEngine/resources/ResInfo.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Math.h"
#include "platform/Object.h"
#include "platform/scene3d/ModelData.h"

class SceneObject;

/// What an entity is made from, and where it stands. Scene files hold lists of them.
struct EntityBaseInfo {
    Vec3 m_vPos{0};
    Vec3 m_vScale{1};
    Quat m_vRotate{1, 0, 0, 0};
    struct LightMap {
        std::string name;
        Vec4 scale{0};
        std::int32_t index = 0;
        void Transfer(StreamWrapper& stream) { stream(name, scale, index); }
    };
    std::vector<LightMap> m_lightMaps;  // nothing shows them
    bool m_bStatic = true;
    bool m_bLightMap = true;
    bool m_bCastShadow = false;
    bool m_bReceShadow = false;
    std::uint32_t m_nResID = 0;
    std::string m_strName;
    ResType m_eResType = ResType::eRT_UnKnown;
    std::int32_t ilayer = 0;
    Vec3 m_vSize{0};  // of its box; once it is there, that of Entity::GetBoxBound
    Vec3 m_vCenter{0};
    Box m_bound;  // that box, as the file has it

    /// Below which it stands, with its place as seen from there, and with which it goes. None: the world.
    Ref<SceneObject> m_parent{};

    void Transfer(StreamWrapper& stream) {
        stream(m_vPos, m_vScale, m_vRotate, m_lightMaps, m_bStatic, m_bLightMap, m_bCastShadow, m_bReceShadow,
               m_nResID, m_strName, m_eResType, ilayer, m_vSize, m_vCenter);
        m_bound = {m_vCenter - m_vSize * 0.5f, m_vCenter + m_vSize * 0.5f};
    }
};
