#pragma once
#include <cstdint>

// The vocabulary that the whole game shares. Records, tables and messages hold these values as numbers. A
// member that ends in Max counts those before it unless it has a value of its own. The names of a table's own
// columns stand with the table.

/// The class of a world object: what the client makes for a server object.
enum class tEntity_Class : std::int32_t {
    tEntity_Class_None,
    tEntity_Class_Player,
    tEntity_Class_Monster,
    tEntity_Class_Pet,
    tEntity_Class_SceneItem,
    tEntity_Class_Soul,
    tEntity_Class_Mast,
    tEntity_Class_Item,
    tEntity_Class_Boss,
    tEntity_Class_Npc,
    tEntity_Class_Unique,
    tEntity_Class_Trap,
    tEntity_Class_Collect,
    tEntity_Class_Box,
    tEntity_Class_BreakItem,
    tEntity_Class_BlockItem,
    tEntity_Class_CompetionPerson,
    tEntity_Class_SlavePerson,
    tEntity_Class_Truck,
    tEntity_Class_FamilyGuard,
    tEntity_Class_FuBenUnique,
    tEntity_Class_ItemEx,
    tEntity_Class_PlayerRobot,
    tEntity_Class_HeroPhoto,
    tEntity_Class_ArenaRole,
    tEntity_Class_ArenaPet,
    tEntity_Class_Max,
};

/// The kind of a world object as the server's sight messages give it.
enum class eCharType : std::int32_t {
    eDUMP_CHAR,
    ePLAYER_CHAR,
    eNPC_CHAR,
    eITEM_CHAR,
    eMONSTER_CHAR,
    eEFFECT_CHAR,
    eBUILDING_CHAR,
    eMONSTER_NORMAL_CHAR,
    eMONSTER_ENMITY_CHAR,
    ePET_CHAR,
    eEMS_CHAR,
    eITEMEX_CHAR,
    ePLAYERROBOT_CHAR,
    eARENA_Role,
};

/// The movement directions held. Flags: up and left together are 3.
enum eMoveStateType : std::int32_t {
    eMST_None = 0,
    eMST_Up = 1,
    eMST_Left = 2,
    eMST_Right = 4,
    eMST_Down = 8,
};

/// Whom a character may fight.
enum class PKMode : std::int32_t {
    PKMODE_UnKonw,
    PKMODE_NEW,
    PKMODE_PEACE,
    PKMODE_FREE,
    PKMODE_TEAM,
    PKMODE_FAMILY,
    PKMODE_CAMP,
    PKMODE_PERSONAL,
};

/// The off-screen stages on which models stand that windows show.
enum class PhotoStageIndex : std::int32_t {
    eRTBG_Role,
    eRTBG_Pet,
    eRTBG_Ride,
    eRTBG_RoleTop,
    eRTBG_PetTop,
    eRTBG_RideTop,
    eRTBG_Wing,
    eRTBG_Arena_Role1,
    eRTBG_Arena_Role2,
    eRTBG_Arena_Role3,
    eRTBG_Arena_Role4,
    eRTBG_Arena_ReadyRole1,
    eRTBG_Arena_ReadyRole2,
    eRTBG_RoleProperty,
    eRTGB_KnifeBoss,
    eRTGB_Pet_Battle1,
    eRTGB_Pet_Battle2,
    eRTGB_Pet_Assist1,
    eRTGB_Pet_Assist2,
    eRTGB_Pet_Assist3,
};

/// The sect of a hero or of a piece of equipment; 0 is the commoner without a sect.
enum class enumQvProfession : std::int32_t {
    QvPro_FanRen,
    QvPro_ShaoLin,
    QvPro_WuDang,
    QvPro_ErMei,
    QvPro_GuMu,
    QvPro_XueDao,
    QvPro_QuanZhen,
    QvPro_HuaShan,
    QvPro_HengShan,
    QvPro_GaiBang,
    QvPro_Max,
};

/// The base attributes of a hero: strength, agility, constitution, inner force.
enum class enumTovu_BaseAttr : std::int32_t {
    enumBase_BiLi,
    enumBase_ShenFa,
    enumBase_GenGu,
    enumBase_NeiLi,
    enumBase_Max,
};

