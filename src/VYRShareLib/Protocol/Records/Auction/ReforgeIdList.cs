using System.Globalization;

namespace VYRShareLib;

/// <summary>The reforge ids of an auctioned item travel as one text, in slot order with colons between.</summary>
static class ReforgeIdList
{
    /// <summary>Fills the item's reforge slots. A part that is no number throws. Parts beyond the tenth are left out.</summary>
    public static void Read(string? text, Item item, bool endsAtGap)
    {
        if (string.IsNullOrEmpty(text))
            return;
        var parts = text.Split(':');
        for (var i = 0; i < parts.Length && i < 10; i++)
        {
            if (parts[i].Length > 0)
                Store(item, i, int.Parse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture));
            else if (endsAtGap)
                return;
        }
    }

    static void Store(Item item, int slot, int id)
    {
        switch (slot)
        {
            case 0: item.reforgeId1 = id; break;
            case 1: item.reforgeId2 = id; break;
            case 2: item.reforgeId3 = id; break;
            case 3: item.reforgeId4 = id; break;
            case 4: item.reforgeId5 = id; break;
            case 5: item.reforgeId6 = id; break;
            case 6: item.reforgeId7 = id; break;
            case 7: item.reforgeId8 = id; break;
            case 8: item.reforgeId9 = id; break;
            case 9: item.reforgeId10 = id; break;
        }
    }
}
