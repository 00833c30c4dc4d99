using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>What the screens of dungeons, raids and the colosseum do alike.</summary>
public static class DungeonUtil
{
    public static ZoneSettingData? CurrentZone => ZoneManager.IsInstall ? ZoneManager.Instance.GetCurrentZoneSettingData() : null;

    /// <summary>0 without a player.</summary>
    public static int OwnLevel => ZonePlayer.IsInstall ? ZonePlayer.Instance.PCLevel : 0;

    /// <summary>How much the player has of a currency, or of an item in the backpack.</summary>
    public static long Owned(ItemData item) => item.IsGold() ? Wallet.Gold : item.IsCash() ? Wallet.Cash : InventoryManager.instance.GetBackpackItemCount(item.itemId);

    /// <summary>The name of a character's row; empty without one.</summary>
    public static string NameOf(int characterId) => Localization.Get(DataManager.Instance.GetCharacterStatData(characterId)?.Base?.name) ?? "";

    public static string TwoLines(string firstKey, string secondKey) => $"{Localization.Get(firstKey)}\n{Localization.Get(secondKey)}";

    public static PopUpPrice.ResultDelegate WhenPaid(Action act) => result =>
    {
        if (result == PopUpPrice.ePopupResult.One)
            act();
    };

    /// <summary>Says in a box why something cannot be done. Always false, for the check that it ends.</summary>
    public static bool Refuse(string textKey)
    {
        PopUpMessageBox.Show("", Localization.Get(textKey), PopUpMessageBox.ePopupType.Ok);
        return false;
    }

    /// <summary>Toasts the reason, if there is one. True without.</summary>
    public static bool Passes(string? refusalKey, bool isTold = true)
    {
        if (refusalKey is not null && isTold)
            Toast.Say(refusalKey);
        return refusalKey is null;
    }

    /// <summary>Clears the screen for a popup.</summary>
    public static void HideOthers(UIBase popup, params Type[] exceptPopups)
    {
        UIManager.Instance.AllHide(UIType.Window, popup, null);
        UIManager.Instance.AllHide(UIType.Popup, popup, exceptPopups);
    }

    public static void ShowHudWidgets(bool isShown)
    {
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || UIZoneHUD.GetInstance() is not { } hud)
            return;
        if (isShown)
            hud.ShowWidgetUI();
        else
            hud.HideWidgetUI();
    }

    /// <summary>No name leaves the picture as it is.</summary>
    public static void SetPicture(this UIBase ui, string key, string folder, string? name)
    {
        if (!string.IsNullOrEmpty(name))
            ui.SetTexture(key, HudUtil.PathOf(folder, name));
    }

    /// <summary>Fills a grid with item cards that tell of their items. A count below 1, or none, shows no number.</summary>
    public static List<CardItem> ShowRewards(Grid grid, IReadOnlyList<int>? itemIds, IReadOnlyList<int>? counts)
    {
        var cards = CardGrid.Fill(grid, itemIds?.Count ?? 0, "CardItem", CardItem.CreateItemCard, (card, i) =>
        {
            var count = i < counts?.Count ? counts[i] : 0;
            card.SetPossibleTooltip(true);
            card.SetNotShowNumber(count < 1);
            card.ShowItem(UITables.ItemData(itemIds![i]), count);
        });
        ResetScroll(grid);
        return cards;
    }

    public static void ResetScroll(Grid grid)
    {
        if (grid.Object.GetInParents<ScrollView>() is { } scroll)
            scroll.ResetPosition();
    }

    /// <summary>Shows one item in a slot of a window; without an item the slot is hidden.</summary>
    public static void ShowInSlot(this UIBase ui, string slotKey, ItemData? item, long count)
    {
        ui.SetVisible(slotKey, item is not null);
        if (item is null || !ui.TryGetUIEventObject(slotKey, out var slot))
            return;
        var card = slot.Object.GetInChildren<CardItem>(true);
        if (card == null)
            card = CardItem.CreateItemCard(slot.Object)!;
        card.ShowItem(item, count);
        card.Show();
    }

    /// <summary>What a zone gives the player's class, if that is exactly one thing.</summary>
    public static RewardData? OnlyReward(ZoneSettingData zone) =>
        ZonePlayer.OwnCharacter is { } own
        && DataManager.Instance.GetRewardArray(zone.GetRewardGroupId(), CharacterUtil.GetCharacterClassType(own.GetCharacterAi().charId)) is [var only] ? only : null;
}