/// The proficiencies of a hero: blade, sword, spear and staff, fist, pure yin, pure yang, lightness.
enum class enumTovu_XiuWei : std::int32_t {
    eProficient_DaoFa,
    eProficient_JianShu,
    eProficient_QiangGun,
    eProficient_QuanJiao,
    eProficient_ChunYin,
    eProficient_ChunYang,
    eProficient_QingGong,
    eProficient_Max,
};

/// The groups of proficiencies: external, internal, lightness.
enum class enumTovu_XiuWei_Group : std::int32_t {
    eProficientGrp_WaiGong = 10,
    eProficientGrp_NeiGong,
    eProficientGrp_QingGong,
};

/// The class of a martial-arts skill or manual: external, internal, lightness.
enum class enumTovu_SkillClass : std::int32_t {
    eWqSkillClass_None,
    eWqSKillClass_WaiGong,
    eWqSkillClass_NeiGong,
    eWqSkillClass_QingGong,
    eWqSkillClass_max,
    eWqSkillClass_TypeCount = 3,
};

/// The grade of a skill. No grade is 0.
enum class enumTovu_Skill_Pinjie : std::int32_t {
    ePinJie_Basis = 1,
    ePinJie_Advanced,
    ePinJie_Superior,
    ePinJie_TownSchool,
    ePinJie_Die,
    ePinJie_Max,
};

/// The rank of a recipe book.
enum class enumTovu_BookRank : std::int32_t {
    eWqBlueprint_None,
    eWqBlueprint_Rank1,
    eWqBlueprint_Rank2,
    eWqBlueprint_Rank3,
    eWqBlueprint_Rank4,
    eWqBlueprint_Max,
};

/// The refining rank of equipment.
enum class enumTovu_JingLianRank : std::int32_t {
    eWqJingLiang_None,
    eWqJingLiang_Rank1,
    eWqJingLiang_Rank2,
    eWqJingLiang_Rank3,
    eWqJingLiang_Rank4,
    eWqJingLiang_Max,
};

/// How well a hero is, from well to badly hurt.
enum class enumTovu_HealthStatus : std::int32_t {
    eHealthStatus_Status1,
    eHealthStatus_Status2,
    eHealthStatus_Status3,
    eHealthStatus_Status4,
    eHealthStatus_Status5,
    eHealthStatus_Max,
};

/// The fight attributes of a hero; those from 16 on are resistances to weapons and damages with them.
enum class enumTovu_FightingLV2 : std::int32_t {
    eFightingLV2_None,
    eFightingLV2_sAttack,
    eFightingLV2_sDef,
    eFightingLV2_sHPMax,
    eFightingLV2_sDamCut,
    eFightingLV2_sHit,
    eFightingLV2_sDodge,
    eFightingLV2_sSpeed,
    eFightingLV2_sWard,
    eFightingLV2_sRestoreHPPer,
    eFightingLV2_sIgnoreDefPer,
    eFightingLV2_sDamDeepenPer,
    eFightingLV2_sDamCutPer,
    eFightingLV2_sWardCutPer,
    eFightingLV2_sToxicCutPer,
    eFightingLV2_sToxicDeepenPer,
    eFightingLV2_Ts_DaoMian,
    eFightingLV2_Ts_JianMian,
    eFightingLV2_Ts_GunMian,
    eFightingLV2_Ts_QuanMian,
    eFightingLV2_Ts_DaoShang,
    eFightingLV2_Ts_JianShang,
    eFightingLV2_Ts_GunShang,
    eFightingLV2_Ts_QuanShang,
    eFightingLV2_Max,
};

/// The equipment slots of a hero: weapon, armour, gloves, shoes, hidden weapon, treasure.
enum class enumTovu_Equip : std::int32_t {
    eWeaponPart,
    eArmorPart,
    eGlovePart,
    eShoePart,
    eHiddenPart,
    eTreasuredPart,
    eEquipMax,
};

/// The layers of a layered attribute value.
enum class enumTovu_DataFlag : std::int32_t {
    DataFlag_Base,
    DataFlag_item,
    DataFlag_status,
    DataFlag_skill,
    DataFlag_other,
    DataFlag_auras,
    DataFlag_Max,
};

