#pragma once
#include <cstdint>
#include <map>

#include "Brisol/tables/SharedEnums.h"
#include "platform/SceneObject.h"

/// Places of a window that show creatures of the world as pictures.
///     PhotoStage& stage = PhotoStage::Create(PhotoStageIndex::eRTBG_Role);
///     stage.AddObjectToStage(npc.GetUid(), 0, *m_ui.Sprite_Person->Owner());
class PhotoStage {
public:
    /// An empty one in place of the one that was there.
    static PhotoStage& Create(PhotoStageIndex uIndex);
    /// Null before it is created.
    static PhotoStage* Get(PhotoStageIndex uIndex);
    static void DeleteAllPhoto();

    PhotoStage() = default;
    PhotoStage(const PhotoStage&) = delete;
    ~PhotoStage() { RemoveAllObjectFromStage(); }

    /// Shows the creature on that widget. False for an unknown one, and for one that is on the stage already.
    bool AddObjectToStage(std::int64_t uHandle, std::int32_t uPos, SceneObject& PhotoParentObj);
    void RemoveObjectFromStage(std::int64_t uHandle);
    void RemoveAllObjectFromStage();
    /// How whoever stands at that position is turned, also those who come later. Degrees; at 180, as without
    /// this, they look at the player.
    void SetObjectAngle(std::int32_t uPos, float fAngle);

private:
    struct PhotoStageObject {
        std::int32_t m_nPos = 0;
        Ref<SceneObject> m_PhotoParent;
    };
    std::map<std::int64_t, PhotoStageObject> m_dicStageObject;  // by the creature's id
    std::map<std::int32_t, float> m_mapCurStageObjectRotate;    // degrees by position
};
