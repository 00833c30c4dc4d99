using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Runs a craft: fills the progress bar, and then sends the request.
public partial class WindowCraft
{
    /// <summary>The request is sent this many seconds before the progress bar would be full.</summary>
    const float RequestLead = 0.1f;

    const float NoticeSeconds = 3;

    enum eRun { None, Filling, Requested }

    static eRun run;
    Coroutine? coCraft;

    /// <summary>Whether a craft is running, from its start until the reply. False while the window is closed.</summary>
    public static bool Crafting => run != eRun.None;

    /// <summary>Whether the craft waits for the server's reply. It can no longer be cancelled then.</summary>
    public static bool Waiting => run == eRun.Requested;

    /// <summary>Ends the craft that waits for the reply. A newer craft that is not yet requested goes on.</summary>
    public static void OnReply()
    {
        if (Waiting)
            run = eRun.None;
    }

    /// <summary>Whether a craft is running. If so, shows the player that it must be cancelled first.</summary>
    public static bool RefuseWhileCrafting()
    {
        if (Crafting)
            Toast.Say("UICraftMsgNeedCancelCraft");
        return Crafting;
    }

    /// <param name="successnum">number of successful crafts, including those that gave a bonus item</param>
    public void SetCraftItemResult(int craftRecipeID, int failnum, int successnum, List<ItemIdCountPair> greatRewardItems)
    {
        var type = CardCraftResult.eCraftResultType.Both;
        if (successnum == 0)
            type = CardCraftResult.eCraftResultType.Fail;
        else if (failnum == 0)
            type = CardCraftResult.eCraftResultType.Success;
        if (failnum + successnum + greatRewardItems.Count > 0)
            PopupCraftResult.Show(craftRecipeID, type, successnum, failnum, greatRewardItems);
    }

    static void ShowNotice(string key) => PopupHudMessageBox.Show(Localization.Get(key), NoticeSeconds, delayTime: 0);

    /// <summary>Whether the craft would use up reforged equipment, because the player has too few pieces without reforge.</summary>
    static bool isReforgeEquipItem(List<ItemIdCountPair> materials, long count) => materials.Exists(material =>
    {
        InventoryManager.instance.GetItem_ByItemId(material.itemId, out var pieces, isLock: false);
        return pieces.Exists(piece => piece.IsReforge()) && pieces.Count(piece => !piece.IsReforge()) < material.count * count;
    });

    bool CheckCraftAboutServerLimitCraft(CraftRecipeTable recipe) => !IsLimited || currentServerItemCount < recipe.craftLimitCount;
    bool CheckCraftAboutServerLimitCraftForInventory() => !IsLimited || InventoryManager.instance.GetEmptyBackpackSpace() >= selectCraftCount;

    /// <summary>Returns the text key of the reason why the recipe cannot be crafted, or null.</summary>
    string? ReasonNotToCraft(CraftRecipeTable recipe) =>
        !CheckCraftAboutServerLimitCraft(recipe) ? "UI_Limited_Server_Product_Message_1"
        : !CheckCraftAboutServerLimitCraftForInventory() ? "UIInventoryLack" // limited recipes need an empty slot for each craft
        : isLackStuff ? "UICraftResourceNotEnough"
        : ItemCraftManager.HeldMoney(recipe) < selectCraftCount * recipe.moneyValue ? "UICraftMoneyNotEnough"
        : null;

    void OnBtnCraft(bool isButtonEnabled)
    {
        if (currentCraftTable is not { } recipe || Waiting)
            return;
        if (Crafting)
            CancelCraft();
        else if (ReasonNotToCraft(recipe) is { } reason)
            ShowNotice(reason);
        // Asks for the count if it is 0, or if the button is still disabled for a past reason.
        else if (selectCraftCount == 0 || !isButtonEnabled)
            Toast.Say("UICraftInputAmount1");
        else if (recipe.isContainEquip && isReforgeEquipItem(recipe.listRecipe!, selectCraftCount))
            PopUpMessageBox.Show(Localization.Get("UICraft"), Localization.Get("UICraftResourceNotEnough_forge"), PopUpMessageBox.ePopupType.OkCancel, OnCheckCraft);
        else
            StartCraft();
    }

    void OnCheckCraft(PopUpMessageBox.ePopupResult result, object? obj)
    {
        if (result == PopUpMessageBox.ePopupResult.Ok && IsActiveAndEnabled)
            StartCraft();
    }

    void StartCraft()
    {
        StopCoroutine(coCraft);
        run = eRun.Filling;
        ShowRun(isRunning: true);
        coCraft = StartCoroutine(CoCrafting(currentCraftTable!, selectCraftCount));
        // Ignores the second click of a double click, because the button now cancels the craft.
        UIEvents.BlockInput(GetUIEventObject(BtnCraftUIEventKey)!.Object);
    }

    void CancelCraft()
    {
        run = eRun.None;
        StopCoroutine(coCraft);
        directShow = true; // unfolding a sub-type then selects the recipe at the position of the current one, not the first
        ShowRun(isRunning: false);
        ShowNotice("UICraftCanceled1");
    }

    IEnumerator CoCrafting(CraftRecipeTable recipe, long count)
    {
        float seconds = DataManager.Instance.GetConfigConstatant().craftWaitingSeconds;
        for (var elapsed = 0f; elapsed < seconds - RequestLead; elapsed += Clock.Delta)
        {
            SetProgressBar("obj_craftProgress", elapsed / seconds);
            yield return null;
        }
        run = eRun.Requested;
        directShow = true; // unfolding a sub-type then selects the recipe at the position of the current one, not the first
        ShowRun(isRunning: false);
        var replacements = _replaceStuffItemInfoDic.ToDictionary(choice => choice.Key, choice => choice.Value.itemID);
        var materials = Materials.GroupBy(card => card.itemData.itemId).ToDictionary(cards => cards.Key, cards => cards.Sum(card => card.needCount));
        ZonePacketHandler.SendItemCraft(recipe.craftId, count, replacements, materials);
    }

    void ShowRun(bool isRunning)
    {
        SetVisible("obj_crafting", isRunning);
        SetVisible("lbl_infodesc", !isRunning);
        SetLabelFromLocalize("lbl_crafting", isRunning ? "UICancel" : "UICraft");
    }
}
