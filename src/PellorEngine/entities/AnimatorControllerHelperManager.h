#pragma once
#include <map>
#include <string>

#include "ImitatorLib/AnimatorControllerHelper.h"
#include "PellorEngine/resources/Resource.h"

/// What models can do, by the names of their bundles: known before they have loaded.
class AnimatorControllerHelperManager {
public:
    static AnimatorControllerHelperManager* GetInstance();

    /// Takes the descriptions out of their package. A bad one is left out.
    void OnLoaded(const ResourcePtr& package);
    /// Null, with a line in the log, for an unknown one, and before the package has come.
    const ImitatorLib::AnimatorControllerHelper* GetAnimatorCtrlCfgByName(std::string_view name) const;

private:
    std::map<std::string, ImitatorLib::AnimatorControllerHelper, std::less<>> m_all;
    bool m_bLoaded = false;
};
