using System.Globalization;

namespace VYRShareLib;

/// <summary>Reads the reforge ids of an auctioned item. They are sent as one text: in slot order, separated by colons.</summary>
static class ReforgeIdList
{
    /// <summary>Fills the item's reforge slots. Ignores parts beyond the tenth, and throws for a part that is not a number.</summary>
    /// <param name="endsAtGap">Whether an empty part ends the list. Otherwise only its slot stays as it is.</param>
    public static void Read(string? text, Item item, bool endsAtGap)
    {
        if (string.IsNullOrEmpty(text))
            return;
        var parts = text.Split(':');
        var ids = item.GetReforgeIds();
        for (var i = 0; i < parts.Length && i < Reforged.Slots; i++)
        {
            if (parts[i].Length > 0)
                ids[i] = int.Parse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture);
            else if (endsAtGap)
                break;
        }
        item.SetReforgeIds(ids);
    }
}
