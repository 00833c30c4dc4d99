/*
 * Shows one possible replacement for a craft material, with its counts and at most one button.
 * Reset fills the card, picks the button and keeps the needed count, the recipe and the recipe's
 * own replacements. A click then hands these to the open PopupReplaceCraftMaterial, or opens the
 * information on where to get the item.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A replacement for a material, with a button to use it, craft it or find it.</summary>
public class CardReplaceCraftMaterial : UICard
{
    const string UIObjKeyIconItem = "icon_item", UIObjKeyBtnReplace = "btn_replace", UIObjKeyBtnSource = "btn_source", UIObjKeyBtnCraft = "btn_craft";

    /// <summary>
    /// Refilled by GetCanCraftByItemID, with positions in the recipe as keys. The popup receives
    /// this same instance.
    /// </summary>
    readonly Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> _replaceStuffItemInfoDic = [];
    CardItem _cardItem = null!;
    /// <summary>
    /// Set only when Reset searches for a recipe. Otherwise it keeps its earlier value, but the
    /// craft button is then hidden.
    /// </summary>
    CraftRecipeTable? _craftRecipeTable;
    int _needCount;

    public void Reset(int itemID, int needCount)
    {
        var row = DataManager.Instance.GetItemData(itemID);
        var bags = InventoryManager.instance;
        var owned = bags.GetItemHaveCount_byItemId(itemID);
        var stored = bags.GetItemHaveCount_byItemId_InventoryType(eInventoryType.Warehouse, itemID);
        _needCount = needCount;
        _cardItem.ShowItem(row, count: 0); // 0 shows no number
        SetLabel("label_item_name", ItemUtil.GetItemName(row).Trim());
        SetCountInfo(needCount, owned, stored);
        // Owning enough comes first and saves the recipe search. With 5 needed, owning 5 offers
        // replacement. Owning 3 offers crafting if a recipe's materials are there, otherwise the
        // source, or no button if none is known.
        if (owned >= needCount)
        {
            SetExclusiveBtnShow(UIObjKeyBtnReplace);
            return;
        }
        var canCraft = ItemCraftManager.Instance.GetCanCraftByItemID(itemID, out _craftRecipeTable, _replaceStuffItemInfoDic);
        if (canCraft)
            SetExclusiveBtnShow(UIObjKeyBtnCraft);
        else
            SetExclusiveBtnShow(row?.HasGetInfo() == true ? UIObjKeyBtnSource : null);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Does nothing if the card has no item row or the popup is no longer shown.
        if (type != UIEventType.Click || _cardItem.itemData is not { } row
            || UIManager.Shown<PopupReplaceCraftMaterial>() is not { } popup)
            return;
        if (key == UIObjKeyBtnReplace)
            popup.ReplaceMaterialItem(row, _needCount);
        else if (key == UIObjKeyBtnCraft)
            popup.GoToCraft(_craftRecipeTable!, _replaceStuffItemInfoDic);
        else if (key == UIObjKeyBtnSource)
            PopupGainInfoTooltip.OpenFrom(row);
    }

    protected override void OnInit() => _cardItem = CardItem.CreateItemCard(GetUIEventObject(UIObjKeyIconItem)!.Object)!;

    /// <summary>
    /// With 5 needed, 3 owned and 12 in the warehouse, the text is 5/3/(12), in red. The warehouse
    /// count affects neither the colour nor the buttons.
    /// </summary>
    void SetCountInfo(int needed, long owned, long stored) =>
        SetLabel("label_count_info", UIUtil.RedIf(owned < needed, $"{needed:N0}/{owned:N0}/({stored:N0})"));

    /// <summary>
    /// Null matches no key and hides all three buttons.
    /// </summary>
    void SetExclusiveBtnShow(string? shown)
    {
        foreach (var key in (ReadOnlySpan<string>)[UIObjKeyBtnReplace, UIObjKeyBtnCraft, UIObjKeyBtnSource])
            SetVisible(key, key == shown);
    }
}
