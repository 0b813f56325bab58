#include "Brisol/world/Outfit.h"

#include "Brisol/world/Figure.h"

using enum eComponent;
using enum eBone;

Outfit::Piece& Outfit::At(eComponent part) {
    for (Piece& piece : m_pieces)
        if (piece.part == part) return piece;
    return m_pieces.emplace_back(Piece{part});
}

void Outfit::ChangeComponent(eComponent part, std::int32_t nResID, std::uint32_t effectResId,
                             std::string strBindBone) {
    Piece& piece = At(part);
    piece.resId = static_cast<std::uint32_t>(std::max(nResID, 0));
    piece.effectResId = effectResId;
    piece.effectBone = std::move(strBindBone);
    if (BoneEntity* entity = m_figure.GetEntity())
        entity->ChangeComponent(part, piece.resId, piece.effectResId, piece.effectBone);
}

void Outfit::RemoveAll() {
    for (const Piece& piece : m_pieces) RemoveComponent(piece.part);
}

void Outfit::AttachComponentToBone(eComponent part, eBone bone) {
    if (std::exchange(At(part).bone, bone) == bone) return;
    if (BoneEntity* entity = m_figure.GetEntity()) entity->AttachComponentToBone(part, bone);
}

void Outfit::HoldWeapons(bool isHeld) {
    const bool isLeftHeld =
        isHeld ? m_profession != enumQvProfession::QvPro_ErMei : m_profession == enumQvProfession::QvPro_GuMu;
    AttachComponentToBone(eComponent_Attatch_Hand_r, isHeld ? EB_hand_r : EB_back);
    AttachComponentToBone(eComponent_Attatch_Hand_l, isLeftHeld ? EB_hand_l : EB_back);
}

void Outfit::PutOn(BoneEntity& entity) const {
    for (const Piece& piece : m_pieces) {
        entity.AttachComponentToBone(piece.part, piece.bone);
        entity.ChangeComponent(piece.part, piece.resId, piece.effectResId, piece.effectBone);
    }
}
