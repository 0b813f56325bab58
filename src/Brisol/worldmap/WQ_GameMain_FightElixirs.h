#pragma once
#include <cstdint>

#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

enum class emDanYaoShowType : std::int32_t;

/// The pills of one kind that the bag holds, to be taken without leaving the map: for energy, or for an
/// escort. It lies over all tabs, since the escort's window opens it too.
class WQ_GameMain_FightElixirs : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void Init();
    void ShowElixirSelector(emDanYaoShowType eType);
    void CloseElixirSelector();
    void Refresh();
    /// Closes it where it has no business; each frame.
    void Update();

private:
    void Evt_SelectElixirClick(SceneObject* button);
    void Evt_SelectElixirIconClick(SceneObject* icon);
    void Button_AddEnergyProbeOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { CloseElixirSelector(); }

    emDanYaoShowType m_eType{};
};
