namespace VYRShareLib;

/// <summary>
/// The loaders of each kind of program, in the order in which they are created, read and linked.
/// A type without a loader class is skipped.
/// </summary>
static class LoaderSets
{
    /// <summary>Tables that clients share with the game servers.</summary>
    public static readonly eLoaderType[] Common =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderEventNode, eLoaderType.LoaderItem, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp,
        eLoaderType.LoaderAttackParam, eLoaderType.LoaderModel, eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit,
        eLoaderType.LoaderSkillSequence, eLoaderType.LoaderZoneSetting, eLoaderType.LoaderDungeonElevator, eLoaderType.LoaderFlight,
        eLoaderType.LoaderFlightPath, eLoaderType.LoaderQuest_Epic, eLoaderType.LoaderQuest_Daily, eLoaderType.LoaderQuest_Event,
        eLoaderType.LoaderQuest_Zone, eLoaderType.LoaderQuest_Instance, eLoaderType.LoaderQuest, eLoaderType.LoaderAchievement,
        eLoaderType.LoaderReforgeGroup, eLoaderType.LoaderTitle, eLoaderType.LoaderVitality, eLoaderType.LoaderShopItem,
        eLoaderType.LoaderGambleGroup, eLoaderType.LoaderRuneWord, eLoaderType.LoaderReligion, eLoaderType.LoaderAncientTablet,
        eLoaderType.LoaderSkillGroup, eLoaderType.LoaderDropItem, eLoaderType.LoaderArea, eLoaderType.LoaderMorphSkill, eLoaderType.LoaderEffect,
        eLoaderType.LoaderGuild, eLoaderType.LoaderAlliance, eLoaderType.LoaderReward, eLoaderType.LoaderSiegeWarFareTable,
        eLoaderType.LoaderSiegeRewardShopTable, eLoaderType.LoaderConfigConstant, eLoaderType.LoaderRaidTable, eLoaderType.LoaderTowerTable,
        eLoaderType.LoaderEnchantRate, eLoaderType.LoaderEvent, eLoaderType.LoaderWebEvent, eLoaderType.LoaderCraftRecipe,
        eLoaderType.LoaderChaoticData, eLoaderType.LoaderPet, eLoaderType.LoaderRanking, eLoaderType.LoaderStatGrow, eLoaderType.LoaderStatRune,
        eLoaderType.LoaderMapUI, eLoaderType.LoaderFountain, eLoaderType.LoaderBMData, eLoaderType.LoaderBonusPackageData, eLoaderType.LoaderAuction,
        eLoaderType.LoaderZoneTeleportTable, eLoaderType.LoaderColosseumData, eLoaderType.LoaderBossStatusBoard, eLoaderType.LoaderCollectionData,
        eLoaderType.LoaderCostumeEnchantData, eLoaderType.LoaderCostumeMixData, eLoaderType.LoaderWishData, eLoaderType.LoaderWorldBossData,
    ];

    /// <summary>Tables that only clients need.</summary>
    public static readonly eLoaderType[] Client =
    [
        eLoaderType.LoaderLobbyModel, eLoaderType.LoaderHorseModel, eLoaderType.LoaderZonePreload, eLoaderType.LoaderMacro,
        eLoaderType.LoaderSkillAni, eLoaderType.LoaderWorldMapData, eLoaderType.LoaderMapData, eLoaderType.LoaderLobbyData,
        eLoaderType.LoaderLoadingSceneData, eLoaderType.LoaderChatOptionTable, eLoaderType.LoaderPacketMsgTable, eLoaderType.LoaderFieldBossData,
        eLoaderType.LoaderTalkTable, eLoaderType.LoaderItemGetInfo, eLoaderType.LoaderHairColor, eLoaderType.LoaderWebProbabilityInfoTable,
        eLoaderType.LoaderWebGuideTable, eLoaderType.LoaderLoginUIServerOrder, eLoaderType.LoaderCostumeWeaponData,
    ];

    /// <summary>Tables of the load-test bot.</summary>
    public static readonly eLoaderType[] Bot =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp, eLoaderType.LoaderAttackParam,
        eLoaderType.LoaderModel, eLoaderType.LoaderDungeonElevator, eLoaderType.LoaderItem, eLoaderType.LoaderFlight, eLoaderType.LoaderFlightPath,
        eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit, eLoaderType.LoaderSkillSequence, eLoaderType.LoaderZoneSetting,
        eLoaderType.LoaderQuest, eLoaderType.LoaderArea, eLoaderType.LoaderTargetingPattern, eLoaderType.LoaderQuest_Epic,
        eLoaderType.LoaderQuest_Daily, eLoaderType.LoaderQuest_Event, eLoaderType.LoaderQuest_Zone, eLoaderType.LoaderQuest_Instance,
        eLoaderType.LoaderDropItem, eLoaderType.LoaderEffect, eLoaderType.LoaderSkillGroup, eLoaderType.LoaderShopItem, eLoaderType.LoaderBMData,
        eLoaderType.LoaderGuild, eLoaderType.LoaderReward, eLoaderType.LoaderRaidTable, eLoaderType.LoaderAncientTablet, eLoaderType.LoaderMailSystem,
        eLoaderType.LoaderChaoticData, eLoaderType.LoaderHairColor, eLoaderType.LoaderConfigConstant, eLoaderType.LoaderPet,
        eLoaderType.LoaderStatGrow, eLoaderType.LoaderEvent, eLoaderType.LoaderCraftRecipe, eLoaderType.LoaderSalvage, eLoaderType.LoaderAuction,
        eLoaderType.LoaderCostumeWeaponData, eLoaderType.LoaderBossStatusBoard, eLoaderType.LoaderWishData,
    ];

    /// <summary>Tables of the web tool.</summary>
    public static readonly eLoaderType[] CMS =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp, eLoaderType.LoaderAttackParam,
        eLoaderType.LoaderModel, eLoaderType.LoaderItem, eLoaderType.LoaderFlight, eLoaderType.LoaderFlightPath, eLoaderType.LoaderStatusEffect,
        eLoaderType.LoaderSkillUnit, eLoaderType.LoaderSkillSequence, eLoaderType.LoaderZoneSetting, eLoaderType.LoaderQuest, eLoaderType.LoaderArea,
        eLoaderType.LoaderTargetingPattern, eLoaderType.LoaderQuest_Epic, eLoaderType.LoaderQuest_Daily, eLoaderType.LoaderQuest_Event,
        eLoaderType.LoaderQuest_Zone, eLoaderType.LoaderQuest_Instance, eLoaderType.LoaderDropItem, eLoaderType.LoaderEffect,
        eLoaderType.LoaderSkillGroup, eLoaderType.LoaderShopItem, eLoaderType.LoaderBMData, eLoaderType.LoaderGuild, eLoaderType.LoaderReward,
        eLoaderType.LoaderRaidTable, eLoaderType.LoaderAncientTablet, eLoaderType.LoaderMailSystem, eLoaderType.LoaderChaoticData,
        eLoaderType.LoaderHairColor, eLoaderType.LoaderConfigConstant, eLoaderType.LoaderPet, eLoaderType.LoaderStatGrow, eLoaderType.LoaderEvent,
        eLoaderType.LoaderWebEvent, eLoaderType.LoaderBossStatusBoard, eLoaderType.LoaderCraftRecipe, eLoaderType.LoaderCollectionData,
        eLoaderType.LoaderWebLocal, eLoaderType.LoaderRanking, eLoaderType.LoaderStatRune, eLoaderType.LoaderWishData,
    ];

    /// <summary>Tables that only servers need.</summary>
    public static readonly eLoaderType[] Server =
    [
        eLoaderType.LoaderProvideItem, eLoaderType.LoaderEventMonsterSpawn, eLoaderType.LoaderEventMonster, eLoaderType.LoaderGamble,
        eLoaderType.LoaderParentsSpawner, eLoaderType.LoaderStageTable, eLoaderType.LoaderTargetingPattern, eLoaderType.LoaderSpawnTable,
        eLoaderType.LoaderBattleField, eLoaderType.LoaderItemGamble, eLoaderType.LoaderMailSystem, eLoaderType.LoaderSalvage,
        eLoaderType.LoaderMigrationData, eLoaderType.LoaderAIEventGroup,
    ];

    /// <summary>Tables of the spawn editor.</summary>
    public static readonly eLoaderType[] ClientSpawnEditor =
    [
        eLoaderType.LoaderZoneSetting, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderParentsSpawner, eLoaderType.LoaderTowerTable,
        eLoaderType.LoaderAttackParam, eLoaderType.LoaderModel, eLoaderType.LoaderFlight,
    ];

    /// <summary>Tables of the text editor.</summary>
    public static readonly eLoaderType[] ClientLocalizeEditor =
    [
        eLoaderType.LoaderZoneSetting, eLoaderType.LoaderItem, eLoaderType.LoaderItemGamble,
    ];

    /// <summary>Tables that have no table file and are read from their sources.</summary>
    public static readonly eLoaderType[] EtcCommon =
    [
        eLoaderType.LoaderInsultsFilter, eLoaderType.LoaderFlightPath,
    ];

    /// <summary>Zone data of the servers.</summary>
    public static readonly eLoaderType[] EtcServer =
    [
        eLoaderType.LoaderSpawn, eLoaderType.LoaderWayPoint, eLoaderType.LoaderSyncEvent, eLoaderType.LoaderSyncEventTask,
        eLoaderType.LoaderAreaLattice, eLoaderType.LoaderSectionThreadId,
    ];
}