/// The life skills: mining, gathering, alchemy, smithing.
enum class enumTovu_LiveSkillType : std::int32_t {
    eWqLiveType_None,
    eWqLiveType_WaKuang,
    eWqLiveType_CaiJi,
    eWqLiveType_LianDan,
    eWqLiveType_ZhuZao,
    eWqLiveType_Max,
};

/// The camps of the sects.
enum class enumTovu_Camp : std::int32_t {
    eCamp_None,
    eCamp_Menpai1,
    eCamp_Menpai2,
    eCamp_Menpai3,
    eCamp_Menpai4,
    eCamp_Menpai5,
    eCamp_Menpai6,
    eCamp_Menpai7,
    eCamp_Menpai8,
    eCamp_Menpai9,
    eCamp_Menpai10,
    eCamp_Menpai11,
    eCamp_Menpai12,
    eCamp_Menpai13,
    eCamp_Menpai14,
    eCamp_Menpai15,
    eCamp_Menpai16,
    eCamp_Max,
};

/// What an owned hero does: nothing, fight in the squad, practise.
enum class eHeroState : std::int32_t {
    eHS_Normal,
    eHS_Fight,
    eHS_Experience,
    eHS_max,
};

/// The attribute tips that the hero profile windows open.
enum class eTipsType : std::int32_t {
    eTips_Level,
    eTips_Sects,
    eTips_FightPower,
    eTips_Exp,
    eTips_Injury,
    eTips_Add_Attack,
    eTips_Add_Def,
    eTips_Add_HP,
    eTips_Add_DamCut,
    eTips_Add_Hit,
    eTips_Add_Dodge,
    eTips_Add_Speed,
    eTips_Add_Ward,
    eTips_Dao,
    eTips_Jian,
    eTips_Gun,
    eTips_QuanJiao,
    eTips_ChunYin,
    eTips_ChunYang,
    eTips_QingGong,
    eTips_F1_BiLi,
    eTips_F1_ShenFa,
    eTips_F1_GenGu,
    eTips_F1_NeiLi,
    eTips_CurPoint,
    eTips_Detail,
    eTips_Profile_Level,
    eTips_Profile_Sects,
    eTips_Profile_FightPower,
    eTips_Profile_Injury,
    eTips_Profile_Add_Attack,
    eTips_Profile_Add_Def,
    eTips_Profile_Add_HP,
    eTips_TianFu,
    eTips_MingGePro,
    eTips_Max,
};

/// The groups of pills that the pill windows show.
enum class emDanYaoShowType : std::int32_t {
    eType_None,
    eType_Exp,
    eType_Health,
    eType_BaseAtt,
    eType_XiuWeiSkill,
    eType_Justice,
    eType_FightAtt,
    eType_Energy,
    eTypeDanYao_ZiZhi,
    eType_Relation,
    eType_TuPo,
    eTypeDanYao_YaBiao,
    eType_Max,
};

/// The kinds of talent: main innate, innate, growth.
enum class Tovu_TianFuType : std::int32_t {
    emTF_None,
    emTF_MainXianTian,
    emTF_XianTian,
    emTF_ChengZhang,
    emTF_Max,
};

/// The kind of a monster in a fight.
enum class enumQv_MonsterType : std::int32_t {
    eQvMType_Normal,
    eQvMType_Boss,
    eQvMType_EBoss,
};

/// The shelves of the shop window: material, restoratives, heroes, daily, weekly.
enum class emTOVU_Shops_GoodsShelf : std::int32_t {
    eShopsGoodsShelf_None,
    eShopsGoodsShelf_Material,
    eShopsGoodsShelf_Restore,
    eShopsGoodsShelf_Hero,
    eShopsGoodsShelf_Day,
    eShopsGoodsShelf_Week,
    eShopsGoodsShelf_Max,
};

/// The monthly cards.
enum class emQZ_MonthlyCardType : std::int32_t {
    emQZ_MonthlyCard_None,
    emQZ_MonthlyCard_1,
    emQZ_MonthlyCard_2,
    emQZ_MonthlyCard_Max,
};

