/*
 * Starts crash reporting, but only when asked: ByteDanceAds gives Purchase a callback, and that
 * calls Init on the instance which OnAwake has noted. Without an instance the callback does
 * nothing.
 */
#include "Brisol/start/VantrelException.h"

#include "Brisol/shop/Purchase.h"
#include "PellorEngine/GlobleConfig_IP.h"

static Ref<VantrelException> s_instance;

VantrelException* VantrelException::GetInstance() {
    return s_instance.Get();
}

void VantrelException::OnAwake() {
    s_instance = this;
}

void VantrelException::Init() {
    const std::string& own =
        GlobleConfig_IP::m_curPlatform == ePlatform::IPhone ? m_appIdIOS : m_appIdAndroid;
    // The platform's own id replaces the general one only if it is set; otherwise appId stays as
    // configured.
    if (!own.empty()) m_settings.appId = own;
    Start(m_settings);
}

void VantrelException::Fields(FieldVisitor& v) {
    v("appId", m_settings.appId);
    v("appIdIOS", m_appIdIOS);
    v("appIdAndroid", m_appIdAndroid);
    v("channel", m_settings.channel);
    v("user", m_settings.user);
    v("bConfigDebugMode", m_settings.bConfigDebugMode);
}

void ByteDanceAds::OnAwake() {
    Purchase::SetInitByteDanceAdsCallBack(&ByteDanceAds::DoAllInit);
}

void ByteDanceAds::DoAllInit() {
    if (VantrelException* reports = VantrelException::GetInstance()) reports->Init();
}
