/*
 * Remembers what a figure wears, on which bone, and whether its weapons are drawn, and passes each
 * change on to the model if there is one. Changes made without a model stay in m_pieces until
 * PutOn hands them over. Drawing or putting away weapons may go through an upper body action,
 * whose callback moves them between hand and back.
 */
#include "Brisol/world/Outfit.h"

#include "Brisol/world/Figure.h"
#include "PellorEngine/GlobleConfig.h"

using enum eComponent;
using enum eBone;

namespace {
/// In which one can reach for a weapon.
constexpr std::string_view kCalm[] = {GlobleConfig::s_strStand, GlobleConfig::s_strHoldStand,
                                      GlobleConfig::s_strRun, GlobleConfig::s_strHoldRun, "walk"};
}  // namespace

Outfit::Piece& Outfit::At(eComponent part) {
    for (Piece& piece : m_pieces)
        if (piece.part == part) return piece;
    // This may move the pieces in memory, so a reference from At doesn't outlast the next new
    // part.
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
    // Removal sets the resource to 0 and keeps the entry with its bone, so the list doesn't change
    // under this loop.
    for (const Piece& piece : m_pieces) RemoveComponent(piece.part);
}

void Outfit::AttachComponentToBone(eComponent part, eBone bone) {
    if (std::exchange(At(part).bone, bone) == bone) return;
    if (BoneEntity* entity = m_figure.GetEntity()) entity->AttachComponentToBone(part, bone);
}

void Outfit::SetProfession(enumQvProfession profession) {
    // This asks whether anybody has called HoldWeapons yet, not whether the weapons are held;
    // BattleSync needs that value to exist.
    if (std::exchange(m_profession, profession) != profession && m_bHoldWeapon) BattleSync();
}

void Outfit::HoldWeapons(bool isHeld) {
    const std::optional<bool> before = std::exchange(m_bHoldWeapon, isHeld);
    // An unset value equals neither true nor false, so the first call always goes on.
    if (before == isHeld) return;
    BoneEntity* entity = m_figure.GetEntity();
    const Animator* animator = entity ? entity->GetAnimator() : nullptr;
    const bool isCalm =
        animator && std::find(std::begin(kCalm), std::end(kCalm), animator->Playing()) != std::end(kCalm);
    // The first call, and any clip outside kCalm, switches the bones at once without the movement.
    if (!before || !isCalm) return BattleSync();
    constexpr float kReached = 0.45f;  // of the movement
    m_swarnAction = {.eType = eActionType::EAT_upper,
                     .strFull = std::string(animator->Playing()),
                     .strUpper = std::string(GlobleConfig::s_strWeaponSwarn),
                     .eMode = Animator::Wrap::Once,
                     .m_EventCallBack = {this, &Outfit::SwarnCallback},
                     .eevttime_percent = kReached};
    if (!entity->SyncAction(m_swarnAction)) BattleSync();
}

void Outfit::SwarnCallback() {
    // Reads m_bHoldWeapon now, so the latest order counts.
    BattleSync();
    m_swarnAction.eMode = Animator::Wrap::Loop;
    if (BoneEntity* entity = m_figure.GetEntity()) entity->SyncCallbackAction(m_swarnAction);
}

void Outfit::BattleSync() {
    const bool isHeld = *m_bHoldWeapon;
    // QvPro_ErMei keeps the left one on the back even when held, QvPro_GuMu has it in the hand
    // either way; for the others both sides go together.
    const bool isLeftHeld =
        isHeld ? m_profession != enumQvProfession::QvPro_ErMei : m_profession == enumQvProfession::QvPro_GuMu;
    AttachComponentToBone(eComponent_Attatch_Hand_r, isHeld ? EB_hand_r : EB_back);
    AttachComponentToBone(eComponent_Attatch_Hand_l, isLeftHeld ? EB_hand_l : EB_back);
}

void Outfit::PutOn(BoneEntity& entity) const {
    for (const Piece& piece : m_pieces) {
        // The bone is set before the thing arrives. Pieces with resource 0 are passed on too,
        // because their bone also applies to a weapon that is part of the figure.
        entity.AttachComponentToBone(piece.part, piece.bone);
        entity.ChangeComponent(piece.part, piece.resId, piece.effectResId, piece.effectBone);
    }
}
