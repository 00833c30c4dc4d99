/*
 * Gives the UnionFormatter base class what it needs to tell loader classes apart: an enum
 * comparer, a delegate that reads the key from a loader, and the list of possible members.
 * FindMembers builds that list while the constructor arguments are evaluated, by walking
 * unionOrder and asking the partial method FindMember about each type. A loader class therefore
 * takes part only if its type stands in unionOrder and FindMember knows it. Adding one to a single
 * side leaves it out without an error here.
 */
namespace VYRShareLib;

/// <summary>Reads and writes members typed as <see cref="BaseLoader"/>. <see cref="BaseLoader.Type"/> identifies the loader's class.</summary>
public sealed partial class BaseLoaderFormatter()
    : UnionFormatter<BaseLoader, eLoaderType>(EnumEqualityComparer<eLoaderType>.Instance, loader => loader.Type, FindMembers())
{
    /// <summary>
    /// Evaluates to "Type", the same property that the constructor's delegate reads. Renaming that
    /// property changes this string as well.
    /// </summary>
    protected override string KeyName => nameof(BaseLoader.Type);

    /// <summary>
    /// Runs before the base constructor, so it must be static and can rely only on static state
    /// such as unionOrder.
    /// </summary>
    static UnionMember<BaseLoader>[] FindMembers()
    {
        var members = new List<UnionMember<BaseLoader>>();
        // The result keeps the sequence of unionOrder. Nothing removes duplicates, so a type
        // listed twice would be added twice.
        foreach (var type in unionOrder)
        {
            // Declared inside the loop so that each pass starts with null. Otherwise a type
            // without a class would add the previous type's member again.
            UnionMember<BaseLoader>? member = null;
            // The generated FindMember leaves null for a loader that the program lacks.
            FindMember(type, ref member);
            // A skipped type leaves no gap. If the second of three types has no class, the third
            // becomes index 1, so an index here can differ from the one in unionOrder.
            if (member != null)
                members.Add(member);
        }
        return [.. members];
    }

    /// <summary>Sets <paramref name="member"/> to the loader class of the type, if there is one.</summary>
    static partial void FindMember(eLoaderType type, ref UnionMember<BaseLoader>? member);

    /// <summary>Loaders that a member of type <see cref="BaseLoader"/> can hold.</summary>
    static readonly eLoaderType[] unionOrder =
    [
        eLoaderType.LoaderEventTrigger, eLoaderType.LoaderEventNode, eLoaderType.LoaderItem, eLoaderType.LoaderCharBaseStat, eLoaderType.LoaderExpHp,
        eLoaderType.LoaderAttackParam, eLoaderType.LoaderModel, eLoaderType.LoaderStatusEffect, eLoaderType.LoaderSkillUnit,
        eLoaderType.LoaderSkillSequence, eLoaderType.LoaderZoneSetting, eLoaderType.LoaderFlight, eLoaderType.LoaderQuest_Epic,
        eLoaderType.LoaderQuest_Daily, eLoaderType.LoaderQuest_Event, eLoaderType.LoaderQuest_Instance, eLoaderType.LoaderQuest,
        eLoaderType.LoaderAchievement, eLoaderType.LoaderReforgeGroup, eLoaderType.LoaderTitle, eLoaderType.LoaderVitality,
        eLoaderType.LoaderShopItem, eLoaderType.LoaderGambleGroup, eLoaderType.LoaderRuneWord, eLoaderType.LoaderReligion,
        eLoaderType.LoaderAncientTablet, eLoaderType.LoaderSkillGroup, eLoaderType.LoaderDropItem, eLoaderType.LoaderArea,
        eLoaderType.LoaderMorphSkill, eLoaderType.LoaderEffect, eLoaderType.LoaderGuild, eLoaderType.LoaderAlliance, eLoaderType.LoaderReward,
        eLoaderType.LoaderSiegeWarFareTable, eLoaderType.LoaderSiegeRewardShopTable, eLoaderType.LoaderConfigConstant, eLoaderType.LoaderRaidTable,
        eLoaderType.LoaderTowerTable, eLoaderType.LoaderEnchantRate, eLoaderType.LoaderEvent, eLoaderType.LoaderWebEvent,
        eLoaderType.LoaderCraftRecipe, eLoaderType.LoaderChaoticData, eLoaderType.LoaderPet, eLoaderType.LoaderRanking, eLoaderType.LoaderStatGrow,
        eLoaderType.LoaderStatRune, eLoaderType.LoaderMapUI, eLoaderType.LoaderBonusPackageData, eLoaderType.LoaderAuction,
        eLoaderType.LoaderDungeonElevator, eLoaderType.LoaderMigrationData, eLoaderType.LoaderZoneTeleportTable, eLoaderType.LoaderColosseumData,
        eLoaderType.LoaderAIEventGroup, eLoaderType.LoaderBossStatusBoard, eLoaderType.LoaderCollectionData, eLoaderType.LoaderCostumeEnchantData,
        eLoaderType.LoaderCostumeMixData, eLoaderType.LoaderWishData, eLoaderType.LoaderWorldBossData, eLoaderType.LoaderLobbyModel,
        eLoaderType.LoaderHairColor, eLoaderType.LoaderHorseModel, eLoaderType.LoaderZonePreload, eLoaderType.LoaderMacro, eLoaderType.LoaderSkillAni,
        eLoaderType.LoaderWorldMapData, eLoaderType.LoaderMapData, eLoaderType.LoaderLobbyData, eLoaderType.LoaderLoadingSceneData,
        eLoaderType.LoaderChatOptionTable, eLoaderType.LoaderPacketMsgTable, eLoaderType.LoaderFieldBossData, eLoaderType.LoaderTalkTable,
        eLoaderType.LoaderWebProbabilityInfoTable, eLoaderType.LoaderWebGuideTable, eLoaderType.LoaderItemGetInfo,
        eLoaderType.LoaderLoginUIServerOrder, eLoaderType.LoaderCostumeWeaponData,
    ];
}
