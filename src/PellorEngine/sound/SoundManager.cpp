/*
 * Starts sounds as entities, limits how many play at once, and sets their volume in each frame.
 * PlaySound checks group, switches and resource, makes room and keeps a reference to the new
 * entity; SingletonAfterUpdate then passes on volumes and removes what has ended. The switches for
 * music and for effects are the shared state: FollowSwitches carries them over to the groups, the
 * preference and the main mixer state.
 */
#include "PellorEngine/sound/SoundManager.h"

#include <limits>

#include "PellorEngine/resources/ResInfosResource.h"
#include "PellorEngine/sound/AudioMixerManager.h"
#include "PellorEngine/sound/SoundEntity.h"
#include "Utilites/DebugCustom.h"
#include "platform/io/Preferences.h"

namespace {

struct GroupRule {
    std::size_t most;  // sounds at the same time
    AudioMixer mixer;
};
// Index of a SoundGroup picks the row, so the order has to follow that enum. A limit must be at
// least 1, since MakeRoom looks for a sound to end as soon as the limit is reached.
constexpr GroupRule kGroups[] = {
    {std::numeric_limits<std::size_t>::max(), AudioMixer::EffectMixer},
    {1, AudioMixer::UIMixer},  // speech
    {3, AudioMixer::EnvMixer},
    {2, AudioMixer::UIMixer},
    {1, AudioMixer::BgMixer},
};
constexpr std::size_t kMostCopies = 4;  // of one effect at the same time

constexpr std::string_view kPreference = "Sound", kOn = "True", kOff = "False";

}  // namespace

SoundManager::SoundManager() : Singleton(true) {}
SoundManager::~SoundManager() = default;

SoundManager* SoundManager::GetInstance() {
    static SoundManager* Inst = new SoundManager;
    return Inst;
}

void SoundManager::InitModule() {
    m_SoundConfigs = {};
    Preferences& preferences = Preferences::Get();
    if (!preferences.Has(kPreference)) preferences.SetText(kPreference, kOn);
    // Any text other than "True" closes both music and effects. Only the flags change here;
    // UpdateSystemData passes them on to groups and mixers.
    SetCloseMusic(preferences.GetText(kPreference) != kOn);
}

void SoundManager::UnInitModule() {
    StopThose([](const SoundEntity&) { return true; });
}

std::uint32_t SoundManager::PlaySound(std::uint32_t nResID, SoundGroup eGroup, float fVolume, bool bLoop,
                                      Delegate<void(Entity&)> notify) {
    // Has to come first, because the group is used as an index from here on.
    if (Index(eGroup) >= m_SoundConfigs.size()) return kNoSound;  // tables name groups, too
    const bool isMusic = eGroup == SoundGroup::eSG_BG;
    // The mute of the group is set anew from its switch for each sound, since FollowSwitches can
    // only lift it.
    SetGroupMute(eGroup, isMusic ? m_bCloseBgMusic : m_bCloseSoundEffect);
    if (GetGroupMute(eGroup)) return kNoSound;

    const ResInfoPtr info = ResInfosResource::GetResInfo(nResID);
    if (info && info->iType != ResType::eRT_Sound) DebugCustom::LogError(info->strName + " is no sound");
    if (!info || info->iType != ResType::eRT_Sound) return kNoSound;
    // The slot is the number of sounds of this group found before the new one, so the first gets
    // 0. It later picks the slot's volume in the mixer.
    const std::size_t slot = MakeRoom(GroupCondition(eGroup),
                                      [eGroup](const SoundEntity& entity) { return entity.eSG == eGroup; });
    // Effects have no limit as a group, so copies of the same resource are counted instead: a
    // fifth one ends the oldest. The slot isn't counted again.
    if (eGroup == SoundGroup::eSG_Effect)
        MakeRoom(kMostCopies, [nResID](const SoundEntity& entity) {
            return entity.GetEntityBaseInfo().m_nResID == nResID;
        });
    EntityBaseInfo record;
    record.m_strName = info->strName;
    record.m_bStatic = false;
    record.m_nResID = nResID;
    record.m_eResType = ResType::eRT_Sound;
    const std::uint32_t handle =
        EntityManager::CreateEntity(eEntityType::eSoundEntity, std::move(notify), record);
    SoundEntity* entity = Find(handle);
    if (!entity) return kNoSound;
    entity->eSG = eGroup;
    entity->m_iAudioMixSlot = slot;
    entity->m_fValue = fVolume;
    entity->m_bLoop = bLoop;
    m_sounds.emplace_back(entity);
    return handle;
}

/// They fall silent at once.
template <typename Condition>
void SoundManager::StopThose(Condition isOne) {
    // References whose entity is gone are dropped along the way. The rest keep their order, oldest
    // first, which MakeRoom relies on.
    std::erase_if(m_sounds, [isOne](const Ref<SoundEntity>& entity) {
        if (entity && !isOne(*entity)) return false;
        if (entity) {
            entity->Stop();
            EntityManager::DeleteEntity(entity->GetEntityHandle());
        }
        return true;
    });
}

