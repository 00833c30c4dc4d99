/*
 * Shows one material of the selected recipe with its owned, stored and needed amounts, and works
 * out how many crafts it covers. WindowCraft fills the card through Reset and reads canCraftCount
 * and isLack from it. One button opens the replacement popup, which gets this card so that the
 * choice can come back to its index. The other switches the window to the recipe that makes the
 * material.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A material of the current recipe. The card's index is the material's index in the recipe.</summary>
public class ListCardCraftStuff : UICard
{
    public const string UIObjKeyBtnReplace = "btn_replace";

    CardItem currentItem = null!;

    public ItemData itemData { get; private set; } = null!;
    public long needCount { get; private set; }
    public long canCraftCount { get; private set; }
    /// <summary>
    /// Starts as true, so a card that was not filled yet does not pass for a covered material.
    /// </summary>
    public bool isLack { get; private set; } = true;
    public int recipeReplaceGroupID { get; private set; }

    /// <param name="count">number of this material that one craft needs</param>
    public void Reset(int position, ItemData material, long count, int replaceGroup)
    {
        index = position;
        itemData = material;
        needCount = count;
        recipeReplaceGroupID = replaceGroup;
        var owned = InventoryManager.instance.GetItemHaveCount_byItemId(material.itemId, isLock: false); // without locked items
        isLack = owned < count;
        // Integer division drops the remainder: 17 owned with 5 needed give 3 crafts. A count of 0
        // is handled apart to avoid a division by zero.
        canCraftCount = count == 0 ? 0 : owned / count;
        SetLabel("lbl_havecount", UIUtil.RedIf(isLack, $"{owned}"));
        SetLabel("lbl_craftStorage", $"({InventoryManager.instance.GetItemHaveCount_byItemId_InventoryType(eInventoryType.Warehouse, material.itemId)})");
        currentItem.ShowItem(material, count: 0); // 0 shows no number
        SetLabel("lbl_name", ItemUtil.GetItemName(material).Trim());
        SetLabel("lbl_totalneedcount", $"{count}");
        SetVisible("obj_source", material.HasGetInfo());
        SetVisible("btn_craft", ItemUtil.IsCraftItemList(material.itemId));
        SetVisible(UIObjKeyBtnReplace, replaceGroup != 0);
        // Clears the mark that the card may still have from the material it showed before.
        SetSelect(false);
    }

    public void SetSelect(bool isSelected) => SetVisible("obj_btn_pressed", isSelected);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // The test for a running craft comes last, so it is called only for a click on one of the
        // two buttons.
        if (type != UIEventType.Click || key is not ("btn_craft" or UIObjKeyBtnReplace) || WindowCraft.RefuseWhileCrafting())
            return;
        if (key == UIObjKeyBtnReplace)
            UIManager.Open<PopupReplaceCraftMaterial>()!.Reset(recipeReplaceGroupID, this);
        else if (ItemUtil.GetCraftRecipeByItemId(itemData.itemId) is { } recipe && UIManager.Find<WindowCraft>() is { } window)
            window.ChangeCraftRecipe(recipe, replacements: null);
    }

    protected override void OnInit()
    {
        currentItem = CardItem.CreateItemCard(GetUIEventObject("obj_item")!.Object)!;
        currentItem.EventSelect = _ =>
        {
            if (itemData.HasGetInfo())
                PopupGainInfoTooltip.OpenFrom(itemData);
        };
    }
}
