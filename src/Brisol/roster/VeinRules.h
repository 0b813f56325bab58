#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/roster/WindowParts.h"

class AttributeEffect;

class CHero;
struct CHeroJingMai_wqPair;
struct CHeroXueWei_wqPair;

/// What meridians take and give, for the three windows that show them.
class VeinRules {
public:
    static constexpr std::int32_t kAcupoints = 7, kLayers = 10;  // of a layer, of a meridian

    // Null for what the tables lack.
    static const CHeroJingMai_wqPair* Vein(std::int32_t veinId);
    static const CHeroXueWei_wqPair* Acupoint(std::int32_t veinId, std::int32_t layer, std::int32_t acupoint);

    /// Level, skill and cultivation that opening takes, as far as the meridian asks for them.
    static std::vector<TextLine> Conditions(const CHeroJingMai_wqPair& vein, const CHero& hero);
    /// Whether the hero has learned the skill, or one of the rank, that the meridian asks for.
    static bool HasSkill(const CHeroJingMai_wqPair& vein, const CHero& hero);
    /// What opening gives.
    static std::string OpeningEffect(const CHeroJingMai_wqPair& vein);
    static std::string EffectTexts(const std::vector<AttributeEffect>& effects);
    /// "three layers' effect: ..."; empty for a layer without one.
    static std::string LayerEffect(const CHeroJingMai_wqPair& vein, std::int32_t layer);
    /// All that an open meridian adds to the attributes of the hero by now.
    static std::vector<TextLine> Sum(const CHeroJingMai_wqPair& vein, const CHero& hero);
    /// What its layers give; those that are complete count as met.
    static std::vector<TextLine> LayerEffects(const CHeroJingMai_wqPair& vein, const CHero& hero);

    /// Asks the server to open the meridian, or tells what is missing.
    static void Open(std::int64_t heroOnlyId, std::int32_t veinId, Component* button, eAllUIs window);
};
