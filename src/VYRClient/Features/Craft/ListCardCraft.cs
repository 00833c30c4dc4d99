/*
 * Fills one row of the craft list, which is either the heading of a sub-type or a single recipe. A
 * null recipe in the row's data makes it a heading. SetData stores that data and draws the name,
 * icon and product from it. RefreshBadges reads the stored data to ask the window what can be
 * crafted, so it has to run after SetData.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A row of the craft list, for a sub-type or a recipe.</summary>
public class ListCardCraft : UICard
{
    CardItem itemCard = null!;

    public CraftData Data { get; private set; }

    public void SetData(CraftData row, bool isOpen, bool isChosen)
    {
        Data = row;
        SetVisible("obj_type", row.recipe is null);
        SetVisible("obj_kind", row.recipe is not null);
        SetVisible("obj_btn_pressed", isChosen);
        SetVisible("obj_select", isChosen);
        SetVisible("spr_arrowUp", isOpen);
        SetVisible("spr_arrowDown", !isOpen);
        SetLabel("lbl_name", Localization.Get(row.sub.subTypeLocalKey));

        // For a sub-type, use its first recipe, whose product's icon is in the same folder as the sub-type's icon.
        var shown = row.recipe ?? DataManager.Instance.GetCraftRecipe(row.sub.type, row.sub.subType).FirstOrDefault();
        var product = shown is null ? null : DataManager.Instance.GetItemData(shown.craftItem);
        if (product is not null)
        {
            var path = ItemUtil.GetIconPath(product);
            // A heading keeps the folder of the product's icon and swaps the file name: "a/b/x"
            // with the icon "y" becomes "a/b/y". Without a slash, LastIndexOf returns -1, the
            // slice is empty and the icon name stands alone.
            if (row.recipe is null && row.sub.subTypeIcon is { Length: > 0 } icon)
                path = path[..(path.LastIndexOf('/') + 1)] + icon;
            SetTexture("spr_icon", path);
        }
        SetLabel("lbl_name1", ItemUtil.GetItemName(product).Trim());
        itemCard.ShowItem(product, count: 0); // 0 shows no number
        itemCard.ShowWhetherWearable();
    }

    public void RefreshBadges(WindowCraft window) =>
        SetVisible("spr_badge", Data.recipe is { } recipe ? window.GetCanCraftByCraftId(recipe.craftId) : window.GetCanCraftBySubType(Data.sub.subType));

    protected override void OnInit()
    {
        itemCard = CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!;
        // Reads itemData at the moment of the click, so this handler follows the product that the
        // row shows by then.
        itemCard.EventSelect = _ => ShowItemInfo(itemCard.itemData!);
    }

    static void ShowItemInfo(ItemData product) => ItemComparison.ItemDetailInfo(new Item { itemId = product.itemId, itemData = product });
}
