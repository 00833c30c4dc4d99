using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Writes the table rows of costumes at each enchant level. The texts are written by hand.</summary>
/// <remarks>An item has only one model, so each class has its own items for a costume.</remarks>
static class CostumeSeries
{
    const int FirstGroup = 1501, FirstModel = 511, Classes = 4, TopEnchant = 10, TopWeaponEnchant = 10;

    /// <summary>Index of the first class with a female character.</summary>
    const int FirstWoman = 2;

    static readonly (int Grade, string Model)[] costumes =
    [
        (1, "wayfarer"), (1, "festival"), (1, "hunter"), (2, "captain"), (2, "guard"), (3, "masquerade"), (3, "winter"), (4, "lion"), (5, "starwalker"),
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

    /// <summary>Returns the rows that keep weapons visible while a costume is worn.</summary>
    static IEnumerable<string> GetWeapons()
    {
        var id = 0;
        foreach (var (costume, wearer) in Cuts())
        {
            var group = GroupOf(costume, wearer);
            var weapons = EquipmentLines.All.Where(line => line.Hand != eEquipHand.None && (line.Classes & (1 << wearer)) != 0);
            foreach (var (slot, hand) in weapons.Select(line => (line.Slot, line.Hand)).Distinct())
            {
                for (var enchant = 0; enchant <= TopWeaponEnchant; enchant++)
                {
                    id++;
                    yield return Row(("Id", id), ("enchantGroupId", group), ("weaponLevel", enchant), ("equipSlot", slot), ("equipHand", hand), ("showOriginalWeapon", true));
                }
            }
        }
    }
}
