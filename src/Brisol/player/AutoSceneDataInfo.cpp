/*
 * Keeps the records of generated maps and carries them to and from the local character file. The
 * same Transfer code writes and reads, so the order of values given to the stream is the file's
 * layout. A record starts empty in the shared map and counts as saved once SavedMapInfo has marked
 * it.
 */
#include "Brisol/player/AutoSceneDataInfo.h"

#include "Utilites/DebugCustom.h"
#include "platform/Random.h"

void SceneItemPoint::Transfer(StreamWrapper& stream) {
    for (float& coordinate : m_vTileCenter) stream(coordinate);
    stream(m_iTileIndex, m_type, m_state, m_iID, m_nCnt);
    if (stream.IsReading()) m_iRotate = Random::Shared().Int(0, 180);
}

void AutoSceneData::Transfer(StreamWrapper& stream) {
    stream(m_bHaveSaved);
    // An unsaved record is this one flag in the file; writer and reader must both stop here to
    // stay in step.
    if (!m_bHaveSaved) return;
    auto& [name, map, noise, blocks, border, dungeon] = m_savedMapInfo;
    stream(name, map, noise, blocks, border, m_DicSceneItemPoint, m_nMapID, dungeon.SavedRooms,
           dungeon.RandomHallRate);
}

AutoSceneDataInfo::Data AutoSceneDataInfo::GetAndUpdateCurSceneData(std::int32_t nMapID) {
    Data& data = AllAutoSceneData[nMapID];
    if (!data) data = std::make_shared<AutoSceneData>();
    return data;
}

void AutoSceneDataInfo::SavedMapInfo(std::int32_t nMapID) {
    if (!CurAutoSceneData) return;
    CurAutoSceneData->m_bHaveSaved = true;
    CurAutoSceneData->m_nMapID = nMapID;
}

void AutoSceneDataInfo::Transfer(StreamWrapper& stream, std::uint32_t uVersion) {
    if (uVersion != GetVersion()) return stream.Fail();
    std::int32_t count = static_cast<std::int32_t>(AllAutoSceneData.size());
    stream(count);
    if (!stream.IsReading()) {
        for (const auto& [id, data] : AllAutoSceneData) stream(*data);
        return;
    }
    AllAutoSceneData.clear();
    for (; count > 0 && stream.Ok(); --count) {
        const auto data = std::make_shared<AutoSceneData>(stream.Read<AutoSceneData>());
        // Unsaved records are part of the count and must be read past, but they bring no map id to
        // file them under.
        if (!data->m_bHaveSaved || !stream.Ok()) continue;
        if (!AllAutoSceneData.try_emplace(data->m_nMapID, data).second)
            DebugCustom::LogError(std::to_string(data->m_nMapID) + " same key");
    }
}
