#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "PellorEngine/Singleton.h"
#include "PellorEngine/resources/Resource.h"

/// Fetches what scenes need while the player plays, one file every ten seconds and only over a local network,
/// for clients that come without it (GlobleConfig_IP::m_bUseDownloadScene). The settings file
/// "backdownload.xml" lists it:
///     <scenes><scene name="404"><file path="models/mdl_house.brevok"/></scene></scenes>
class BackDownLoadMgr : public Singleton {
public:
    static BackDownLoadMgr* GetInstance();

    /// In place of an earlier list. False, and logged, when the text can't be understood.
    bool ReadList(std::string_view text);
    void SingletonUpdate(const FrameTime& time) override;

private:
    BackDownLoadMgr() : Singleton(true) {}
    void OnFile(const ResourcePtr& resource);

    struct Scene {
        std::string name;
        std::vector<std::string> files;
    };
    std::vector<Scene> m_scenes;
    ResourcePtr m_resource;  // under way
    double m_next = 0;
};
