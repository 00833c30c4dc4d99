using VYRShareLib;

namespace Builder.Series;

/// <summary>How a line of equipment is enchanted, reforged and broken down: also the number of its groups in those tables.</summary>
enum EquipmentKind
{
    Weapon = 1,
    Armour = 2,
    Accessory = 3,
    Shard = 4,
}

/// <summary>What a line is made of.</summary>
enum Stuff
{
    Metal,
    Wood,
    Leather,
    Cloth,
    Jewel,
    Element,
}

/// <summary>A sort of equipment, such as longbows, which exists in several tiers.</summary>
/// <param name="Number">tells lines of the same type apart</param>
/// <param name="Classes">bits of the classes that may wear it</param>
/// <param name="Icon">the picture; "{0}" stands for the tier</param>
/// <param name="Prefab">what the character holds; better tiers hold another (see <see cref="PrefabOf"/>)</param>
/// <param name="Stats">what it gives, by its power, tier and enchant level</param>
sealed record EquipmentLine(
    eItemType Type, int Number, EquipmentKind Kind, Stuff Stuff, eEquipSlot Slot, eEquipHand Hand, int Classes, string Icon, string Prefab,
    int AuctionSubType, Words Name, Words Description, Func<Piece, (string Stat, int Value)[]> Stats)
{
    public const int All = 255, Warrior = 1, Assassin = 2, Archer = 4, Sorcerer = 8;

    static readonly int[] levels = [1, 10, 20, 30, 40, 50, 60];

    public int Tiers => Kind == EquipmentKind.Shard ? 5 : levels.Length;
    public int TopEnchant => Kind == EquipmentKind.Accessory ? 7 : 10;

    /// <summary>The enchant group: the type, the number of the line and the tier.</summary>
    public int GroupOf(int tier) => (int)Type * 100 + Number * 10 + tier;

    /// <summary>The item: its enchant group and two digits for the enchant level.</summary>
    public int ItemOf(int tier, int enchant = 0) => GroupOf(tier) * 100 + enchant;

    /// <summary>Returns the model of a tier, whose outline shows from far away how good the item is. Null if the character holds nothing.</summary>
    public string? PrefabOf(int tier)
    {
        if (Prefab == "")
            return null;
        return Prefab + tier switch { < 3 => "", < 5 => "_silver", 5 => "_dragonfire", 6 => "_starfall", _ => "_alderic" };
    }

    /// <summary>What shops pay for it.</summary>
    public int PriceOf(int tier) => PriceOf(Kind, tier);

    public static int PriceOf(EquipmentKind kind, int tier) => tier * tier * tier * (kind == EquipmentKind.Weapon ? 75 : 50);

    public static int LevelOf(int tier) => levels[tier - 1];

    /// <summary>The highest tier that a character of the level can wear.</summary>
    public static int TierAt(int level) => levels.Count(needed => needed <= level);
}

/// <summary>An item of a line.</summary>
readonly record struct Piece(int Tier, int Enchant)
{
    /// <summary>The damage of an ordinary weapon; everything else is measured by it.</summary>
    public int Power => 10 + 6 * (Tier - 1) + 2 * (Tier - 1) * (Tier - 1);

    /// <summary>Returns a stat as a fraction of the power. Each enchant level raises it by a fifteenth, the first one by at least 1.</summary>
    public int Share(double share) => Share(share, leastRise: 0);

    /// <summary>Returns a damage as a fraction of the power. Each enchant level raises it by at least 1.</summary>
    public int Damage(double share) => Share(share, leastRise: Enchant);

    int Share(double share, int leastRise)
    {
        var value = Math.Max(1, Power * share);
        return (int)(Math.Round(value, MidpointRounding.AwayFromZero) + Math.Max(leastRise, Math.Ceiling(value * Enchant / 15)));
    }
}
