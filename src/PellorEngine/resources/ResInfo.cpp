/*
 * Translates resource descriptors to and from index records, and resource kinds to and from name
 * beginnings and index words. One table serves all four conversions, searched from the top.
 * Transfer runs the same steps for writing and reading, so both agree on the layout, and after a
 * good read it works out the fields that aren't stored.
 */
#include "PellorEngine/resources/ResInfo.h"

#include "ImitatorLib/CachInfo.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "PellorEngine/resources/ResTypeString.h"
#include "Utilites/AESHelper.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "Utilites/StringHelper.h"
#include "platform/TypeName.h"

namespace {
/// How the names of a kind's bundles begin, and the word that the index file has for it.
struct KindName {
    ResType type;
    std::string_view prefix;
    std::string_view word;
};
// The first matching row counts. Models have two: g_ModelPrefix comes first and is what
// Type2StringPrefix gives, while names with "mo_" are still recognised as models.
constexpr KindName kKindNames[] = {
    {ResType::eRT_Model, ResTypeString::g_ModelPrefix, "模型"},
    {ResType::eRT_Model, "mo_", "模型"},  // of packs that others have made
    {ResType::eRT_Tex, ResTypeString::g_TexturePrefix, "纹理"},
    {ResType::eRT_Bone, ResTypeString::g_BonePrefix, "骨骼"},
    {ResType::eRT_Effect, ResTypeString::g_FxPrefix, "特效"},
    {ResType::eRT_Terrain, ResTypeString::g_TerrainlPrefix, "地形"},
    {ResType::eRT_SceneCfg, ResTypeString::g_SceneCfgPrefix, "地图配置"},
    {ResType::eRT_Material, ResTypeString::g_MaterialPrefix, "材质"},
    {ResType::eRT_LightMap, ResTypeString::g_LightMapPrefix, "光照图"},
    {ResType::eRT_SkinnedCompenont, ResTypeString::g_SkinMeshPrefix, "蒙皮组件"},
    {ResType::eRT_AttachCompenont, ResTypeString::g_AttachModelPrefix, "挂点组件"},
    {ResType::eRT_Sound, ResTypeString::g_SoundPrefix, "声音"},
    {ResType::eRT_UI, ResTypeString::g_UIPrefix, "UI"},
    {ResType::eRT_AnimationClip, ResTypeString::g_AnimPrefix, "动画"},
    {ResType::eRT_SceneAnim, ResTypeString::g_ScenceAnimPrefix, "场景动画"},
    {ResType::eRT_AnimatorControlHelper, ResTypeString::g_AnimControlCfgPrefix, "动作配置"},
    {ResType::eRT_StateMachineRes, ResTypeString::g_Statemachines, "状态机"},
    {ResType::eRT_MeshCookData, ResTypeString::g_MeshCookPrefix, "模型配置"},
    {ResType::eRT_NavMeshData, ResTypeString::g_NavMeshPrefix, "导航配置"},
};

const KindName* FindKind(ResType type) {
    for (const KindName& kind : kKindNames)
        if (kind.type == type) return &kind;
    DebugCustom::LogError(std::string(EnumName(type)) + " is not the right res type");
    return nullptr;
}

// Serves both directions: writing encrypts before the stream call, reading decrypts after it. A
// text that can't be decrypted fails the stream and is left empty.
void TransferSecret(StreamWrapper& stream, std::string& text) {
    std::string cipher = stream.IsReading() ? std::string() : AESHelper::AESEncrypt(text);
    stream(cipher);
    if (!stream.IsReading()) return;
    std::optional<std::string> plain = AESHelper::AESDecrypt(cipher);
    if (!plain) stream.Fail();
    text = std::move(plain).value_or(std::string());
}
}  // namespace

const std::string& ResInfo::GetPath() const {
    return GlobleConfig_IP::m_bUseFakeURL && !strFakeUrl.empty() ? strFakeUrl : strUrl;
}

void ResInfo::BuildCacheInfo(SceneObject* persistentFolder) {
    using ImitatorLib::CachInfo;
    // A second call keeps the first cache and ignores the folder it was given.
    if (m_CacheInfo) return DebugCustom::Log("already created cache info ");
    m_CacheInfo = std::make_shared<CachInfo>(
        strName, persistentFolder,
        ImitatorLib::PrefabPoolSetting{._logMessages = CachInfo::g_bResInstantiateLog});
}

std::string ResInfo::NameOf(std::string_view path) {
    const std::string file = StringHelper::ConvFileName(path);
    // Without a "/" rfind gives npos, and npos + 1 wraps to 0, so a bare name stays whole.
    // "scene/mdl_tree.plome" gives "mdl_tree".
    const std::string name = file.substr(file.rfind('/') + 1);
    return name.substr(0, name.rfind('.'));
}

std::string_view ResInfo::GetPrefixString(std::string_view name) {
    // The same wrap to 0 gives the empty result for a name without "_". The view points into the
    // caller's text, which has to outlive it.
    return name.substr(0, name.find('_') + 1);
}

std::string_view ResInfo::Type2StringPrefix(ResType type) {
    const KindName* kind = FindKind(type);
    return kind ? kind->prefix : "未知";
}

ResType ResInfo::PrefixString2Type(std::string_view name) {
    for (const KindName& kind : kKindNames)
        if (name.starts_with(kind.prefix)) return kind.type;
    return ResType::eRT_UnKnown;
}

// A kind without a row is written as "未知". No row has that word, so String2Type turns it back into
// eRT_UnKnown.
std::string ResInfo::Type2String(ResType type) {
    const KindName* kind = FindKind(type);
    return kind ? std::string(kind->word) : "未知";
}

ResType ResInfo::String2Type(std::string_view word) {
    for (const KindName& kind : kKindNames)
        if (kind.word == word) return kind.type;
    DebugCustom::LogError(std::string(word) + " is not the right res type");
    return ResType::eRT_UnKnown;
}

// The order of these calls is the record's layout; moving one makes existing index files
// unreadable.
void ResInfo::Transfer(StreamWrapper& stream) {
    std::string word = stream.IsReading() ? std::string() : Type2String(iType);
    TransferSecret(stream, word);
    TransferSecret(stream, strUrl);
    TransferSecret(stream, strName);
    stream(iVersion, iSize, nResID, nCacheflags, nResExr);
    TransferSecret(stream, strFakeUrl);
    // Writing ends here. So does a failed read, before a broken word could be looked up as a kind.
    if (!stream.IsReading() || !stream.Ok()) return;
    // An unknown word is logged and gives eRT_UnKnown, but doesn't fail the stream, so the records
    // after it are still read.
    iType = String2Type(word);
    // GetResInfo converts the name it looks for in the same way; without this step, names with
    // capitals would not be found.
    for (std::string* text : {&strUrl, &strName, &strFakeUrl}) *text = StringHelper::ConvFileName(*text);
    m_bAsyncLoadAsset = iType == ResType::eRT_Model || iType == ResType::eRT_Bone ||
                        iType == ResType::eRT_SkinnedCompenont || iType == ResType::eRT_AttachCompenont;
}
