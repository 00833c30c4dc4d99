/*
 * Shows the selected recipe and keeps its materials, count, cost, craft button and server limit up
 * to date. SetCurrentRecipe stores the position and the replacements, then calls ShowRecipe, which
 * fills the cards, resets the count and, for a limited recipe, asks the server how often it was
 * crafted. The reply can start a countdown, which asks again when it ends. ChangeCraftRecipe first
 * saves the current position and replacements, so that the back button can return one step.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows the selected recipe with its materials, count, cost and limit.
public partial class WindowCraft
{
    /// <summary>
    /// Rates are in millionths, so one percent is 10,000 of them.
    /// </summary>
    const int RatePerPercent = 10_000;
    const float GlowAlpha = 0.4f;

    readonly List<ListCardCraftStuff> listCraftStuff = [];

    /// <summary>Replacement materials of the current and the previous recipe, by the index of the replaced material.</summary>
    Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> _replaceStuffItemInfoDic = [], _replaceStuffItemInfoDicForBack = [];
    CraftRecipeTable? currentCraftTable;

    /// <summary>Position of the previous recipe in the list. The back button selects that recipe again.</summary>
    CraftPosition uiBackPosition;

    CardItem currentRecipeItem = null!;
    Coroutine? coLimitCraftResetRemainTime;
    long selectCraftCount;
    int currentServerItemCount;
    /// <summary>
    /// True from sending a limit request until its reply, so that only one is on its way at a time.
    /// </summary>
    bool _isAskingForLimit;

    /// <summary>
    /// Skips inactive cards, so that cards left from a recipe with more materials don't affect this
    /// one.
    /// </summary>
    IEnumerable<ListCardCraftStuff> Materials => listCraftStuff.Where(card => card.Object.Active);
    bool IsLimited => currentCraftTable?.craftType == eCraftType.Limit;
    bool isLackStuff => Materials.Any(card => card.isLack);

    /// <summary>
    /// 1,000,000 gives "100%", 125,000 gives "12.5%" and 9,999 gives "&lt; 1%". The invariant
    /// culture keeps the decimal point the same in all languages.
    /// </summary>
    public static string RateText(int millionths) =>
        (millionths < RatePerPercent ? "< 1" : ((float)millionths / RatePerPercent).ToString("G7", CultureInfo.InvariantCulture)) + "%";

    public void RefreshRecipe()
    {
        ShowRecipe(currentCraftTable);
        RefreshBadge();
    }

    /// <summary>Shows the recipe of a material. The back button returns to the previous recipe.</summary>
    public void ChangeCraftRecipe(CraftRecipeTable craftRecipe, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo>? replacements)
    {
        // Has to run before InitCraftUI, because it saves the position and the replacements that
        // the next recipe will overwrite.
        if (currentCraftTable is { } previous)
            SetBackButton(previous);
        // Makes a new dictionary, because OnReplaceStuffItem writes to the current one and would
        // otherwise change the caller's, or the one saved for the back button. Null means no
        // replacements.
        InitCraftUI(CraftPosition.Of(craftRecipe), new(replacements ?? []));
    }

    public void OnReplaceStuffItem(ListCardCraftStuff cardStuffItem, ItemData itemDataStuff, int needCount)
    {
        // The index is the key, so a second choice for the same material overwrites the first.
        // ShowRecipe then fills the cards anew, which also resets the selected count.
        _replaceStuffItemInfoDic[cardStuffItem.index] = new(itemDataStuff.itemId, needCount);
        ShowRecipe(currentCraftTable);
    }

    static string RemainingText(TimeSpan left)
    {
        // Has to be tested first: below one minute, all the parts that follow would be empty.
        if (left.TotalMinutes < 1)
            return PartOrEmpty(count: 1, "UI_Limited_Server_Product_UI_Text_5"); // "1 min or less"
        // Parts that are 0 are left out and seconds are dropped: 1 day, 0 hours, 5 minutes and 40
        // seconds show only the day and the 5 minutes.
        return PartOrEmpty(left.Days, "UI_Limited_Server_Product_UI_Text_2") + PartOrEmpty(left.Hours, "UI_Limited_Server_Product_UI_Text_3")
            + PartOrEmpty(left.Minutes, "UI_Limited_Server_Product_UI_Text_4");
    }

    static string PartOrEmpty(int count, string unitKey) => count > 0 ? $"{count}{Localization.Get(unitKey)}" : "";

    void SetBackButton(CraftRecipeTable recipeToReturnTo)
    {
        SetVisible("btn_back", true);
        SetLabel("lbl_back", ItemUtil.GetItemName(recipeToReturnTo.craftItem));
        uiBackPosition = uiPosition;
        _replaceStuffItemInfoDicForBack = _replaceStuffItemInfoDic; // the next recipe gets a dictionary of its own
    }

    void OnBtnBackRecipe()
    {
        if (RefuseWhileCrafting())
            return;
        // Selects the previous recipe again. uiBackPosition is its position in the recipe list.
        InitCraftUI(uiBackPosition, _replaceStuffItemInfoDicForBack);
        // Only one previous recipe is saved, so after this step there is nothing more to go back
        // to.
        SetVisible("btn_back", false);
    }

    void SetCurrentRecipe(CraftRecipeTable recipe, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> materialReplacements)
    {
        uiPosition = CraftPosition.Of(recipe);
        _replaceStuffItemInfoDic = materialReplacements;
        ShowRecipe(recipe);
    }

    void ShowRecipe(CraftRecipeTable? recipe)
    {
        // Set before anything else, because IsLimited, the craft button and the limit request read
        // this field and not the parameter.
        currentCraftTable = recipe;
        SetVisible("obj_right", recipe is not null);
        SetVisible("obj_noRecipe", recipe is null);
        SetVisible("label_limit_craft_info", IsLimited);
        // Runs before the null check, so the countdown and labels of the last recipe also go away
        // when no recipe is selected.
        SetLimitCraft(made: null);
        if (recipe is null)
            return;
        var product = DataManager.Instance.GetItemData(recipe.craftItem);
        currentRecipeItem.ShowItem(product, recipe.craftItemValue);
        currentRecipeItem.ShowWhetherWearable();
        SetLabel("lbl_recipeName", ItemUtil.GetItemName(product).Trim());
        SetLabel("lbl_infodesc", Localization.Get(product?.description));
        var gradeColor = ItemUtil.GetItemGradeColorToHex((eItemGrade)(product?.itemRank ?? 0), includeBorder: false);
        SetSpriteTint("spr_grade", TextParser.HexToColor(gradeColor) with { A = GlowAlpha });
        SetLabel("lbl_rate", RateText(recipe.successRate));
        SetVisible("txt_greatsuccessinfo", recipe.greatRewardGroup > 0);
        recipe.GetNeedMoney(craftCount: 1, out var currency, out _);
        SetVisible(CostTypeGoldIconUIEventKey, currency == eCurrencyType.Gold);
        SetVisible(CostTypeDiaIconUIEventKey, currency != eCurrencyType.Gold);
        CreateCraftStuffCards(recipe);
        // Starts with 0 in the tutorial, where the player must raise the count.
        SetSelectCraftCount(_isOnTutorial ? 0 : 1);
        RequestLimitItemCount();
    }

    void CreateCraftStuffCards(CraftRecipeTable recipe)
    {
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid_stuff"), listCraftStuff, recipe.listRecipe!.Index(), (card, material) =>
        {
            // A replacement chosen for this index wins over the recipe's own material and brings
            // its own needed count.
            var (itemId, count) = _replaceStuffItemInfoDic.GetValueOrDefault(material.Index, new(material.Item.itemId, (int)material.Item.count));
            // The group comes from the recipe's index and not from the shown item, so a material
            // that was already replaced can be replaced again.
            card.Reset(material.Index, DataManager.Instance.GetItemData(itemId)!, count, recipe.listRecipeReplaceGroup![material.Index]);
            card.EventSelect = OnSelectCraftStuff;
        });
        GetUIEventObjectMust<ScrollView>("scr_stuff").ResetPosition();
    }

    void OnSelectCraftStuff(UICard chosen) => listCraftStuff.ForEach(card => card.SetSelect(card == chosen));

    void OnBtnCount(string key)
    {
        var most = GetCanMinCount(); // the most that can be crafted in one run
        // The arrows never take the count below 0 or raise it above most.
        if (key == "btn_directinput")
            PopupNumberPad.ShowPad(most, SetSelectCraftCount);
        else if (key == "btn_canCountMax")
            SetSelectCraftCount(most);
        else if (key == BtnCanCountRightUIEventKey && selectCraftCount < most)
            SetSelectCraftCount(selectCraftCount + 1);
        else if (key == "btn_canCountLeft" && selectCraftCount > 0)
            SetSelectCraftCount(selectCraftCount - 1);
    }

    /// <summary>Returns how many crafts the player's materials allow, up to the maximum for one run.</summary>
    long GetCanMinCount()
    {
        // The scarcest material decides: cards that allow 7, 3 and 12 crafts give 3.
        // DefaultIfEmpty makes the result 0 when there are no cards, where Min alone would throw.
        var covered = Materials.Select(card => card.canCraftCount).DefaultIfEmpty().Min();
        var most = DataManager.Instance.GetConfigConstatant().CraftMaxTryCount;
        // A maximum of 0 or less means no maximum: 30 covered crafts give 20 with a maximum of 20,
        // and 30 with a maximum of 0.
        return most > 0 ? Math.Min(covered, most) : covered;
    }

    void SetSelectCraftCount(long count)
    {
        selectCraftCount = count;
        SetLabel("lbl_canCount", $"{count}");
        var costOfOne = currentCraftTable?.moneyValue ?? 0;
        SetCost(count * costOfOne);
        RefreshCraftButton();
    }

    void SetCost(long amount) => SetLabel("lbl_cost", amount.ToStringCurrency());

    void RefreshCraftButton()
    {
        // During a run the button stays enabled, whatever the count and the materials. Otherwise
        // it needs a recipe, a count above 0 and no reason against crafting.
        var isReady = Crafting || (currentCraftTable is { } recipe && selectCraftCount > 0 && ReasonNotToCraft(recipe) is null);
        SetVisible(BtnCraftUIEventKey, isReady);
        SetVisible("btn_craft_disable", !isReady);
    }

    /// <summary>Requests how many times a limited recipe was crafted on the whole server.</summary>
    void RequestLimitItemCount()
    {
        // asked keeps the recipe of this request, so the reply can be compared with the recipe
        // that is selected by then.
        if (currentCraftTable is not { } asked || !IsLimited || _isAskingForLimit)
            return;
        _isAskingForLimit = true;
        NetworkManager.Instance.SendPacket(new CS_ItemCraftInfo { craftIdList = [asked.craftId] }, new SC_ItemCraftInfo().PacketType, reply =>
        {
            // Cleared before the checks below, so that a reply to a closed window doesn't block
            // later requests.
            _isAskingForLimit = false;
            if (this == null || !IsActiveAndEnabled)
                return;
            // The player has selected another recipe meanwhile, so this count is not shown. The
            // flag held back the request for the new recipe, so it is made now.
            if (currentCraftTable != asked)
                Later(seconds: 0, RequestLimitItemCount); // after the hooks of this reply
            else if (reply is SC_ItemCraftInfo { result: eCommonResult.Success } info && info.craftCountDic.TryGetValue(asked.craftId, out var made))
                SetLimitCraft(made);
        }, PacketHook.ExtendRemoveType.Onece);
    }

    /// <param name="made">number of crafts on the whole server since the last reset; null hides the labels</param>
    void SetLimitCraft(int? made)
    {
        // Stops the old countdown first, so that two of them never write to the same label.
        StopCoroutine(coLimitCraftResetRemainTime);
        currentServerItemCount = made ?? 0;
        SetLabel("label_limitCraftResetRemainTime", "");
        SetLabel("label_limitCraftServerCount", made is null ? "" : $"{Localization.Get("UI_Limited_Server_Product_UI_Text_1")} ({made} / {currentCraftTable!.craftLimitCount})");
        RefreshCraftButton();
        if (made is not null && currentCraftTable!.GetNextResetDateTime(GameManager.Instance.GetServerLocalTime(), out var reset))
            coLimitCraftResetRemainTime = StartCoroutine(CountDown(reset));
    }

    System.Collections.IEnumerator CountDown(DateTime reset)
    {
        // Calculates the time left anew in each round, so inaccurate waits don't add up.
        while (reset - GameManager.Instance.GetServerLocalTime() is { Ticks: > 0 } left)
        {
            SetLabel("label_limitCraftResetRemainTime", $"{Localization.Get("UI_Limited_Server_Product_UI_Text_6")}: {RemainingText(left)}");
            yield return Waiters.Seconds(1);
        }
        // The shown count is outdated after the reset. The reply to this request goes through
        // SetLimitCraft, which can start the next countdown.
        RequestLimitItemCount();
    }
}
