#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "PellorEngine/SplitSymbol.h"
#include "platform/Object.h"

class Light;

enum class eVLOperationMode : std::uint16_t { eVLOperation_Normal, eVLOperation_Touch, eVLOperation_Max };

/// Whom the automatic battle attacks.
enum class EAUTOBATTLELOCKTAEGET : std::uint16_t { Nearest, MostEnmity, Priority, ForwardRectangle };

/// What makes a creature angry.
enum class eAngerFlag : std::int32_t {
    eAnger_Attack,
    eAnger_BeAttack,
    eAnger_FightTime,
    eAnger_AttackAndFightTime,
    eAnger_Max,
};

/// What a creature's animator plays; the number that its parameter "iState" takes.
enum class eAnimStateType : std::int32_t {
    eAnimStateType_Born,
    eAnimStateType_Stand,
    eAnimStateType_StandBy,
    eAnimStateType_SpecialStand,
    eAnimStateType_Move,
    eAnimStateType_Warn,
    eAnimStateType_Dodge,
    eAnimStateType_Die,
    eAnimStateType_SwordStart,
    eAnimStateType_SwordEnd,
    eAnimStateType_Battling,
    eAnimStateType_Striked,
    eAnimStateType_Up,
    eAnimStateType_Sit,
    eAnimStateType_Down,
    eAnimStateType_Roll,
    eAnimStateType_Assault,
    eAnimStateType_Attack1,
    eAnimStateType_Attack2,
    eAnimStateType_Attack3,
    eAnimStateType_Skill1,
    eAnimStateType_Skill2,
    eAnimStateType_Skill3,
    eAnimStateType_Skill4,
    eAnimStateType_Skill5,
    eAnimStateType_Skill6,
    eAnimStateType_Skill7,
    eAnimStateType_Skill8,
    eAnimStateType_Skill9,
    eAnimStateType_Skill10,
    eAnimStateType_Skill,
    eAnimStateType_Stun,
    eAnimStateType_Attack,
    eAnimStateType_HitAway,
    eAnimStateType_HitFly,
    eAnimStateType_SuperSkill,
    eAnimStateType_Max,  // stands for none
};

struct stAnimStateInfo {
    eAnimStateType type = eAnimStateType::eAnimStateType_Born;
    std::string m_strFullStateName;   // its path in the animator, "Base Layer.stand"
    std::int32_t m_iStateHashID = 0;  // the animator's number of that path
};

/// Switches and values for the whole client. Times are in seconds. What may change while the client runs is
/// a variable; start-up sets some from the root component's settings.
class GlobleConfig : public SplitSymbol {
public:
    // How the client runs
    static inline bool LocalVersion = false;  // no game server: nothing is sent, fights are computed here
    static inline bool IsLoadUI = true;
    static inline bool m_bLauncher = false;    // while the launcher runs
    static inline bool m_bInitCsvOk = false;   // the first configuration packs are loaded
    static inline bool m_bInitResOk = false;   // all of them are; input waits for both
    static inline bool m_bUpdating = false;    // entities that come or go meanwhile wait for the next frame
    static inline bool m_bDebugMoney = false;  // no identity check before a character is made
    static inline Ref<Light> s_MainLight;
    static inline std::string DefaultCommond;  // the developer's command
    static inline bool m_bProcessMsg = true;   // a blow is felt by what the server says of it
    static inline bool m_bEnableEditorModel = true;
    static inline bool OpenTimeManger = false;
    static inline bool OpenTimeManger_Hero = false;
    static inline bool CheckBugFlag = false;
    static inline std::uint64_t LastFrameBeginTime = 0;

    // Where resources come from: the project's folders, the application package, or else the file server
    static inline bool m_bLoadRawResource = false;
    static inline bool m_bLoadResourceFromLocalPackage = false;
    static bool IsLoadResourceFromHttp() { return !m_bLoadRawResource && !m_bLoadResourceFromLocalPackage; }
    static inline std::string m_strPlatformLoadPath;  // stands before the paths of local resources
    static inline bool m_bDownLoadFailed = false;
    /// Notes that a download failed. With `bCheck` it counts only once the launcher is through.
    static void DownLoadFailed(bool bCheck) {
        if (!m_bLauncher || !bCheck) m_bDownLoadFailed = true;
    }

