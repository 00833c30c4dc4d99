using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows items as cards in grids and slots of windows.</summary>
public static class ItemSlots
{
    /// <summary>Fills a grid with item cards. Items with a count below 1 show no number.</summary>
    public static List<CardItem> ShowRewards(Grid grid, IReadOnlyList<int>? itemIds, IReadOnlyList<int>? counts)
    {
        var cards = CardGrid.Fill(grid, itemIds?.Count ?? 0, "CardItem", CardItem.CreateItemCard, (card, i) =>
        {
            var count = i < counts?.Count ? counts[i] : 0;
            card.SetPossibleTooltip(true);
            card.SetNotShowNumber(count < 1);
            card.ShowItem(UITables.ItemData(itemIds![i]), count);
        });
        CardGrid.ResetScroll(grid);
        return cards;
    }

    /// <summary>Shows an item in a slot of a window. Hides the slot if <paramref name="item"/> is null.</summary>
    public static void ShowInSlot(this UIBase ui, string slotKey, ItemData? item, long count)
    {
        ui.SetVisible(slotKey, item is not null);
        if (item is null || !ui.TryGetUIEventObject(slotKey, out var slot))
            return;
        var card = slot.Object.GetInChildren<CardItem>(inactiveToo: true);
        if (card == null)
            card = CardItem.CreateItemCard(slot.Object)!;
        card.ShowItem(item, count);
        card.Show();
    }
}
