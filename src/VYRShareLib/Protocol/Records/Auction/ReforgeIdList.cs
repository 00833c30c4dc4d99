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
