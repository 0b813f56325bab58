#include "Brisol/start/VantrelException.h"

#include "Brisol/shop/Purchase.h"

void VantrelException::OnAwake() {
    Purchase::SetInitByteDanceAdsCallBack({this, &VantrelException::Init});
}

void VantrelException::Fields(FieldVisitor& v) {
    v("appId", m_settings.appId);
    v("channel", m_settings.channel);
    v("user", m_settings.user);
    v("bConfigDebugMode", m_settings.bConfigDebugMode);
}
