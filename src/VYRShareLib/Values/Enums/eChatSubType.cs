/*
 * Tells system lines apart by what caused them. Related subjects are not always neighbours:
 * ItemCraft is 6, but ItemCraftLimit is 13.
 */
namespace VYRShareLib;

/// <summary>Subject of a system line in the chat.</summary>
[WireEnum(730)]
public enum eChatSubType
{
    None = 0,
    Fountain = 1,
    Friend = 2,
    ItemEnchant = 3,
    ItemDrop = 4,
    ItemBoxOpen = 5,
    ItemCraft = 6,
    ItemCraftGreatReward = 7,
    PetMix = 8,
    PetBuy = 9,
    ManorGuardian = 10,
    Ridicule = 11,
    GuildRaid = 12,
    ItemCraftLimit = 13,
    CostumeMix = 14,
    WishEventCraft = 15,
    WishEventReward = 16,
}
