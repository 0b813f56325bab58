/*
 * Shows a creature through an entity that lasts as long as the figure, m_place, and a model that
 * can be exchanged. Show requests a model, which waits in m_coming while the old one stays
 * visible; OnEntity then makes it m_ent. Clip, material, outfit and effects are remembered here,
 * because they have to be put on each new model again. Many calls therefore work before a model is
 * there and take effect when it arrives.
 */
#include "Brisol/world/Figure.h"

#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/scenes/SceneShadows.h"

namespace {
constexpr float kManHeight = 1.8f;

/// What throws a shadow of a model: arms and tails don't count.
Vec3 BodySize(const Box& bounds) {
    // The smaller of width and depth is used for the width, so spread arms don't widen the shadow.
    // A size of 2 by 0.5 across and a top at 1.8 gives (0.4, 1.8, 0.4).
    constexpr float kBody = 0.8f;
    const Vec3 size = bounds.Size();
    return {std::min(size.x, size.z) * kBody, bounds.high.y, size.z * kBody};
}

void Delete(const Ref<DynamicEntity>& entity) {
    if (entity) EntityManager::DeleteEntity(entity->GetEntityHandle());
}
}  // namespace

Figure::Figure(std::string name, eEntityType type) : m_type(type) {
    EntityManager::Init();
    EntityBaseInfo info;
    info.m_strName = std::move(name);
    info.m_bStatic = false;
    m_place =
        EntityManager::Get<DynamicEntity>(EntityManager::CreateEntity(eEntityType::eDynamicEntity, {}, info));
}

Figure::~Figure() {
    // The list is emptied before the loop, which then runs over a vector of its own that no
    // notification about a deleted effect can change. Effects that are still bound aren't deleted
    // here.
    for (const std::uint32_t handle : std::exchange(m_setEffects, {})) {
        const auto* effect = dynamic_cast<BindEffectObject*>(GameEffectMgr::GetEffect(handle));
        if (!effect || !effect->IsBound()) GameEffectMgr::DeleteEffect(handle);
    }
    Delete(m_coming);
    Delete(m_ent);
    Delete(m_place);
}

void Figure::Show(std::int32_t nResID) {
    if (nResID == m_resId) return;
    m_resId = nResID;
    // A model that is still loading for an earlier number is given up, so it can't appear later in
    // place of the one wanted now.
    Delete(std::exchange(m_coming, {}));
    if (nResID > 0) {
        EntityBaseInfo info;
        info.m_strName = Root().Name();
        info.m_bStatic = false;
        info.m_nResID = static_cast<std::uint32_t>(nResID);
        info.m_bReceShadow = true;
        info.m_parent = &Root();
        m_coming = EntityManager::Get<BoneEntity>(
            EntityManager::CreateEntity(m_type, {this, &Figure::OnEntity}, info));
        // While the new model loads, the old one remains, and OnEntity does the exchange. The
        // lines below leave the figure without a model: for a number of 0 or less, or when nothing
        // is left to wait for.
        if (m_coming && !m_coming->IsSettled()) return;
    }
    Delete(std::exchange(m_coming, {}));
    const Ref<BoneEntity> before = std::exchange(m_ent, {});
    m_model = nullptr;
    // With m_model null this takes the effects off their bones, which must happen before the
    // entity with those bones is deleted.
    BindAll();
    Delete(before);
}

bool Figure::IsLoading() const {
    return m_coming && !m_coming->IsSettled();
}

void Figure::OnEntity(Entity& entity) {
    // A late answer for an entity that Show has given up must not replace the present one.
    if (&entity != m_coming.Get()) return;
    // The inner exchange empties m_coming and the outer one keeps the old entity, which is deleted
    // only after the effects have moved to the new one.
    const Ref<BoneEntity> before = std::exchange(m_ent, std::exchange(m_coming, {}));
    SceneObject* shown = m_ent->GetObject();
    m_model = shown ? shown->GetBelow<Model>(true) : nullptr;
    if (m_shadow) SceneObject::Destroy(m_shadow->Owner());
    if (m_model) m_shadow = MakeMovingShadow(Root());
    m_outfit.PutOn(*m_ent);
    if (m_material != ST_ORIGIN) m_ent->ApplyMaterial(m_material, m_color, m_materialValue);
    BindAll();
    Delete(before);
    // The clip is taken out of m_clip before the call. Play then doesn't take it for one that goes
    // on already, and starts it on the new animator.
    if (!m_clip.empty()) Play(std::exchange(m_clip, {}), m_wrap, m_speed);
    // Comes last, so listeners find the model dressed, bound and playing.
    onLoaded();
}

void Figure::BindAll() {
    for (const std::uint32_t handle : m_setEffects)
        if (auto* effect = dynamic_cast<BindEffectObject*>(GameEffectMgr::GetEffect(handle)))
            effect->Bind(m_model ? m_ent->GetBind(effect->GetBindBoneName()) : nullptr, m_ent.Get());
}

