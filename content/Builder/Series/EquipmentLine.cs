using VYRShareLib;

namespace Builder.Series;

/// <summary>Kinds of equipment. Tables use the value as group id, for example for enchanting.</summary>
enum EquipmentKind
{
    Weapon = 1,
    Armour = 2,
    Accessory = 3,
    Shard = 4,
}

/// <summary>The material of a line of equipment.</summary>
enum Stuff
{
    Metal,
    Wood,
    Leather,
    Cloth,
    Jewel,
    Element,
}

/// <summary>A kind of equipment, such as longbows, which exists in several tiers.</summary>
/// <param name="Number">distinguishes lines of the same type</param>
/// <param name="Classes">a bit for each class that can equip it</param>
/// <param name="Icon">name of the icon, in which a "{0}" stands for the tier</param>
/// <param name="Prefab">the model held in the hand, without its tier's suffix; empty for none</param>
/// <param name="Stats">returns the stats of an item</param>
sealed record EquipmentLine(
    eItemType Type, int Number, EquipmentKind Kind, Stuff Stuff, eEquipSlot Slot, eEquipHand Hand, int Classes, string Icon, string Prefab,
    int AuctionSubType, Words Name, Words Description, Func<Piece, (string Stat, int Value)[]> Stats)
{
    public const int All = 255, Warrior = 1, Assassin = 2, Archer = 4, Sorcerer = 8;

    /// <summary>The character level that each tier requires.</summary>
    static readonly int[] levels = [1, 10, 20, 30, 40, 50, 60];

    public int Tiers => Kind == EquipmentKind.Shard ? 5 : levels.Length;
    public int TopEnchant => Kind == EquipmentKind.Accessory ? 7 : 10;

    /// <summary>Returns the enchant group, whose digits are the type, the line's number and the tier.</summary>
    public int GroupOf(int tier) => (int)Type * 100 + Number * 10 + tier;

    /// <summary>Returns the salvage group, whose digits are the kind and the tier.</summary>
    public static int SalvageGroupOf(EquipmentKind kind, int tier) => (int)kind * 10 + tier;

    /// <summary>Returns the item id, which is the enchant group with two more digits for the enchant level.</summary>
    public int ItemOf(int tier, int enchant = 0) => GroupOf(tier) * 100 + enchant;

    /// <summary>Returns the model for a tier, or null for equipment that is not held in the hand.</summary>
    public string? PrefabOf(int tier)
    {
        if (Prefab == "")
            return null;
        return Prefab + tier switch { < 3 => "", < 5 => "_silver", 5 => "_dragonfire", 6 => "_starfall", _ => "_alderic" };
    }

    /// <summary>Returns what merchants pay for an item that is not enchanted.</summary>
    public int PriceOf(int tier) => PriceOf(Kind, tier);

    public static int PriceOf(EquipmentKind kind, int tier) => tier * tier * tier * (kind == EquipmentKind.Weapon ? 75 : 50);

    public static int LevelOf(int tier) => levels[tier - 1];

    /// <summary>Returns the highest tier that a character of a level can equip.</summary>
    public static int TierAt(int level) => levels.Count(needed => needed <= level);
}

/// <summary>Computes the stats of a piece of equipment from its tier and enchant level.</summary>
readonly record struct Piece(int Tier, int Enchant)
{
    /// <summary>The damage of an average weapon, from which nearly all stats are computed.</summary>
    public int Power => 10 + 6 * (Tier - 1) + 2 * (Tier - 1) * (Tier - 1);

    /// <summary>Returns <see cref="Power"/> times <paramref name="share"/>, as a stat of the item. Each enchant level adds about a fifteenth.</summary>
    public int Share(double share) => Share(share, leastRise: 0);

    /// <summary>Returns the damage of an item, to which each enchant level adds at least 1.</summary>
    public int Damage(double share) => Share(share, leastRise: Enchant);

    int Share(double share, int leastRise)
    {
        var value = Math.Max(1, Power * share);
        return (int)(Math.Round(value, MidpointRounding.AwayFromZero) + Math.Max(leastRise, Math.Ceiling(value * Enchant / 15)));
    }
}
