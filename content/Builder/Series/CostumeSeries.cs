using VYRShareLib;
using static Builder.Series.SeriesSection;

namespace Builder.Series;

/// <summary>Costumes at each step of their strengthening, and the weapons that are seen with them. Their names and texts are written by hand.</summary>
static class CostumeSeries
{
    const int FirstGroup = 1501, TopEnchant = 10, TopWeaponEnchant = 10;

    static readonly (int Grade, string Icon)[] costumes =
    [
        (1, "item_cloak_1"), (1, "item_robe_1"), (1, "item_chest_1"), (2, "item_cloak_2"), (2, "item_chest_2"),
        (3, "item_robe_3"), (3, "item_cloak_3"), (4, "item_robe_4"), (5, "item_robe_5"),
    ];

    public static void Write(string tables)
    {
        SeriesSection.Write(Path.Combine(tables, "itemdata.json"), "Costumes", costumes.SelectMany((costume, index) =>
            Enumerable.Range(0, TopEnchant + 1).Select(enchant => GetItem(FirstGroup + index, costume.Grade, costume.Icon, enchant))));
        SeriesSection.Write(Path.Combine(tables, "CostumeStatus.json"), "Costumes", GetWeapons());
    }

    static string GetItem(int group, int grade, string icon, int enchant) =>
        Row(("itemId", group * 100 + enchant), ("itemName", $"Item_{group}"), ("itemType", eItemType.costume), ("itemRank", grade), ("isMoveType", 3), ("notSell", 1), ("equipSlot", eEquipSlot.Costume),
            ("equipClassType", EquipmentLine.All), ("isEnchantable", true), ("enchantNum", enchant), ("enchantGroup", group), ("description", $"Item_{group}_Desc"), ("icon", icon),
            ("battleStat", new Raw(Row(("maxHp", (20 + 8 * enchant) * grade), ("expBonusPer", grade), ("dmg", grade * enchant / 3), ("def", grade * enchant / 3)))));

    /// <summary>Without a row for the slot, the hand and the enchant level of a weapon, a costume would hide it.</summary>
    static IEnumerable<string> GetWeapons()
    {
        var places = EquipmentLines.All.Where(line => line.Hand != eEquipHand.None).Select(line => (line.Slot, line.Hand)).Distinct().ToList();
        int id = 0;
        for (int group = FirstGroup; group < FirstGroup + costumes.Length; group++)
        {
            foreach (var (slot, hand) in places)
            {
                for (int enchant = 0; enchant <= TopWeaponEnchant; enchant++)
                    yield return Row(("Id", ++id), ("enchantGroupId", group), ("weaponLevel", enchant), ("equipSlot", slot), ("equipHand", hand), ("showOriginalWeapon", true));
            }
        }
    }
}
