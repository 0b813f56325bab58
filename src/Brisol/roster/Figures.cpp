/*
 * Puts pets and heroes as figures on the object that owns a given sprite. The UIFigure there is
 * reused or added, so repeated calls change one figure.
 */
#include "Brisol/roster/Figures.h"

#include "Brisol/player/CHero.h"
#include "Brisol/player/EquipLook.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/UIFigure.h"
#include "platform/ui/Sprite.h"

void ShowPetFigure(const Sprite* place, std::int32_t kind) {
    if (!place) return;
    constexpr float kUnitsPerMetre = 110, kLooksAtPlayer = 180;
    const CAttributePet_wqPair* row = CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(kind);
    UIFigure* figure = place->Owner()->GetOrAdd<UIFigure>();
    // A UIResScale of 0.5 gives 55 units per metre, and a UIRotateY of 30 turns the pet to 210.
    // Without a row, resource 0 is shown.
    figure->Show(row ? row->m_nResID : 0, row ? kUnitsPerMetre * row->UIResScale : 1,
                 kLooksAtPlayer + (row ? row->UIRotateY : 0), row ? -row->UIRotateX : 0);
}

void Dress(const UIFigure& figure, const CHero& hero) {
    // Needs the figure's entity, so Show has to come first.
    if (BoneEntity* entity = figure.GetEntity())
        for (const WornPiece& piece : WornBy(hero)) entity->ChangeComponent(piece.part, piece.resID);
}

void ShowSittingHero(const Sprite* place, const CHero* hero, float unitsPerMetre) {
    if (!place) return;
    UIFigure* figure = place->Owner()->GetOrAdd<UIFigure>();
    figure->Show(hero ? hero->GetPhotoResID() : 0, unitsPerMetre);
    figure->Play("sit");
    if (hero) Dress(*figure, *hero);
}
