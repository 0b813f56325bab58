#pragma once
#include <optional>

#include "Brisol/tables/SharedEnums.h"
#include "PellorEngine/entities/BoneEntity.h"

class Figure;

/// What a figure wears and holds: it remembers that for the next model that the figure shows.
///     figure.Wear().ChangeComponent(eComponent::eComponent_Attatch_Hand_r, 10914);
class Outfit : public Object {
public:
    explicit Outfit(Figure& figure) : m_figure(figure) {}

    /// A resource "sm_..." or "am_...", or 0 for nothing. The effect, if there is one, shines at a bone of
    /// the figure or a node of the thing, as long as that is worn.
    void ChangeComponent(eComponent part, std::int32_t nResID, std::uint32_t effectResId = 0,
                         std::string strBindBone = {});
    void RemoveComponent(eComponent part) { ChangeComponent(part, 0); }
    void RemoveAll();
    /// From the hand to the back, for example; what comes there later goes the same way, and so does a weapon
    /// that is part of the figure itself.
    void AttachComponentToBone(eComponent part, eBone bone);
    /// Players draw their weapons for a fight, and carry them on their back else: the upper half of them
    /// moves, while the legs go on. Some schools leave the left one where it is.
    void HoldWeapons(bool isHeld);
    void SetProfession(enumQvProfession profession);

    /// The figure has another model.
    void PutOn(BoneEntity& entity) const;

private:
    struct Piece {
        eComponent part;
        std::uint32_t resId = 0, effectResId = 0;
        std::string effectBone{};
        eBone bone = eBone::EB_none;  // none: where such things belong
    };
    Piece& At(eComponent part);
    void BattleSync();
    void SwarnCallback();

    Figure& m_figure;
    std::vector<Piece> m_pieces;
    enumQvProfession m_profession = enumQvProfession::QvPro_FanRen;
    std::optional<bool> m_bHoldWeapon;  // none: nobody has said yet
    AnimationAction m_swarnAction;      // that moves the weapons at the moment
};