/// The chests of the treasure dig, by the number of digs that open them.
enum class emQZ_XunBao_BaoXiang : std::int32_t {
    emQZ_XBBaoXiang_None,
    emQZ_XBBaoXiang_30 = 30,
    emQZ_XBBaoXiang_60 = 60,
    emQZ_XBBaoXiang_90 = 90,
    emQZ_XBBaoXiang_Max,
};

/// The direction of a move between bag and storage.
enum class emStoreTakeType : std::int32_t {
    emTakeNone,
    emTakeOut,
    emTakeIn,
    emTakeMax,
};

/// The windows that a server script can open.
enum class Tovu_OpenClientUI : std::int32_t {
    emWQOpenUI_None,
    emWQOpenUI_Storage,
    emWQOpenUI_MijiConvert,
    emWQOpenUI_BabelTower,
    emWQOpenUI_MijiRecycle,
    emWQOpenUI_MijiOfferReward,
    emWQOpenUI_WuShiShop,
    emWQOpenUI_ShengWangShop,
    emWQOpenUI_Max,
};

/// What the reward of a watched advert is for.
enum class eFuncAdsType : std::int32_t {
    FAT_Normal,
    FAT_AdsReturnCity,
    FAT_AdsReLiveAndReCity,
    FAT_AdsBuff,
    FAT_AdsTask,
    FAT_AdsBabel_ExitItem,
    FAT_AdsBabel_Retain,
    FAT_max,
};

/// The further currencies of the character record, by index.
enum class eOtherCurrencyType : std::int32_t {
    eCurrency_LingGuangSan,
    eCurrency_PoZhangShi,
    eCurrency_NiZhuanXuanJing,
    eHDCfg_Currency_Max = 10,
};

/// The ids of the further currencies, in the order of eOtherCurrencyType.
enum class emHD_Currency : std::int32_t {
    emHD_CY_LingGuangSan = 111,
    emHD_CY_PoZhangShi,
    emHD_CY_NiZhuanXuanJing,
};

/// The goods groups of the random market.
enum class eMarketType : std::int32_t {
    eMT_Material,
    eMT_Equip,
    eMT_Suit,
    eMT_Other,
    eMT_Max,
};

/// How an icon cell is drawn.
enum class eIconDrawState : std::int32_t {
    eIcon_Enable,
    eIcon_Disable,
    eIcon_Shop,
    eIcon_Max,
};

/// The channel that the client is built for.
enum class PLATFORM : std::int32_t {
    ePlatform_pc,
    ePlatform_xiao7,
    ePlatform_yijie,
    ePlatform_WX_ALI_Pay,
    ePlatform_IPay_H5,
    ePlatform_max,
};

/// The advert attribution network that the client is built for.
enum class AdvertisePlatform : std::int32_t {
    eTouTiao,
    eKuaiShou,
    eBaiDu,
};

/// The result of an account's identity check.
enum class eIDCardStatus : std::int32_t {
    eIDCard_Success,
    eIDCard_Ing,
    eIDCard_Fail,
    eIDCard_Nonage,
};

/// The kind of a mail; -1 is unset, and no kind is 0.
enum class enumMailType : std::int32_t {
    eMailType_Init = -1,
    eMailType_NormalMail = 1,
    eMialType_SystemMail,
    eMailType_ShopMail,
    eMailType_ServicesMail,
    eMailType_ItemAuctioneer,
    eMailType_YuanbaoAuctioneer,
    eMailType_NoticeMail,
    eMailType_Max,
    eMailType_SystemMailCount = 6,
};

/// The server's answers to mail requests.
enum class enumMailResults : std::int32_t {
    eMailMsg_Init,
    eMailMsg_InitEnd,
    eMailMsg_Fail,
    eMailMsg_Success,
    eMailMsg_SendMailFail,
    eMailMsg_RecipientDoesDotExist,
    eMailMsg_MoneyNotEnough,
    eMailMsg_EachMailBoxIsFull,
    eMailMsg_CanNotSendMailToYourself,
    eMailMsg_GetAnnexFail,
    eMailMsg_BagSpaceNotEnough,
    eMailMsg_MoneyExceedsTheLimit,
    eMailMsg_DeleteMailFail,
    eMailMsg_GetMailListFail,
};

