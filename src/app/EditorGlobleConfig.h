/*
 * Copies m_strCommand into GlobleConfig::DefaultCommond at any Update that finds them different,
 * so another value put there lasts until the next Update.
 */
#pragma once
#include <string>

#include "PellorEngine/GlobleConfig.h"
#include "platform/Component.h"

/// For developers, on the root object: the command that CMainRolePlayer::SendCommand runs.
class EditorGlobleConfig : public Component {
public:
    void Update(const FrameTime&) override {
        // An empty text leaves the default as it stands.
        if (!m_strCommand.empty() && m_strCommand != GlobleConfig::DefaultCommond)
            GlobleConfig::DefaultCommond = m_strCommand;
    }
    void Fields(FieldVisitor& v) override {
        v("m_strCommand", m_strCommand);
        v("m_bOpenTimeManger", m_bOpenTimeManger);
        v("m_bOpenTimeManger_Hero", m_bOpenTimeManger_Hero);
    }

private:
    std::string m_strCommand = "/addmoney 10000";
    bool m_bOpenTimeManger = false, m_bOpenTimeManger_Hero = false;
};