/// Ends the oldest of the sounds that meet the condition when there are `most`. Gives the slot of one more.
template <typename Condition>
std::size_t SoundManager::MakeRoom(std::size_t most, Condition isOne) {
    const auto matches = [isOne](const auto& entity) { return entity && isOne(*entity); };
    const auto count = static_cast<std::size_t>(std::count_if(m_sounds.begin(), m_sounds.end(), matches));
    if (count < most) return count;
    // The first match is the oldest, as new sounds are added at the end. In a group for 3, a
    // fourth sound ends the first and gets slot 0, though two others still play.
    StopSound((*std::find_if(m_sounds.begin(), m_sounds.end(), matches))->GetEntityHandle());
    return 0;
}

void SoundManager::StopSound(std::uint32_t nHandle) {
    StopThose([nHandle](const SoundEntity& entity) { return entity.GetEntityHandle() == nHandle; });
}

void SoundManager::StopSound(SoundGroup eGroup) {
    StopThose([eGroup](const SoundEntity& entity) { return entity.eSG == eGroup; });
}

bool SoundManager::IsPlaying(std::uint32_t nHandle) const {
    const SoundEntity* entity = Find(nHandle);
    return entity && entity->IsPlaying();
}

SoundEntity* SoundManager::Find(std::uint32_t nHandle) {
    return EntityManager::Get<SoundEntity>(nHandle);
}

void SoundManager::SetVolumn(std::uint32_t nHandle, float fVolume) {
    // Heard from the next SingletonAfterUpdate on; a handle whose sound has ended is ignored.
    if (SoundEntity* entity = Find(nHandle)) entity->m_fValue = fVolume;
}

float SoundManager::GetSoundLength(std::uint32_t nHandle) const {
    const SoundEntity* entity = Find(nHandle);
    return entity ? entity->GetSoundLength() : 0;
}

std::size_t SoundManager::GroupCondition(SoundGroup eGroup) {
    return kGroups[Index(eGroup)].most;
}

void SoundManager::UpdateSystemData() {
    // After a start with the sound off, this mutes the groups and moves the mixers, which
    // SetCloseMusic alone doesn't do.
    if (m_bCloseMusic) SetSoundSwitch(true);
}

void SoundManager::SetSoundSwitch(bool bClose) {
    m_bCloseBgMusic = m_bCloseSoundEffect = bClose;
    for (SoundGroupConfig& config : m_SoundConfigs) config.bMute = bClose;
    FollowSwitches();
    // The only place that stores "False"; FollowSwitches stores "True" as soon as one of the two
    // switches is open.
    Preferences::Get().SetText(kPreference, bClose ? kOff : kOn);
}

void SoundManager::SetCloseMusic(bool bClose) {
    m_bCloseMusic = bClose;
    // Opening clears just the common flag and leaves the two separate switches as they are.
    if (bClose) m_bCloseBgMusic = m_bCloseSoundEffect = true;
}

void SoundManager::SetCloseBgMusic(bool bClose) {
    m_bCloseBgMusic = bClose;
    FollowSwitches();
}

void SoundManager::SetCloseSoundEffect(bool bClose) {
    m_bCloseSoundEffect = bClose;
    FollowSwitches();
}

void SoundManager::FollowSwitches() {
    m_bCloseMusic = m_bCloseBgMusic && m_bCloseSoundEffect;
    // The &= can lift a mute but never set one: an open switch gives false, a closed one keeps the
    // old value. Sounds that play when a switch closes are silenced through the mixer state below.
    for (std::size_t group = 0; group < m_SoundConfigs.size(); ++group)  // what plays is heard again at once
        m_SoundConfigs[group].bMute &=
            group == Index(SoundGroup::eSG_BG) ? m_bCloseBgMusic : m_bCloseSoundEffect;
    if (!m_bCloseMusic) Preferences::Get().SetText(kPreference, kOn);
    AudioMixerManager* mixers = AudioMixerManager::Instance();
    if (!mixers) return;
    // Both closed is tested first, so the later cases mean exactly one: music closed and effects
    // open gives eState_OnlySound.
    mixers->TransMainSnap(m_bCloseMusic         ? eMainState::eState_Mute
                          : m_bCloseBgMusic     ? eMainState::eState_OnlySound
                          : m_bCloseSoundEffect ? eMainState::eState_OnlyMusic
                                                : eMainState::eState_Normal);
}

float SoundManager::VolumeOf(const SoundEntity& entity) const {
    const SoundGroupConfig& config = m_SoundConfigs[Index(entity.eSG)];
    if (entity.m_bMute || config.bMute) return 0;
    const AudioMixerManager* mixers = AudioMixerManager::Instance();
    const AudioMixer mixer = kGroups[Index(entity.eSG)].mixer;
    // Without mixers their factor is 1, so sounds can be heard before an AudioMixerManager has
    // started.
    return entity.m_fValue * config.fVolumn * (mixers ? mixers->VolumeOf(mixer, entity.m_iAudioMixSlot) : 1);
}

void SoundManager::SingletonAfterUpdate(const FrameTime& time) {
    for (const Ref<SoundEntity>& entity : m_sounds)
        if (entity) entity->Play(VolumeOf(*entity));
    // Sounds that still load count as playing and stay; one that has settled without a Sound is
    // removed here like one that has ended.
    StopThose([](const SoundEntity& entity) { return !entity.IsPlaying(); });
    AdvanceSilence(time.realDelta);
}