void Figure::BindEffect(BindEffectObject& effect) {
    m_setEffects.push_back(effect.GetUID());
    GameEffectMgr::AddDestroyNotify(effect.GetUID(), {this, &Figure::OnEffectDestory});
    // Without a model the effect just waits in the list until BindAll finds one.
    if (m_model) effect.Bind(m_ent->GetBind(effect.GetBindBoneName()), m_ent.Get());
}

void Figure::SetFootShadow(std::uint32_t resourceId) {
    EntityManager::DeleteEntity(std::exchange(m_footshadowEnt, 0));
    if (resourceId != 0) m_footshadowEnt = GameEffectMgr::Show(resourceId, Root());
}

void Figure::ShowFootShadow(bool isShown) {
    // There may be two shadows, one made for the model and one shown as an effect, and both follow
    // the switch.
    if (m_shadow) m_shadow->Owner()->SetActive(isShown);
    if (Entity* shadow = EntityManager::GetEntity(m_footshadowEnt)) shadow->SetActive(isShown);
}

void Figure::ApplyMaterial(ShaderType kind, Color color, float value) {
    // Remembered even when there is a model, since OnEntity needs it for the next one.
    m_material = kind;
    m_color = color;
    m_materialValue = value;
    if (m_ent) m_ent->ApplyMaterial(kind, color, value);
}

void Figure::FadeAway() {
    // The value times kDisAppearTime stays just below 1; for a time of 2 seconds it would be 1 /
    // 2.01, about 0.4975. The small addend also rules out a division by zero.
    ApplyMaterial(ST_TOONYTRANSPARENT, {0, 1, 0, 1}, 1 / (static_cast<float>(kDisAppearTime) + 0.01f));
}

void Figure::Place(Vec3 position, float heading) {
    m_place->SetPos(position);
    m_place->SetRot(FromEuler({0, heading, 0}));
    TurnOwnShadow(heading);
}

void Figure::PlaceAbove(Vec3 position, float heading) {
    // The numbers are passed in the order x, z, y, unlike in Place: (3, 5, 1) is handed on as 3,
    // 1, 5.
    m_place->SetPos(position.x, position.z, position.y);
    m_place->SetRot(FromEuler({0, heading, 0}));
    TurnOwnShadow(heading);
}

void Figure::TurnOwnShadow(float heading) {
    if (!m_shadow || !m_model) return;
    // Converts the size into the units of the root: a height of 1.8 with a model scale of 3 and a
    // root scale of 2 becomes 2.7.
    const Vec3 size = BodySize(m_model->Bounds()) * m_model->Owner()->WorldScale() / Root().WorldScale();
    TurnShadow(*m_shadow, size, heading);
}

void Figure::Play(std::string_view clip, Animator::Wrap wrap, float speed) {
    Animator* animator = GetAnimator();
    // A loop that is really still playing only gets the new speed. Walking asks for its clip again
    // and again, and a restart each time would freeze it near its first frame.
    const bool goesOn =
        animator && wrap == Animator::Wrap::Loop && m_clip == clip && animator->Playing() == m_shownClip;
    m_speed = speed;
    m_wrap = wrap;
    if (m_clip != clip) m_clip = clip;
    // Without an animator the wish is stored all the same, and OnEntity plays it once the model is
    // there.
    if (!animator) return;
    if (goesOn) {
        animator->speed = speed;
        return;
    }
    m_ent->SyncAction({.strFull = m_clip, .eMode = wrap, .playSpeed = speed});
    // Notes what the animator plays after the request, so that the next call notices when
    // something else has taken over.
    if (GetAnimator()) m_shownClip = GetAnimator()->Playing();
}

void Figure::PlayWalk(float metresPerSecond, bool isArmed, float pace) {
    const Animator* animator = GetAnimator();
    const char* const runs = isArmed && animator && animator->Has("warn") ? "warn" : "move";
    // A given pace wins over the speed measured from the clip.
    const float run = pace > 0   ? pace
                      : animator ? animator->WalkSpeed(runs)
                                 : 0,
                walk = animator ? animator->WalkSpeed("walk") : 0;
    // The border lies halfway between both speeds. With a walk of 1.5 and a run of 4.5 it is 3: at
    // 2 metres per second it walks at a clip speed of 1.33, at 4 it runs at 0.89.
    const bool strolls = walk > 0 && metresPerSecond < (walk + run) / 2;
    const float made = strolls ? walk : run;
    // With no known speed the clip plays at its normal rate, which also avoids dividing by zero.
    Play(strolls ? "walk" : runs, Animator::Wrap::Loop, made > 0 ? metresPerSecond / made : 1);
}

float Figure::Height() const {
    // The top of the bounds counts, not their size, so what reaches below the origin doesn't add
    // to the height. Without a model a man's height stands in, so callers get a usable number
    // while it loads.
    return m_model ? m_model->Bounds().high.y * m_model->Owner()->WorldScale().y : kManHeight;
}
