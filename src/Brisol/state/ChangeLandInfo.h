#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "platform/Fields.h"

/// How the client starts, and who plays while there is no game server. The root component fills it.
struct stChangeLandInfo {
    bool m_bLocalVersion = true;
    bool m_bAutoAttack = true;
    std::int32_t m_uSceneID = 0;
    std::int32_t m_x = 150, m_y = 90;  // the place in the scene; its birth point when nobody can stand there
    float m_dir = 0;
    std::int32_t m_iTimes = 0;
    std::int32_t m_iProfessional = 2, m_iSex = 1;
    std::int32_t m_iHP = 1000, m_iMP = 1000, m_iLV = 50, m_iMaxHP = 1000, m_iMaxMP = 1000;
    std::int32_t m_iMoveSpeed = 0;
    std::int32_t m_iRidePlayerID = -1, m_iEquipLeft = -1, m_iEquipRight = -1;
    std::int32_t m_singlePlayerNpcId = 10006, m_singlePlayerBreakId = 10214;
    std::int32_t m_singlePlayerMonsterId = 1001;  // somebody to fight with
    std::array<std::int32_t, 4> m_singlePlayerPetId{201010, 201031, 201071, 201091};
    std::array<std::int32_t, 9> m_singlePlayerSkill{600001, 600002, 600003, 600015, 600021,
                                                    600031, 600100, 601072, 600505};
    bool m_bLogState = true, m_bLogAction = false;
    bool m_bLoadRawResource = true, m_bLoadLocalBundle = true;
    std::string m_strPlatformLoadPath;
    bool m_bShowFPS = true, m_bLogFile = true, m_bLogLua = true;

    void Fields(FieldVisitor& v) {
        v("m_uSceneID", m_uSceneID);
        v("m_x", m_x);
        v("m_y", m_y);
        v("m_dir", m_dir);
        v("m_iProfessional", m_iProfessional);
        v("m_iSex", m_iSex);
        v("m_iHP", m_iHP);
        v("m_iMP", m_iMP);
        v("m_iLV", m_iLV);
        v("m_iMaxHP", m_iMaxHP);
        v("m_iMaxMP", m_iMaxMP);
        v("m_iMoveSpeed", m_iMoveSpeed);
        v("m_singlePlayerMonsterId", m_singlePlayerMonsterId);
        for (std::size_t i = 0; i < m_singlePlayerSkill.size(); ++i)
            v("m_singlePlayerSkill" + std::to_string(i + 1), m_singlePlayerSkill[i]);
    }

    /// That of this start.
    static stChangeLandInfo& Current() {
        static stChangeLandInfo s_info;
        return s_info;
    }
};
