#pragma once
#include <string>
#include <vector>

#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/resources/Resource.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/ModelData.h"

class Figure;

/// Where one wears something.
enum class eComponent : std::int32_t {
    eComponent_none,
    eComponent_SkinMesh_body,  // clothes, which move with the body
    eComponent_SkinMesh_head,
    eComponent_SkinMesh_Armor,
    eComponent_SkinMesh_hand,
    eComponent_Attatch_Armor,  // things, which hang on a bone
    eComponent_Attatch_Hand_l,
    eComponent_Attatch_Hand_r,
    eComponent_Attatch_shoulder_l,
    eComponent_Attatch_Shoulder_r,
    eComponent_Attatch_Effect,
    eComponent_Attatch_Photo,
    eComponent_Attatch_Ride_Link,
    eComponent_Attatch_Wing,
};

/// Where a thing can be moved to.
enum class eBone : std::int32_t {
    EB_none,
    EB_back,
    EB_hand_r,
    EB_hand_l,
    EB_shoulder_r,
    EB_shoulder_l,
    EB_spine1,
    EB_back_Zq,
};

/// What a figure wears and holds. Clothes replace the figure's own shape, things hang on its bones; all of it
/// comes some frames later, and is put on again when the figure shows another model.
///     figure.Wear().ChangeComponent(eComponent::eComponent_Attatch_Hand_r, 10914);
class Outfit : public Object {
public:
    explicit Outfit(Figure& figure) : m_figure(figure) {}
    ~Outfit() override;

    /// A resource "sm_..." or "am_...", or 0 for nothing. The effect, if there is one, shines at a bone of
    /// the figure or a node of the thing, as long as that is worn.
    void ChangeComponent(eComponent part, std::int32_t nResID, std::uint32_t effectResId = 0,
                         std::string strBindBone = {});
    void RemoveComponent(eComponent part) { ChangeComponent(part, 0); }
    void RemoveAll();
    /// From the hand to the back, for example; what comes there later goes the same way, and so does a weapon
    /// that is part of the figure itself.
    void AttachComponentToBone(eComponent part, eBone bone);
    /// Players draw their weapons for a fight, and carry them on their back else. Some schools leave the left
    /// one where it is.
    void HoldWeapons(bool isHeld);
    void SetProfession(enumQvProfession profession) { m_profession = profession; }

    /// The figure has another model.
    void PutOn();
    /// What it holds takes on the look of the figure.
    void ApplyMaterial();

private:
    struct Piece {
        eComponent part;
        eBone bone = eBone::EB_none;  // none: where such things belong
        std::int32_t resId = 0;
        ResourcePtr resource{};
        Ref<SceneObject> object{}, effect{};
        std::uint32_t effectResId = 0;
        std::string effectBone{};
    };
    Piece& At(eComponent part);
    void OnResource(const ResourcePtr& resource);
    /// Makes figure and clothes one.
    void Dress();
    void Hang(Piece& piece);
    void Shine(Piece& piece);

    Figure& m_figure;
    std::shared_ptr<const ModelData> m_bare;  // the figure's own
    std::vector<Piece> m_pieces;
    enumQvProfession m_profession = enumQvProfession::QvPro_FanRen;
};
