/*
 * Owns the effects in a map by handle, which is also the number of their entity. Creating one sets
 * it up, runs Init and stores it. SingletonUpdate moves the living on and passes the ended to
 * DeleteEffect, which only queues them; SingletonAfterUpdate erases what is queued, deletes the
 * entities and calls those who asked to be told. What Show creates is not in the map, so GetEffect
 * and DeleteEffect don't know it.
 */
#include "Brisol/world/GameEffectMgr.h"

#include "Brisol/tables/CEffectTable.h"
#include "Brisol/world/Figure.h"

GameEffectMgr* GameEffectMgr::GetInstance() {
    static auto* const Inst = new GameEffectMgr;
    return Inst;
}

std::uint32_t GameEffectMgr::AddEffect(std::unique_ptr<EffectObject> effect) {
    const std::uint32_t handle = effect->GetUID();
    // With handle 0 nothing is stored, and the effect is destroyed with the parameter that holds
    // it.
    if (handle != 0) GetInstance()->m_mapEffect.try_emplace(handle, std::move(effect));
    return handle;
}

std::uint32_t GameEffectMgr::CreateEffect(std::uint32_t uEffectTemplateID, Vec3 vPos, float fDurationTime,
                                          Vec3 vEuler, Vec3 vScale) {
    auto effect = std::make_unique<EffectObject>(
        uEffectTemplateID, CEffectTable::Instance()->GetEffect(uEffectTemplateID), fDurationTime);
    effect->SetPosition(vPos);
    effect->SetRotation(FromEuler(vEuler));
    effect->SetScale(vScale);
    effect->Init(true);
    return AddEffect(std::move(effect));
}

std::uint32_t GameEffectMgr::CreateBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                              float fDurationTime, Vec3 vScale) {
    auto effect = std::make_unique<BindEffectObject>(
        uEffectTemplateID, CEffectTable::Instance()->GetEffect(uEffectTemplateID), fDurationTime);
    effect->SetScale(vScale);
    return Bind(std::move(effect), figure);
}

std::uint32_t GameEffectMgr::CreatePhotoBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                                   float fDurationTime, float fScale) {
    auto effect = std::make_unique<BindEffectObject>(
        uEffectTemplateID, CEffectTable::Instance()->GetEffect(uEffectTemplateID), fDurationTime);
    effect->SetPhotoScale(fScale);
    return Bind(std::move(effect), figure);
}

std::uint32_t GameEffectMgr::Bind(std::unique_ptr<BindEffectObject> effect, Figure& figure) {
    // The reference stays good after the move, since only the pointer changes hands. With handle 0
    // the object is already destroyed, so it may be used only after the test below.
    BindEffectObject& bound = *effect;
    bound.Init(true);
    const std::uint32_t handle = AddEffect(std::move(effect));
    if (handle != 0) figure.BindEffect(bound);
    return handle;
}

EffectObject* GameEffectMgr::GetEffect(std::uint32_t uHandle) {
    const auto& effects = GetInstance()->m_mapEffect;
    const auto found = effects.find(uHandle);
    return found == effects.end() ? nullptr : found->second.get();
}

void GameEffectMgr::DeleteEffect(std::uint32_t uHandle) {
    EffectObject* effect = GetEffect(uHandle);
    if (!effect) return;
    effect->Dead();
    // Until SingletonAfterUpdate the object stays in the map and GetEffect still finds it. Queued
    // twice in a frame, it is erased the first time and skipped the second.
    GetInstance()->m_listDelay.push_back(uHandle);
}

// Doesn't wait for the end of the frame: the pass that erases runs at once. The old queue can be
// dropped because each handle in the map is queued anew.
void GameEffectMgr::DeleteAllEffect() {
    GameEffectMgr& self = *GetInstance();
    self.m_listDelay.clear();
    for (const auto& [handle, effect] : self.m_mapEffect) self.m_listDelay.push_back(handle);
    self.SingletonAfterUpdate({});
}

void GameEffectMgr::AddDestroyNotify(std::uint32_t uHandle, OnEffectDestory notify) {
    // For an effect that has already gone, the notice is dropped and not called later.
    if (GetEffect(uHandle)) GetInstance()->m_EffectDestoryEvent.emplace(uHandle, std::move(notify));
}

std::string GameEffectMgr::PrintEffects() {
    std::vector<std::pair<std::string, int>> counts;
    // Effects named a, b and a, in the order of their handles, give "a:2,b:1".
    for (const auto& [handle, effect] : GetInstance()->m_mapEffect) {
        const std::string name = effect->GetName();
        const auto known = std::find_if(counts.begin(), counts.end(),
                                        [&name](const auto& count) { return count.first == name; });
        if (known == counts.end())
            counts.emplace_back(name, 1);
        else
            ++known->second;
    }
    std::string text;
    for (const auto& [name, count] : counts)
        text += (text.empty() ? "" : ",") + name + ":" + std::to_string(count);
    return text;
}

std::uint32_t GameEffectMgr::Show(std::uint32_t resourceId, SceneObject& below, Vec3 place) {
    if (resourceId == 0) return 0;
    EntityBaseInfo info;
    info.m_bStatic = false;
    info.m_nResID = resourceId;
    info.m_eResType = ResType::eRT_Effect;
    info.m_vPos = place;
    info.m_parent = &below;
    return EntityManager::CreateEntity(eEntityType::eEffectEntity, {}, info);
}

// They may make and delete each other meanwhile.
void GameEffectMgr::SingletonUpdate(const FrameTime& time) {
    // The handles are copied because Update may change the map. Each is looked up again after
    // Update too, since DeleteAllEffect erases at once and would leave the pointer dangling.
    std::vector<std::uint32_t> all;
    for (const auto& [handle, effect] : m_mapEffect) all.push_back(handle);
    for (const std::uint32_t handle : all) {
        EffectObject* effect = GetEffect(handle);
        if (!effect) continue;
        if (effect->GetEntity()) effect->Update(time);
        effect = GetEffect(handle);
        if (effect && (!effect->GetEntity() || !effect->IsAlive())) DeleteEffect(handle);
    }
}

void GameEffectMgr::SingletonAfterUpdate(const FrameTime&) {
    // The queue is emptied before the loop, so a callback may call DeleteEffect; that effect then
    // goes in the next pass.
    for (const std::uint32_t handle : std::exchange(m_listDelay, {})) {
        if (m_mapEffect.erase(handle) == 0) continue;
        EntityManager::DeleteEntity(handle);
        // Each notice leaves the map before its call, so it runs once. The effect is erased by
        // then, so AddDestroyNotify takes no new notice for this handle and the loop ends.
        for (auto known = m_EffectDestoryEvent.extract(handle); known;
             known = m_EffectDestoryEvent.extract(handle))
            known.mapped()(handle);
    }
}
