#pragma once
#include <cstdint>
#include <string>
#include <vector>

class Label;
struct CBook_Equip_wqPair;
struct SRecipeBook;

/// The two kinds of recipe books, as the book store sorts them.
enum class eRecipe { eType_Smith, eType_Alchemy };

/// What the player can make, and what it takes.
class Recipes {
public:
    /// Tells CHeChengMgr what the recipe books teach and which gems are made of others, in place of all
    /// before; whenever tables and settings have been loaded.
    static void ReadRecipeBooks();

    static std::vector<const SRecipeBook*> All(eRecipe kind);
    /// Null for an id that the table lacks.
    static const SRecipeBook* Find(eRecipe kind, std::int32_t id);
    static bool IsLearned(eRecipe kind, std::int32_t id);
    /// The best material of those that the player has enough of; 0 for a recipe without materials.
    static std::uint16_t BestMaterial(const SRecipeBook& book);
    /// The item that comes out; of pills the plainest.
    static std::uint16_t ProductOf(eRecipe kind, const SRecipeBook& book);
    /// Whether money and materials are enough for one.
    static bool CanMake(eRecipe kind, const SRecipeBook& book);

    // Texts, in whatever window tells of a recipe

    struct NeedLabels {
        Label *materialName, *materialCount, *moneyName, *moneyCount;
    };
    /// What the player has of what one piece takes.
    static void ShowNeeds(const SRecipeBook& book, std::uint16_t material, const NeedLabels& labels);
    struct EquipLabels {
        Label *type, *needs, *attributes, *affixes;
    };
    /// The equipment that comes out.
    static void ShowEquip(const CBook_Equip_wqPair& book, const EquipLabels& labels);
};
