/*
 * Ties the columns of two scene tables to the fields of SceneData and unpacks the columns that
 * hold several values in one text. The tables share SceneData and its Make functions, which
 * LoadPair calls for a scene whose text fields must already be filled. SceneInfo also translates
 * the type of a generated map in both directions, while MapTable collects the numbers of certain
 * maps.
 */
#include "PellorEngine/SceneInfo.h"

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
// The place of the null entry in SceneInfo::kColumns, counted from 0. Both must move together when
// a column is added before it.
constexpr int kAutoGenMapType = 29;
}

const Column<SceneData> SceneInfo::kColumns[30] = {
    &SceneData::nMapID,
    &SceneData::strName,
    &SceneData::m_bAutoGenerateMap,
    &SceneData::strSize,
    &SceneData::iSceneCfgResID,
    &SceneData::iTerrainResID,
    &SceneData::iSkyBoxMaterialResID,
    &SceneData::sRGB,
    &SceneData::uSceneStrategyType,
    &SceneData::iLightMapResID,
    &SceneData::iBigMiniMapResID,
    &SceneData::strSounds,
    &SceneData::strRess,
    &SceneData::uMiniDiv,
    &SceneData::fVisiableR,
    &SceneData::maxClimb,
    &SceneData::maxSlope,
    &SceneData::fDistance,
    &SceneData::fAngleY,
    &SceneData::fViewAngle,
    &SceneData::fOffsetY,
    &SceneData::strOpeningAni,
    &SceneData::nOpenLevel,
    &SceneData::strOpenName,
    &SceneData::fMinLoadTime,
    &SceneData::fMaxLoadTime,
    &SceneData::m_bTSR,
    &SceneData::m_strAutoSceneCfgName,
    &SceneData::iNavMeshDataResID,
    nullptr,  // the generated map's type: see LoadPair
};

void SceneInfo::LoadPair(SceneData& scene) {
    scene.MakeSize();
    scene.MakeGammaCorrection();
    scene.MakeSounds();
    scene.MakeRess();
    // Other texts leave the type as it was.
    const std::string_view type = Cell(kAutoGenMapType);
    if (type == "2D" || type == "eAutoGenMapType_2D")
        scene.m_AutoGenMapType = eScene_AutoGenMapType::eAutoGenMapType_2D;
}

void SceneInfo::SavePair(const SceneData& scene) {
    SetCell(kAutoGenMapType, EnumName(scene.m_AutoGenMapType));
}

// Of too many numbers the first count, but somebody should know.
void SceneData::MakeSize() {
    const std::vector<std::string_view> parts = Split(strSize, 'x');
    if (parts.size() != 3) DebugCustom::LogError("map size invalid");
    // With too few numbers the size keeps its former values, since none is written before this
    // check.
    if (parts.size() < 3) return;
    iSize_W = NumberAt<std::int32_t>(parts, 0);
    iSize_D = NumberAt<std::int32_t>(parts, 1);
    iSize_H = NumberAt<std::int32_t>(parts, 2);
}

void SceneData::MakeGammaCorrection() {
    const std::vector<std::string_view> parts = Split(sRGB, '|');
    if (parts.size() != 4) DebugCustom::LogError("map GammaCorrection invalid");
    if (parts.size() < 4) return;
    // The first number of the text goes last: "1|2|3|4" becomes (2, 3, 4, 1).
    vGammaCorrection = {NumberAt<float>(parts, 1), NumberAt<float>(parts, 2), NumberAt<float>(parts, 3),
                        NumberAt<float>(parts, 0)};
}

void SceneData::MakeSounds() {
    ListNumbers(strSounds, listSounds);
}

// A '$' marks a resource that also goes into listRessDyn: "$34" puts 34 into both lists, "34" only
// into listRess. Nothing is emptied first, so a second call on the same scene would enter the
// numbers in listRess again.
void SceneData::MakeRess() {
    for (std::string_view part : ListParts(strRess)) {
        std::string digits(part);
        std::erase(digits, '$');
        const std::optional<std::uint32_t> id = ParseNumber<std::uint32_t>(digits);
        if (id) listRess.push_back(*id);
        // The lengths differ exactly when a '$' was taken out.
        if (digits.size() != part.size()) listRessDyn.insert(id.value_or(0));
    }
}

// Has uType, which the other table lacks, but none of the columns for generated maps. The order
// differs too, so a place in one list says nothing about the other.
const Column<SceneData> MapTable::kColumns[25] = {
    &SceneData::nMapID,
    &SceneData::strName,
    &SceneData::strSize,
    &SceneData::uType,
    &SceneData::iSceneCfgResID,
    &SceneData::iTerrainResID,
    &SceneData::iSkyBoxMaterialResID,
    &SceneData::sRGB,
    &SceneData::uSceneStrategyType,
    &SceneData::iLightMapResID,
    &SceneData::strSounds,
    &SceneData::strRess,
    &SceneData::uMiniDiv,
    &SceneData::fVisiableR,
    &SceneData::maxClimb,
    &SceneData::maxSlope,
    &SceneData::fDistance,
    &SceneData::fAngleY,
    &SceneData::fViewAngle,
    &SceneData::fOffsetY,
    &SceneData::strOpeningAni,
    &SceneData::nOpenLevel,
    &SceneData::strOpenName,
    &SceneData::fMinLoadTime,
    &SceneData::fMaxLoadTime,
};

void MapTable::LoadPair(SceneData& scene) {
    constexpr std::uint32_t kInstance = 2;
    scene.MakeSize();
    scene.MakeGammaCorrection();
    scene.MakeSounds();
    scene.MakeRess();
    // Numbers are added in the order in which the scenes are loaded.
    if (scene.uType == kInstance) instanceMap.push_back(scene.nMapID);
}

// Has the compiler produce this function here for SceneInfo, so that other files can link to it.
template TableEntry TableOf<SceneInfo>(std::uint32_t);
