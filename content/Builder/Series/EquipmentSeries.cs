using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the texts of equipment, and its table rows for items, the auction house and the smithy's shop.</summary>
static class EquipmentSeries
{
    /// <summary><c>ShopMargin</c>: price in the smithy's shop, as a multiple of what merchants pay.</summary>
    const int Smithy = 3, FirstShopId = 101, ShopTiers = 4, ShopMargin = 12;

    const int Unlimited = -1, MythSkills = 1, ShardSet = 100;

    /// <summary>Value of <see cref="ItemData.isMoveType"/> for items that players can trade and move between their characters.</summary>
    public const int Tradable = 3;

    const string Health = "maxHp";

    /// <summary>Ids of the effects on valuable dropped items. 0 is the usual effect.</summary>
    const int VioletLoot = 16, GoldenLoot = 17;

    public static void Write(string tables, string texts)
    {
        SeriesSection.Write(Path.Combine(tables, "itemdata.json"), "Equipment",
            Pieces((line, tier) => Enumerable.Range(0, line.TopEnchant + 1).Select(enchant => Item(line, new Piece(tier, enchant)))));
        SeriesSection.Write(Path.Combine(tables, "auctionData.json"), "Equipment", Pieces((line, tier) => [Offer(line, tier)]));
        SeriesSection.Write(Path.Combine(tables, "ShopItemData.json"), "Equipment", GetShopItems());
        WriteTexts(Path.Combine(texts, "equipment.csv"));
    }

    static IEnumerable<string> GetShopItems()
    {
        var id = FirstShopId;
        foreach (var line in EquipmentLines.All.Where(line => line.Kind is EquipmentKind.Weapon or EquipmentKind.Armour))
        {
            for (var tier = 1; tier <= Math.Min(line.Tiers, ShopTiers); tier++)
            {
                yield return Row(("id", id), ("shopGroup", Smithy), ("itemID", line.ItemOf(tier)), ("buyType", (int)eCurrencyType.Gold), ("buyPrice", line.PriceOf(tier) * ShopMargin), ("dailyCount", Unlimited));
                id++;
            }
        }
    }

    /// <summary>Calls <paramref name="rows"/> for each tier of each equipment line, and returns all table rows that it creates.</summary>
    static IEnumerable<string> Pieces(Func<EquipmentLine, int, IEnumerable<string>> rows) =>
        EquipmentLines.All.SelectMany(line => Enumerable.Range(1, line.Tiers).SelectMany(tier => rows(line, tier)));

    static string Item(EquipmentLine line, Piece piece)
    {
        var tier = piece.Tier;
        var group = line.GroupOf(tier);
        var price = line.PriceOf(tier) * (10 + piece.Enchant) / 10;
        var isShard = line.Kind == EquipmentKind.Shard;
        var isWeapon = line.Kind == EquipmentKind.Weapon;
        var skill = isWeapon && tier == (int)eItemGrade.Myth ? MythSkills : 0;
        var stats = Row([.. StatsOf(line, piece).Select(stat => (stat.Stat, (object?)stat.Value))]);
        return Row(("itemId", line.ItemOf(tier, piece.Enchant)), ("itemName", $"Item_{group}"), ("itemType", line.Type),
            ("itemLevel", EquipmentLine.LevelOf(tier)), ("itemRank", tier), ("itemSkill", skill),
            ("equipSlot", line.Slot), ("equipHand", line.Hand == eEquipHand.None ? null : line.Hand),
            ("equipClassType", line.Classes), ("useBulletCount", isWeapon ? 1 : 0), ("setItemGroup", isShard ? ShardSet : SetOf(tier)),
            ("isEnchantable", true), ("enchantRateGroup", (int)line.Kind), ("enchantNum", piece.Enchant), ("enchantGroup", group),
            ("isMoveType", Tradable), ("defaultPrice", price), ("itemPkDrop", tier < (int)eItemGrade.Legend), ("restorePrice", price * 2),
            ("salvagePrice", price / 50), ("salvageGroup", EquipmentLine.SalvageGroupOf(line.Kind, tier)),
            ("isReforge", !isShard), ("reforgeGroupId", isShard ? 0 : (int)line.Kind),
            ("ItemCategory", CategoryOf(line)), ("modelId", line.Type == eItemType.armor ? ModelOf(line, tier) : 0), ("prefab", line.PrefabOf(tier)),
            ("description", $"Equipment_{(int)line.Type}{line.Number}_Desc"), ("icon", string.Format(line.Icon, tier)),
            ("getPopup", tier > (int)eItemGrade.Normal), ("dropEffect", DropEffectOf(tier)), ("battleStat", new Raw(stats)));
    }

    /// <summary>Returns an item's stats. Adds health if needed, so that each enchant level raises a stat.</summary>
    static IEnumerable<(string Stat, int Value)> StatsOf(EquipmentLine line, Piece piece)
    {
        var stats = line.Stats(piece);
        var risesAlready = line.Kind == EquipmentKind.Weapon || stats.Any(stat => stat.Stat == Health);
        return risesAlready ? stats : [.. stats, (Health, piece.Enchant * piece.Power / 5)];
    }

    /// <summary>Returns the id of a tier's equipment set, or 0 if it has none.</summary>
    public static int SetOf(int tier) =>
        (eItemGrade)tier switch
        {
            eItemGrade.Rare or eItemGrade.Epic => 150,
            eItemGrade.Hero => 200,
            eItemGrade.Legend => 300,
            eItemGrade.Myth => 400,
            _ => 0,
        };

    /// <summary>Returns the category by which the game groups items in lists.</summary>
    static int CategoryOf(EquipmentLine line) =>
        line.Kind switch
        {
            EquipmentKind.Weapon => line.Slot == eEquipSlot.WeaponTwo ? 2 : 1,
            EquipmentKind.Armour => 3,
            EquipmentKind.Accessory => 4,
            _ => 5,
        };

    /// <summary>Returns the model id of body armour. Only the first two tiers have their own models.</summary>
    static int ModelOf(EquipmentLine line, int tier)
    {
        // Starts at 1, because rank 0 is the look of new characters.
        var rank = tier switch { < 3 => tier, < (int)eItemGrade.Legend => 3, _ => 4 };
        return line.Number + 10 * rank;
    }

    static int DropEffectOf(int tier) =>
        tier switch { >= (int)eItemGrade.Legend => GoldenLoot, >= (int)eItemGrade.Epic => VioletLoot, _ => 0 };

    static string Offer(EquipmentLine line, int tier) =>
        Row(("auctionId", line.GroupOf(tier)), ("itemId", line.ItemOf(tier)), ("enchantGroup", line.GroupOf(tier)), ("type", line.AuctionSubType / 100), ("subType", line.AuctionSubType));

    static void WriteTexts(string path)
    {
        var lines = new List<string> { "KEY,한국어,English,中文" };
        foreach (var line in EquipmentLines.All)
        {
            for (var tier = 1; tier <= line.Tiers; tier++)
                lines.Add(EquipmentLines.GetName(line, tier).ToLine($"Item_{line.GroupOf(tier)}"));
            lines.Add(line.Description.ToLine($"Equipment_{(int)line.Type}{line.Number}_Desc"));
        }
        SeriesFile.Write(path, "names of equipment", string.Join('\n', lines) + "\n");
    }
}
