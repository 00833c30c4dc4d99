/*
 * Numbers the features; LoaderWebProbabilityInfoTable casts a value to short and looks up the page
 * address by it.
 */
namespace VYRShareLib;

/// <summary>The features whose probabilities are published.</summary>
public enum eProbabilityInfoType
{
    None = 0,
    ShopGacha = 1,
    PetAwaken = 2,
    PetMix = 3,
    ItemEnchant = 4,
    ShardEnchant = 5,
    Reforge = 6,
    ReforgeEnchant = 7,
    FountainCash = 8,
    MythSkillChange = 9,
    GuildRaidReward = 10,
    _MAX_ = 11,
}