/// The slots of the saved times in the character record.
enum class ELASTSAVEITME : std::int32_t {
    eType_LastSaveTime_DuJie,
    eType_LastSaveTime_UseMoneyTree,
    eType_LastSaveTime_Sweep,
    eType_LastSaveTime_RecallFri1,
    eType_LastSaveTime_RecallFri3,
    eType_LastSaveTime_RecallFri6,
    eType_LastSaveTime_RestDiscount,
    eType_LastSaveTime_SoulAthletics,
    eType_LastSaveTime_FristJoinTheActivity_91,
    eType_LastSaveTime_GetOnceDayReWard_Activiity_91,
    eType_LastSaveTime_KillPlayerInBattleField,
    eType_LastSaveTime_ByVipTime,
    eType_LastSaveTime_GuaJiJiangLi,
    eType_LastSaveTime_MianFeiChouQu,
    eType_LastSaveTime_Raffle_Hero3,
    eRT_CreateTime,
    eRT_OutLine,
    eType_PVPTianXiaBang,
    eType_LastSaveTime_ResetMap_Other,
    eType_LastSaveTime_ResetMap_Monster,
    eType_LastSaveTime_Max,
};

/// The kind of a task.
enum class STaskType : std::int32_t {
    enum_Type_Jackaroo,
    enum_Type_Activity,
    enum_Type_Masterstroke,
    enum_Type_Lateral,
    enum_Type_Capitol,
    enum_Type_Guild,
    enum_Type_Adventure,
    enum_Type_challenge,
    enum_Type_punish,
    enum_Type_Max,
};

/// The god clan of a character.
enum class enumGodliness : std::int32_t {
    Gods_Siva,
    Gods_Brahma,
    Gods_Vishnu,
    Gods_Neutral,
    Gods_Impiety,
    Gods_Max,
};

/// The kind of battlefield of a character.
enum class BattleFieldType : std::int32_t {
    BFType_Godliness,
    BFType_Guild,
    BFType_Max,
};

/// The own-attribute switches that the reputation list sends.
enum class enumOwnAttribute : std::int32_t {
    EOA_show_repute_name,
    EOA_Max,
};

/// The kind of a social relation.
enum class eSocialityType : std::int32_t {
    eSTP_NULL,
    eSTP_Marriage,
    eSTP_Brother,
    eSTP_Teacher,
    eSTP_Student,
    eSTP_BlackList,
    eSTP_Enemy,
    eSTP_PLAYER_SIZE,
};

/// The draw counts of the treasure bowl.
enum class ETBowlType : std::int32_t {
    ETBowlType_1,
    ETBowlType_10,
    ETBowlType_50,
    ETBowlType_notadd,
    ETBowlType_Max,
};

/// The record lists of the treasure bowl.
enum class ETBowlRecordType : std::int32_t {
    ETBRecord_Player,
    ETBRecord_World,
    ETBRecord_Max,
};

/// The currency of an auction.
enum class enumCurrencyType : std::int32_t {
    eCurrency_Copper,
    eCurrency_GoldIngot,
    eCurrency_Max,
};

/// The goods kinds of an auction.
enum class enumAuctionType : std::int32_t {
    eType_Combat,
    eType_SingleHandBlade,
    eType_DoubleHandBlade,
    eType_LongBow,
    eType_Gun,
    eType_Stick,
    eType_Dagger,
    eType_Shied,
    eType_Claw,
    eType_SingleHandAx,
    eType_DoubleHandAx,
    eType_SingleHandStick,
    eType_Hair,
    eType_Helmet,
    eType_Face,
    eType_Armour,
    eType_Glove,
    eType_Shoe,
    eType_HeadWear,
    eType_ShoulderPart,
    eType_TrousersPart,
    eType_Accounterment,
    eType_Ring,
    eType_rBangle,
    eType_Necklace,
    eType_Sash,
    eType_Honor,
    eType_Gem,
    eType_Restore,
    eType_GoldIngot,
    eType_GlodCoin,
    eType_Other,
    eType_PetEgg,
    eType_Pet,
    eType_Skill,
    eType_Stone,
    eType_Status,
    eType_Action,
    eType_Reel,
    eType_Material,
    eType_Medal,
    eType_Task,
    eType_Tool,
    eType_CreateItemRule,
    eType_Card,
    eType_Crystal,
    eType_PursueTool,
    eType_FriendTool,
    eType_SummonTool,
    eType_Drome,
    eAuctionType_Max,
};

