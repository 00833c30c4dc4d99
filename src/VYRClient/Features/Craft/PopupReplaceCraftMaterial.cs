/*
 * Offers the items of a replace group in place of one material of the current recipe. Reset
 * remembers the material card that opened the popup and lists the group. A choice goes through
 * CloseWith to the craft window, either as the new material for that card or as a switch to
 * another recipe with its replacements. The popup then closes.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the replacements for a material, and passes the selected one to the craft window.</summary>
public class PopupReplaceCraftMaterial : UIPopup2
{
    readonly List<CardReplaceCraftMaterial> _cards = [];
    ListCardCraftStuff _referMaterialCardUI = null!;

    public void Reset(int recipeReplaceGroupID, ListCardCraftStuff referMaterialCardUI)
    {
        _referMaterialCardUI = referMaterialCardUI;
        // An unknown group gives an empty list.
        var group = DataManager.Instance.GetCraftRecipeReplaceGroup(recipeReplaceGroupID) ?? [];
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid"), _cards, group.Values, (card, row) => card.Reset(row.itemId, row.itemCount));
        GetUIEventObjectMust<ScrollView>("scroll_view").ResetPosition();
    }

    public void ReplaceMaterialItem(ItemData materialItemData, int needCount) =>
        CloseWith(window => window.OnReplaceStuffItem(_referMaterialCardUI, materialItemData, needCount));

    public void GoToCraft(CraftRecipeTable craftRecipe, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> replacements) =>
        CloseWith(window => window.ChangeCraftRecipe(craftRecipe, replacements));

    public void Close() => UIManager.Instance.DeleteUI(ID);

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        Close();
        isPopStack = true;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            Close();
    }

    void CloseWith(Action<WindowCraft> choice)
    {
        // If the craft window is no longer shown, the choice is dropped and the popup just closes.
        if (UIManager.Shown<WindowCraft>() is { } window)
            choice(window);
        Close();
    }
}