    // What is done at all
    static inline bool m_bLoadServerData = false;      // data-block files keep copies of the server's records
    static inline bool s_bTransparentEnabled = false;  // what hides the player turns transparent
    static inline bool s_bXRayEnabled = true;
    static inline bool m_bOptimzieLoad = true;         // objects come from pools
    static inline bool m_bAsyncResource = true;        // and are made a few at a time
    static inline bool m_bCanCreateEffect = true;
    static inline bool m_bOptimeshSkinMesh = false;
    static inline bool m_bCloseHUD = false;  // no numbers float up in fights
    static inline bool ShowHPProgress = true;
    static inline bool OnlyUseAIThinking = false;

    // Additional log lines
    static inline bool m_bLogAction = false;
    static inline bool m_bLogKeyAction = false;
    static inline bool m_bLogState = false;
    static inline bool m_bLogAllState = false;
    static inline bool m_bLogOtherInfo = false;
    static inline bool m_bLogMoveInfo = false;
    static inline bool m_bLogResource = false;
    static inline bool m_bLogResDepend = false;
    static inline bool m_bLogAttackInfo = false;
    static inline std::int32_t g_iFilterMsg = -1;
    static constexpr int FunsProcessDoneTime = 30;  // ms from which slow steps of the sight are logged

    // Operation and automatic battle
    static eVLOperationMode VLOperationMode() { return s_operationMode; }
    /// Also sets whom the automatic battle attacks, for the two modes that there are.
    static void SetVLOperationMode(eVLOperationMode mode);
    static inline EAUTOBATTLELOCKTAEGET AutoBattleLockTarget = EAUTOBATTLELOCKTAEGET::Nearest;
    static constexpr float AutoBattleDistance = 20;
    static constexpr float AutoRotAttackView = 4;
    static constexpr float HitTargetHighLightShowTime = 0.1f;
    static constexpr float ClickTimeRate = 0.25f;
    static constexpr float NormalAttackInterval = 0.5f;
    static constexpr float s_RayMaxDis = 1000;  // of the ray that finds what was touched
    static constexpr std::uint16_t s_nInvalidSkillID = 0;

    // Players' own choices, from the login configuration
    static inline bool SellEquipQuality1 = false;
    static inline bool SellEquipQuality2 = false;
    static inline bool SellEquipQuality3 = false;
    static inline bool SellEquipQuality4 = false;
    static inline bool CloseChat = false;

    // Divisors of whole numbers in tables and messages
    static constexpr float RatePer_100 = 100;
    static constexpr float RatePer_1000 = 1000;
    static constexpr float RatePer_10000 = 10000;
    static constexpr float Rate_INTchangetoFLOAT = 1000;  // positions

    // Movement and connection
    static constexpr float m_fDefaultFPS = 30;
    static constexpr float m_fNeedVerifyDistance = 16.18f;
    static constexpr float m_fDefaultSendPingMeassageTime = 5;
    static constexpr float ServerMapTileSize = 1;
    static constexpr float DefaultSendMoveMeassageTime = 0.5f;
    static constexpr float NormalMoveRate = 5.5f;
    static constexpr float VerifyHeight = 0.3f;
    static constexpr int m_iInActiveHeight = -10000;  // where entities are kept that are switched off

    // Creatures
    static constexpr float Delay_Check_Status_Time = 0.25f;
    static constexpr float Delay_check_auras_time = 1;
    static constexpr float MonsterThinkIntervalMin = 1;
    static constexpr float MonsterThinkIntervalMax = 3;
    static constexpr float UpdateEnmityRate = 1;
    static constexpr float EffectScalRate = 10;
    static constexpr int AITimerMaxCount = 20;
    static constexpr int AICount = 10;
    static constexpr int m_nMonsterOnlyIDStart = 0;
    static constexpr int m_nMonsterTableSkillNum = 3;  // skills that a row of the monster table names
    static constexpr int m_nHeroSkillNum = 4;
    static inline eAngerFlag AngerFlag = eAngerFlag::eAnger_AttackAndFightTime;
    static inline int TaskDfficulty = 0;
    static inline int FBMonserAddPro = 0;
    static inline int FBLayerAndDfficulty = 0;          // set from the character variable
    static constexpr int FBLayerAndDfficultyVar = 304;  // of this number
    static inline std::uint64_t HeroPhotoOnlyId = 123456789;
    static inline int HeroPhotoItemId = 7200;
    static constexpr int m_iPrefHUDNameNum = 15;  // name plates made in advance

