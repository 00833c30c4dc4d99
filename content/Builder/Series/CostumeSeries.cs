using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the table rows of costumes at each enchant level. The texts are written by hand.</summary>
/// <remarks>An item has only one model, so each class has its own items for a costume.</remarks>
static class CostumeSeries
{
    const int FirstGroup = 1501, FirstModel = 511, Classes = 4, TopEnchant = 10, TopWeaponEnchant = 10;

    /// <summary>The costume that brings weapons of its own.</summary>
    const string ArmedCostume = "starwalker";

    /// <summary>Enchant level from which a costume's own weapons leave stars behind, and the effect that shows the stars.</summary>
    const int FirstStarryEnchant = 7, StarTrail = 12234;

    /// <summary>Index of the first class with a female character.</summary>
    const int FirstWoman = 2;

    static readonly (int Grade, string Model)[] costumes =
    [
        (1, "wayfarer"), (1, "festival"), (1, "hunter"), (2, "captain"), (2, "guard"), (3, "masquerade"), (3, "winter"), (4, "lion"), (5, ArmedCostume),
    ];

    public static void Write(string tables)
    {
        SeriesSection.Write(Path.Combine(tables, "itemdata.json"), "Costumes", Cuts().SelectMany(cut =>
            Enumerable.Range(0, TopEnchant + 1).Select(enchant => GetItem(cut.Costume, cut.Class, enchant))));
        SeriesSection.Write(Path.Combine(tables, "CostumeStatus.json"), "Costumes", GetWeapons());
    }

    /// <summary>Returns all combinations of a costume and a class, as indices.</summary>
    static IEnumerable<(int Costume, int Class)> Cuts() => Enumerable.Range(0, Classes * costumes.Length).Select(i => (i % costumes.Length, i / costumes.Length));

    public static IEnumerable<int> Grades => costumes.Select(costume => costume.Grade);

    public static int GroupOf(int costume, int wearer) => FirstGroup + costume + 10 * wearer;

    static string GetItem(int costume, int wearer, int enchant)
    {
        var group = GroupOf(costume, wearer);
        var name = $"Item_{FirstGroup + costume}";
        var (grade, model) = costumes[costume];
        var icon = $"item_costume_{model}{(wearer < FirstWoman ? "" : "_f")}";
        var stats = Row(("maxHp", (20 + 8 * enchant) * grade), ("expBonusPer", grade), ("dmg", grade * enchant / 3), ("def", grade * enchant / 3));
        return Row(("itemId", group * 100 + enchant), ("itemName", name), ("itemType", eItemType.costume), ("itemRank", grade), ("isMoveType", EquipmentSeries.Tradable), ("notSell", 1), ("equipSlot", eEquipSlot.Costume),
            ("equipClassType", 1 << wearer), ("modelId", FirstModel + 10 * costume + wearer), ("isEnchantable", true), ("enchantNum", enchant), ("enchantGroup", group),
            ("description", name + "_Desc"), ("icon", icon), ("battleStat", new Raw(stats)));
    }

    /// <summary>Returns the rows of the weapons seen with a costume: the equipped ones, or the costume's own.</summary>
    /// <remarks>A row applies to all weapons of a slot and hand, so a costume's own battle axe also replaces a greatsword.</remarks>
    static IEnumerable<string> GetWeapons()
    {
        var id = 0;
        foreach (var (costume, wearer) in Cuts())
        {
            var group = GroupOf(costume, wearer);
            var hasOwnWeapons = costumes[costume].Model == ArmedCostume;
            var weapons = EquipmentLines.All.Where(line => line.Hand != eEquipHand.None && (line.Classes & (1 << wearer)) != 0);
            foreach (var line in weapons.DistinctBy(line => (line.Slot, line.Hand)))
            {
                var ownWeapon = hasOwnWeapons ? line.Prefab.Replace("models/weapon_", "model/character/weapon/w_star_") : null;
                for (var enchant = 0; enchant <= TopWeaponEnchant; enchant++)
                {
                    id++;
                    var effect = hasOwnWeapons && enchant >= FirstStarryEnchant ? StarTrail : 0;
                    yield return Row(("Id", id), ("enchantGroupId", group), ("weaponLevel", enchant), ("equipSlot", line.Slot), ("equipHand", line.Hand),
                        ("prefab", ownWeapon), ("effectId", effect), ("showOriginalWeapon", !hasOwnWeapons));
                }
            }
        }
    }
}