/// The professions of the older server records.
enum class enumProfession : std::int32_t {
    Profession_robber,
    Profession_Warrior,
    Profession_Archer,
    Profession_Taoist,
    Profession_Wizard,
    Profession_Monster,
    Profession_Pet,
    Profession_superrobber,
    Profession_robberleader,
    Profession_masterrobber,
    Profession_gmasterrobber,
    Profession_ghostrobber,
    Profession_superWarrior,
    Profession_Warriorleader,
    Profession_masterWarrior,
    Profession_gmasterWarrior,
    Profession_mars,
    Profession_superArcher,
    Profession_Archerleader,
    Profession_masterArcher,
    Profession_gmasterArcher,
    Profession_winder,
    Profession_superTaoist,
    Profession_Taoistleader,
    Profession_masterTaoist,
    Profession_gmasterTaoist,
    Profession_greatTaoist,
    Profession_superWizard,
    Profession_Wizardleader,
    Profession_masterWizard,
    Profession_gmasterWizard,
    Profession_godWizard,
    Profession_Monster_robber,
    Profession_Monster_Warrior,
    Profession_Monster_Archer,
    Profession_Monster_Taoist,
    Profession_Monster_Wizard,
    Profession_Pet_robber,
    Profession_Pet_Warrior,
    Profession_Pet_Archer,
    Profession_Pet_Taoist,
    Profession_Pet_Wizard,
    Profession_Max,
};

/// The double-hours of the game clock.
enum class enumTovu_Chrono : std::int32_t {
    eChrono_1,
    eChrono_2,
    eChrono_3,
    eChrono_4,
    eChrono_5,
    eChrono_6,
    eChrono_7,
    eChrono_8,
    eChrono_9,
    eChrono_10,
    eChrono_11,
    eChrono_12,
    eChrono_Max,
};

/// The qualities of items and heroes: white, green, blue, purple, orange, red.
enum class eQualityType : std::int32_t {
    eQT_Bai = 1,
    eQT_Lu,
    eMT_Lan,
    eMT_Zi,
    eMT_Cheng,
    eMT_Hong,
    eMT_Max,
};

/// Quality colour ids.
enum class QualityColor : std::int32_t {
    QC_Writle = 1,
    QC_Max,
};

/// The kinds of body status.
enum class emStatusType : std::int32_t {
    emStatusType_None,
    emStatusType_ZengShang,
    emStatusType_ZhongDu,
    emStatusType_LiuXue,
    emStatusType_JianShang,
    emStatusType_HuiXue,
    emStatusType_XiXue,
    emStatusType_HunLuan,
    emStatusType_FengXue,
    emStatusType_HunMi,
    emStatusType_JiaShuXing_Var,
    emStatusType_JiaShuXing_Per,
    emStatusType_JianShuXing_Var,
    emStatusType_JianShuXing_Per,
    emStatusType_MinYi,
    emStatusType_BiZhong,
    emStatusType_BiPo,
    emStatusType_Max,
};

/// The kinds of martial move.
enum class enumZhaoShiType : std::int32_t {
    enumZhaoShi_Normal,
    enumZhaoShi_XuMing,
    enumZhaoShi_DangMun,
    enumZhaoShi_FengXue,
    enumZhaoShi_XuRuo,
    enumZhaoShi_ShunJi,
    enumZhaoShi_NiFan,
    enumZhaoShi_GuDingPro,
    enumZhaoShi_FightPro,
    enumZhaoShi_Max,
};

/// The lists of the ranking arena.
enum class enumBiWuDaHui_ListType : std::int32_t {
    enumDaHui_Beginner,
    enumDaHui_Expert,
    enumDaHui_Max,
};