    // The pause between two pieces of a map's music lies between these
    static inline float s_fIntervalRandomMin = 5;
    static inline float s_fIntervalRandomMax = 10;

    // Events of the monsters' thinking
    static constexpr std::string_view Event_Thinking = "Event_Thinking";
    static constexpr std::string_view Event_OnTimer = "Event_OnTimer";
    static constexpr std::string_view Event_Beattacked = "Event_Beattacked";
    static constexpr std::string_view BoundSymbol = "_";

    // Colours in texts
    static constexpr std::string_view Color_Prefix = "[";
    static constexpr std::string_view Color_Suffix = "]";
    static constexpr std::string_view Color_Default = "[ffffff]";

    // Packages that every start loads
    static constexpr std::string_view s_strMaterialsResName = "shd_package";
    static constexpr std::string_view s_strAnimationsResName = "anim_package";
    static constexpr std::string_view s_strSceneAnimationResName = "san_package";

    // Animator parameters that shake the camera and slow the game down
    static constexpr std::string_view g_strCameraShakeParamName = "fShakeCamera";
    static constexpr std::string_view g_strTimeScaleParamName = "fTimeScale";

    // Animations by name
    static constexpr std::string_view s_strBorn = "born";
    static constexpr std::string_view s_strEnterSceneJoy = s_strBorn;
    static constexpr std::string_view s_strStand = "stand";
    static constexpr std::string_view s_strPick = s_strStand;
    static constexpr std::string_view s_strIdle = "standby";
    static constexpr std::string_view s_strSpecialStand = "SpecialStand";
    static constexpr std::string_view s_strRun = "move";
    static constexpr std::string_view s_strHoldRun = "warn";
    static constexpr std::string_view s_strDodge = "dodge";
    static constexpr std::string_view s_strDie = "die";
    static constexpr std::string_view s_strWeaponStart = "start";
    static constexpr std::string_view s_strWeaponSwarn = "end";
    static constexpr std::string_view s_strHoldStand = "attackby";
    static constexpr std::string_view s_strStrike = "attacked";
    static constexpr std::string_view s_strRelive = "up";
    static constexpr std::string_view s_strSit = "sit";
    static constexpr std::string_view s_strDown = "down";
    static constexpr std::string_view s_strDance = "dance";
    static constexpr std::string_view g_strRoll = "roll";
    static constexpr std::string_view g_strAssault = "assault";
    static constexpr std::string_view g_strAttack = "attack";
    static constexpr std::string_view g_strAttack01 = "attack01";
    static constexpr std::string_view g_strAttack02 = "attack02";
    static constexpr std::string_view g_strAttack03 = "attack03";
    static constexpr std::string_view g_strSkill = "skill";
    static constexpr std::string_view g_strSkill01 = "skill01";
    static constexpr std::string_view g_strSkill02 = "skill02";
    static constexpr std::string_view g_strSkill03 = "skill03";
    static constexpr std::string_view g_strSkill04 = "skill04";
    static constexpr std::string_view g_strSkill05 = "skill05";
    static constexpr std::string_view g_strSkill06 = "skill06";
    static constexpr std::string_view g_strSkill07 = "skill07";
    static constexpr std::string_view g_strSkill08 = "skill08";
    static constexpr std::string_view g_strSkill09 = "skill09";
    static constexpr std::string_view g_strSkill10 = "skill10";
    static constexpr std::string_view g_strSuperSkill = "superskill";
    static constexpr std::string_view g_strStun = "stun";
    static constexpr std::string_view g_strHitAway = "hitaway";
    static constexpr std::string_view g_strHitFly = "hitfly";

    // Where animators have them
    static constexpr std::string_view g_strBaseLayerName = "Base Layer";
    static constexpr std::string_view g_strComboAttack1LayerName = "ComboAttack1";
    static constexpr std::string_view g_strStateAttack02 = "ComboAttack1.attack02";
    static constexpr std::string_view g_strStateAttack03 = "ComboAttack1.attack03";

    /// The state of an animation's name; a name without one is logged and gives eAnimStateType_Max.
    static eAnimStateType GetActionParam(std::string_view strAction);
    /// Where the animator has a state; eAnimStateType_Max is logged and gives an empty record.
    static const stAnimStateInfo& GetStateInfo(eAnimStateType type);

private:
    static inline eVLOperationMode s_operationMode = eVLOperationMode::eVLOperation_Normal;
};
