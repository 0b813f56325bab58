#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

class SceneObject;
class StreamWrapper;
namespace ImitatorLib {
class CachInfo;
class CookData;
}  // namespace ImitatorLib

enum class ResType : std::int32_t {
    eRT_UnKnown = -1,
    eRT_VersionInfo,
    eRT_CsvList,
    eRT_ResInfos,
    eRT_Model,
    eRT_Tex,
    eRT_Bone,
    eRT_Effect,
    eRT_Terrain,
    eRT_SceneCfg,
    eRT_Material,
    eRT_LightMap,
    eRT_SkinnedCompenont,
    eRT_AttachCompenont,
    eRT_Sound,
    eRT_UI,
    eRT_AnimationClip,
    eRT_SceneAnim,
    eRT_MainVersionInfo,
    eRT_PatchVersionFileList,
    eRT_AnimatorControlHelper,
    eRT_StateMachineRes,
    eRT_MeshCookData,
    eRT_IniRes,
    eRT_XMLRes,
    eRT_QuestRes,
    eRT_ConfigRes,
    eRT_uLuaRes,
    eRT_launch_ini,
    eRT_launch_serverlist,
    eRT_launch_verlog,
    eRT_launch_version,
    eRT_launch_localversion,
    eRT_Dependence,
    eRT_launch_verlist,
    eRT_SingleFileCfg,
    eRT_NavMeshData,
    eRT_Max,
};

/// What waits to be loaded is loaded in this order, the highest first.
enum class ResLoadPriority : std::int32_t {
    eRLP_Lowest,
    eRLP_Low,
    eRLP_Normal,
    eRLP_High,
    eRLP_Highest,
    eRLP_TimeCritical,
    eRLP_Max,
};

/// Describes a resource: what it is and where its bundle is found. The resource index has one for each, and
/// everyone shares it; changes count from the next loading on.
struct ResInfo {
    ResType iType = ResType::eRT_UnKnown;
    std::string strUrl;         // below the package or the file server's folder, in lower case with '/'
    std::string strFakeUrl;     // used in its place while GlobleConfig_IP::m_bUseFakeURL is on, unless empty
    std::string strName;        // of the bundle and of its main asset, in lower case
    std::int32_t iVersion = 0;  // of the file server's file, as CaclVersion makes it
    std::int32_t iSize = 0;     // of that file in bytes; 0 when it isn't known
    std::uint32_t nResID = 0;   // by which tables name it
    std::uint32_t nCacheflags = 0;  // other than 0: it is downloaded, and kept from start to start
    std::uint32_t nResExr = 0;
    ResLoadPriority resLoadPriority = ResLoadPriority::eRLP_Normal;
    bool bNeedAppendURL = true;    // false: strUrl is a whole address
    bool m_bLoadFromLcoal = true;  // the package has it
    /// The file is fetched and kept for later but not opened: the resource ends as failed, with
    /// m_bDownloadSucceed set.
    bool bOnlyDownload = false;
    /// The model in the main asset is read beside the main thread. The index asks for that where it takes
    /// long.
    bool m_bAsyncLoadAsset = false;
    /// Its objects are used again and again, while GlobleConfig::m_bOptimzieLoad is on; none for most.
    std::shared_ptr<ImitatorLib::CachInfo> m_CacheInfo;
    /// Draws all who have the model together; none unless GlobleConfig::m_bOptimeshSkinMesh is on.
    std::shared_ptr<ImitatorLib::CookData> m_cookData;

    /// From now on they are: those that wait lie in the folder, or go with the resource if there is none.
    void BuildCacheInfo(SceneObject* persistentFolder);

    bool IsInPackage() const { return m_bLoadFromLcoal && nCacheflags == 0; }
    /// From now on the file server's file counts, not the package's.
    void LoadFromServer() {
        m_bLoadFromLcoal = false;
        nCacheflags = 2;
    }
    /// Whether the file stays on the disk once it is downloaded.
    bool IsKept() const { return nCacheflags != 0 || iType == ResType::eRT_Dependence; }
    /// The path that counts, strFakeUrl or strUrl.
    const std::string& GetPath() const;

    /// The number of a patch among all versions.
    static std::int32_t CaclVersion(std::int32_t main, std::int32_t patch) { return main * 1000 + patch; }
    /// The name of the resource whose bundle has this path.
    static std::string NameOf(std::string_view path);
    /// The kind of a bundle by the beginning of its name ("mdl_", "tex_"); eRT_UnKnown for another name.
    static ResType PrefixString2Type(std::string_view name);
    /// That beginning, up to the first "_"; empty without one.
    static std::string_view GetPrefixString(std::string_view name);
    /// How the names of a kind begin; "未知", and logged, for a kind without names of its own.
    static std::string_view Type2StringPrefix(ResType type);

    /// The word of the index file for a kind, and back.
    static std::string Type2String(ResType type);
    static ResType String2Type(std::string_view word);

    /// A record of the index file.
    void Transfer(StreamWrapper& stream);
};

using ResInfoPtr = std::shared_ptr<ResInfo>;