/// What a fate stone draw gives.
enum class enumMingGeRandomRewardType : std::int32_t {
    enumRewardType_MingGe = 1,
    enumRewardType_Item,
};

/// What the recruitment shop offers.
enum class eRecruitShops_ItemType : std::int32_t {
    eItemType_None,
    eItemType_Hero,
    eItemType_Item,
    eItemType_Max,
};

/// The kinds of a hero's birth attributes.
enum class enumHeroBaseProType : std::int32_t {
    eType_None,
    eType_wuxing,
    eType_gengu,
    eType_bili,
    eType_shenfa,
    eType_max,
};

/// The base attributes in the order of the birth attribute table.
enum class enumNewQvAttrType : std::int32_t {
    QvATTR_WuXing = 1,
    QvATTR_GenGu,
    QvATTR_BiLi,
    QvATTR_ShenFa,
};

/// How the shop centre limits a sale: by time, by number.
enum class EShopCenterType : std::int32_t {
    eNormal_Type,
    eLimitTime_Type,
    eLimitNum_Type,
    eLimitTimeAndNum_Type,
    eMax_Type,
};

/// The weapon kinds: fist gloves, blade, sword, staff.
enum class enumQv_WeaponType : std::int32_t {
    eQvWeapon_None,
    eQvWeapon_QuanTao,
    eQvWeapon_Dao,
    eQvWeapon_Jian,
    eQvWeapon_Gun,
    eQvWeapon_max,
};

/// The equipment parts of the older equipment model.
enum class enumQvEquipPart : std::int32_t {
    QvPart_Weapon,
    QvPart_Helmet,
    QvPart_Armour,
    QvPart_Glove,
    QvPart_Shoe,
    QvPart_Cloak,
    QvPart_Ring,
    QvPart_Necklace,
    QvPart_Max = 12,
};

/// The attribute ids of the older attribute model.
enum class enumAttrType : std::int32_t {
    QvATTR_BiLi,
    QvATTR_GenGu,
    QvATTR_DingLi,
    QvATTR_DanShi,
    QvATTR_JiMing,
    QvATTR_WuXing,
    QvATTR_FuYuan,
    QvATTR_T7,
    QvATTR_T8,
    QvATTR_T9,
    QvATTR_DodgeValue,
    QvATTR_HitValue,
    QvATTR_CounterValue,
    QvATTR_CritValue,
    QvATTR_CritDefValue,
    QvATTR_CounterRate,
    QvATTR_DodgeRate,
    QvATTR_HitRate,
    QvATTR_CritRate,
    QvATTR_CritDefRate,
    QvATTR_AttSpeed,
    QvATTR_CritMul,
    QvATTR_Att,
    QvATTR_Def,
    QvATTR_HPMAX,
    QvATTR_MPMAX,
    QvATTR_DamDeepen,
    QvATTR_DamCut,
    QvATTR_SuckDamRate,
    QvATTR_SuckDamMax,
    QvATTR_LearnSkillCon,
    QvATTR_MoveRate,
    QvATTR_MAX,
};

/// Whom a skill or an aura reaches.
enum class enumCastTarget : std::int32_t {
    casttarget_me,
    casttarget_friendlive,
    casttarget_enemylive,
    casttarget_live,
    casttarget_pos,
    casttarget_friendcorpse,
    casttarget_enemycorpse,
    casttarget_corpse,
    casttarget_herb,
    casttarget_mine,
    casttarget_wood,
    casttarget_treasure,
    casttarget_pet,
    casttarget_team,
    casttarget_max,
};

/// What a pill restores or raises.
enum class eMaterial_RestoreChildType_Tovu : std::int32_t {
    eMaterial_RestoreChildType_Tovu_None,
    eMaterial_RestoreChildType_Tovu_XiaYi,
    eMaterial_RestoreChildType_Tovu_ShuTongJingMai,
    eMaterial_RestoreChildType_Tovu_TuPoWuGong,
    eMaterial_RestoreChildType_Tovu_ZengJiaShuXing,
    eMaterial_RestoreChildType_Tovu_ZengJiaJingYan,
    eMaterial_RestoreChildType_Tovu_ZhiLiao,
    eMaterial_RestoreChildType_Tovu_Max,
};
