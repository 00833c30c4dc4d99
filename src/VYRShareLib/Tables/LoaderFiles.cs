/*
 * Fixes which table files each program reads, and in what order, as static arrays of loader types.
 * Common, Client and the two bot lists are written out by hand, while Written is computed once
 * from writtenFirst, Common and Client when the class is initialised. Static fields initialise
 * from top to bottom, so Written has to stay below the three arrays it spreads; above them it
 * would meet a null array and the class would fail to initialise. Readonly protects only the array
 * references, so callers share the elements and must not change them.
 */
namespace VYRShareLib;

/// <summary>The loaders that have a table file, in the order in which each kind of program reads them.</summary>
static class LoaderFiles
{
    /// <summary>Files that every client and game server reads.</summary>
    public static readonly eLoaderType[] Common =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderEventNode, eLoaderType.LoaderItem, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp,
        eLoaderType.LoaderAttackParam, eLoaderType.LoaderModel, eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit,
        eLoaderType.LoaderSkillSequence, eLoaderType.LoaderZoneSetting, eLoaderType.LoaderFlight, eLoaderType.LoaderDungeonElevator,
        eLoaderType.LoaderQuest_Epic, eLoaderType.LoaderQuest_Daily, eLoaderType.LoaderQuest_Event, eLoaderType.LoaderQuest_Zone,
        eLoaderType.LoaderQuest_Instance, eLoaderType.LoaderQuest, eLoaderType.LoaderAchievement, eLoaderType.LoaderReforgeGroup,
        eLoaderType.LoaderTitle, eLoaderType.LoaderVitality, eLoaderType.LoaderShopItem, eLoaderType.LoaderGambleGroup, eLoaderType.LoaderRuneWord,
        eLoaderType.LoaderReligion, eLoaderType.LoaderAncientTablet, eLoaderType.LoaderSkillGroup, eLoaderType.LoaderDropItem, eLoaderType.LoaderArea,
        eLoaderType.LoaderMorphSkill, eLoaderType.LoaderEffect, eLoaderType.LoaderGuild, eLoaderType.LoaderAlliance, eLoaderType.LoaderReward,
        eLoaderType.LoaderSiegeWarFareTable, eLoaderType.LoaderSiegeRewardShopTable, eLoaderType.LoaderConfigConstant, eLoaderType.LoaderRaidTable,
        eLoaderType.LoaderTowerTable, eLoaderType.LoaderEnchantRate, eLoaderType.LoaderEvent, eLoaderType.LoaderWebEvent,
        eLoaderType.LoaderCraftRecipe, eLoaderType.LoaderChaoticData, eLoaderType.LoaderPet, eLoaderType.LoaderRanking, eLoaderType.LoaderStatGrow,
        eLoaderType.LoaderStatRune, eLoaderType.LoaderMapUI, eLoaderType.LoaderHairColor, eLoaderType.LoaderBMData, eLoaderType.LoaderFountain,
        eLoaderType.LoaderBonusPackageData, eLoaderType.LoaderAuction, eLoaderType.LoaderZoneTeleportTable, eLoaderType.LoaderColosseumData,
        eLoaderType.LoaderBossStatusBoard, eLoaderType.LoaderCollectionData, eLoaderType.LoaderCostumeEnchantData, eLoaderType.LoaderCostumeMixData,
        eLoaderType.LoaderWishData, eLoaderType.LoaderWorldBossData,
    ];

    /// <summary>Files that only clients read.</summary>
    public static readonly eLoaderType[] Client =
    [
        eLoaderType.LoaderLobbyModel, eLoaderType.LoaderHorseModel, eLoaderType.LoaderZonePreload, eLoaderType.LoaderMacro,
        eLoaderType.LoaderSkillAni, eLoaderType.LoaderWorldMapData, eLoaderType.LoaderMapData, eLoaderType.LoaderLobbyData,
        eLoaderType.LoaderLoadingSceneData, eLoaderType.LoaderChatOptionTable, eLoaderType.LoaderPacketMsgTable, eLoaderType.LoaderFieldBossData,
        eLoaderType.LoaderTalkTable, eLoaderType.LoaderWebGuideTable, eLoaderType.LoaderWebProbabilityInfoTable, eLoaderType.LoaderItemGetInfo,
        eLoaderType.LoaderLoginUIServerOrder, eLoaderType.LoaderCostumeWeaponData,
    ];

    /// <summary>Common files that the load-test bot reads.</summary>
    public static readonly eLoaderType[] BotCommon =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp, eLoaderType.LoaderAttackParam,
        eLoaderType.LoaderModel, eLoaderType.LoaderItem, eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit, eLoaderType.LoaderSkillSequence,
        eLoaderType.LoaderZoneSetting, eLoaderType.LoaderQuest, eLoaderType.LoaderArea, eLoaderType.LoaderQuest_Epic, eLoaderType.LoaderQuest_Daily,
        eLoaderType.LoaderQuest_Event, eLoaderType.LoaderQuest_Instance, eLoaderType.LoaderDropItem, eLoaderType.LoaderEffect,
        eLoaderType.LoaderSkillGroup, eLoaderType.LoaderShopItem, eLoaderType.LoaderGuild, eLoaderType.LoaderReward, eLoaderType.LoaderRaidTable,
        eLoaderType.LoaderAncientTablet,
    ];

    /// <summary>Server files that the load-test bot reads.</summary>
    public static readonly eLoaderType[] BotServer =
    [
        eLoaderType.LoaderHairColor, eLoaderType.LoaderTargetingPattern, eLoaderType.LoaderMailSystem,
    ];

    /// <summary>
    /// These types lead Written, in this order, and Except then drops them from Common so that none
    /// is listed twice. LoaderZoneSetting, eleventh in Common, is thus written first, and
    /// LoaderDropItem moves up to third. The 14 entries here cover the first 13 of Common plus
    /// LoaderDropItem, so the fifteenth file written is LoaderQuest_Epic, and the rest of Common
    /// follows in its own order. Client is appended without such a filter, so a type put in both
    /// Client and Common would appear twice. Reordering entries here changes the writing order but
    /// not the order in Common.
    /// </summary>
    static readonly eLoaderType[] writtenFirst =
    [
        eLoaderType.LoaderZoneSetting, eLoaderType.LoaderEventTrigger, eLoaderType.LoaderDropItem, eLoaderType.LoaderEventNode,
        eLoaderType.LoaderItem, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp, eLoaderType.LoaderAttackParam, eLoaderType.LoaderModel,
        eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit, eLoaderType.LoaderSkillSequence, eLoaderType.LoaderDungeonElevator,
        eLoaderType.LoaderFlight,
    ];

    /// <summary>All loaders with a table file, in the order in which the files are written.</summary>
    public static readonly eLoaderType[] Written = [.. writtenFirst, .. Common.Except(writtenFirst), .. Client];
}
