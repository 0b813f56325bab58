#pragma once
#include <cstdint>
#include <map>

#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/Singleton.h"
#include "platform/SceneObject.h"

struct Lighting;

/// Places of a window that show creatures of the world as pictures.
///     PhotoStage& stage = GameMain::CreatePhotoStage(PhotoStageIndex::eRTBG_Role);
///     stage.AddObjectToStage(npc.GetUid(), 0, *m_ui.Sprite_Person->Owner());
class PhotoStage {
public:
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
    /// Lights them, and puts on the widget's layer what has come to them since.
    void UpdatePhoto(const Lighting& lighting);
    /// Whether something below the object is on another layer than that.
    static bool IsDifLayerInObj(const SceneObject& obj);

private:
    struct PhotoStageObject {
        std::int32_t m_nPos = 0;
        Ref<SceneObject> m_PhotoParent;
    };
    std::map<std::int64_t, PhotoStageObject> m_dicStageObject;  // by the creature's id
    std::map<std::int32_t, float> m_mapCurStageObjectRotate;    // degrees by position
};

/// The stages, and the light that all of them have.
class PhotoStageManager : public Singleton {
public:
    static PhotoStageManager* GetInstrance();

    /// An empty one in place of the one that was there.
    PhotoStage& CreatePhotoStage(PhotoStageIndex uIndex);
    /// Null before it is created.
    PhotoStage* GetGamePhotoStage(PhotoStageIndex uIndex);
    void DeleteAllPhoto() { m_mapGP.clear(); }

    /// The camera and the light of the pictures are on only meanwhile.
    void SingletonBeforeUpdate(const FrameTime& time) override;

private:
    PhotoStageManager() : Singleton(true) {}

    std::map<PhotoStageIndex, PhotoStage> m_mapGP;
};
