using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Requests attempts of a wish, then shows the rewards and the unused materials.</summary>
public class PopupWishResult : UIPopup3
{
    const string Keeper = "UI/Spine/NPC_humanF_shaman_03";
    const float KeeperSeconds = 2.5f, SafetySeconds = 10, ResultSeconds = 1;
    const int Prompted = 0, Ready = 1, Acknowledged = 2;

    readonly List<CardWishResult> resultCards = [];
    readonly List<CardItem> returnCards = [];

    /// <summary>Despite its name, the number of each material that the attempts have used, by item id.</summary>
    readonly Dictionary<int, long> returnItemList = [];
    /// <summary>Number of each material that all requested attempts need together, by item id.</summary>
    readonly Dictionary<int, long> needItemList = [];
    ItemIdCountPair craftItem = new(), failRewardItem = new();
    /// <summary>Current step of the popup: <see cref="Prompted"/>, <see cref="Ready"/> or <see cref="Acknowledged"/>.</summary>
    int resultStep;
    int wishId, successCount, failCount;
    /// <summary>Whether the result of the current request has arrived. Stays false if the server rejects the request.</summary>
    bool response;
    Coroutine? _run, _safety;

    public void StartWishResult(int wishId, int count)
    {
        needItemList.Clear();
        var recipe = DataManager.Instance.GetWishData(wishId) is { } wish ? WishManager.RecipeOf(wish) : [];
        foreach (var (itemId, perTry) in recipe)
            needItemList[itemId] = needItemList.GetValueOrDefault(itemId) + (long)count * perTry;
        this.wishId = wishId;
        // Clears the previous result, which OnDisableUI would use if this request fails.
        successCount = 0;
        failCount = 0;
        HudUtil.Stop(ref _run);
        _run = StartCoroutine(CoWish(count));
    }

    /// <param name="usedMaterials">used materials with their item ids, because the reply has only the ids of their stacks</param>
    public void SetResult(SC_WishEventCraft result, List<ItemIdCountPair> usedMaterials)
    {
        response = true;
        wishId = result.wishId;
        successCount = result.successCount;
        failCount = result.failCount;
        craftItem = new(result.craftItem.itemId, result.craftItem.count);
        failRewardItem = new(result.failRewardItem.itemId, result.failRewardItem.count);
        // Uses a clearer name, because returnItemList has the used materials, not the returned ones.
        var usedById = returnItemList;
        usedById.Clear();
        foreach (var material in usedMaterials.Where(material => material.itemId != 0))
            usedById[material.itemId] = usedById.GetValueOrDefault(material.itemId) + material.count;
        // Shows the result here if it arrives so late that CoWish has already stopped.
        _run ??= StartCoroutine(CoShowResult());
    }

    /// <summary>Returns the number of each material that the attempts did not use, by item id.</summary>
    public Dictionary<int, long> GetReturnItems()
    {
        // Uses a clearer name, because returnItemList has the used materials, not the returned ones.
        var usedById = returnItemList;
        var rest = new Dictionary<int, long>();
        foreach (var (itemId, used) in usedById)
        {
            var left = needItemList.GetValueOrDefault(itemId) - used;
            if (left > 0)
                rest[itemId] = left;
        }
        return rest;
    }

    public void ShowChatMsg()
    {
        if (craftItem.count > 0)
            ZonePacketHandler.SendContentComplete(eContentType.WishEvent);
    }

    public void SaftyUIFlow() => Hide();

    public override void Refresh()
    {
        var hasWon = craftItem.count > 0;
        SetLabelFromLocalize("lbl_wishtitle", hasWon ? "Wish_Result_Success_1" : "Wish_Result_Fail_1");
        SetLabel("lbl_wishcount", hasWon ? Localization.Format("Wish_Result_Success_3", successCount + failCount) : Localization.Format("Wish_Result_Fail_3", failCount));
    }

    /// <summary>Shows the result first, as btn_readyok does. Closes the popup if the result has not arrived by the next press.</summary>
    public override void OnStackBackBtn(ref bool isPopStack)
    {
        if (!GetVisible("obj_ready") || resultStep != Prompted)
            return;
        isPopStack = false;
        resultStep = Ready;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_readyok": resultStep = Ready; break;
            case "btn_ok" when GetReturnItems().Count > 0: resultStep = Acknowledged; break; // CoShowResult then shows the unused materials
            case "btn_ok" or "return_btn_ok": Hide(); break;
        }
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        foreach (var card in resultCards.Concat<UICard>(returnCards))
            UIManager.Instance.DeleteUI(card.ID);
        resultCards.Clear();
        returnCards.Clear();
    }

    public override void OnDisableUI()
    {
        HudUtil.Stop(ref _safety);
        HudUtil.Stop(ref _run);
        var isLeavingZone = ZoneUtil.lockSendZoneLeave;
        // Opens WindowWish only if the popup was closed normally. IsShow stays true if the scene destroyed the popup.
        if (IsShow || FrameLoop.IsQuitting || isLeavingZone)
            return;
        if (UIManager.Open<WindowWish>() is not { } window)
            return;
        // Deselects the wish after a success, or when its reward can be claimed.
        if (successCount > 0 || successCount + failCount >= DataManager.Instance.GetWishData(wishId)?.wishCount)
            window.ClearSelection();
        window.Refresh();
    }

    protected override void OnInit() => ShowPage(null);

    void ShowPage(string? shown)
    {
        foreach (var page in (ReadOnlySpan<string>)["tex_npc", "obj_ready", "obj_result", "obj_return"])
            SetVisible(page, page == shown);
    }

    IEnumerator CoWish(int count)
    {
        resultStep = Prompted;
        response = false;
        ShowPage("tex_npc");
        SetSpine("tex_npc", Keeper, isExtensionExceptedPath: true);
        yield return Waiters.Seconds(KeeperSeconds);
        ZonePacketHandler.SendTryWish(wishId, count);
        ShowPage("obj_ready");
        // Waits for a click on btn_readyok.
        while (resultStep == Prompted)
            yield return null;
        // Closes the popup if no result arrives in time.
        _safety = Later(SafetySeconds, SaftyUIFlow);
        while (!response)
            yield return null;
        HudUtil.Stop(ref _safety);
        yield return CoShowResult();
    }

    IEnumerator CoShowResult()
    {
        resultStep = Ready;
        ShowChatMsg();
        ShowPage("obj_result");
        PlaySound(craftItem.count > 0 ? UIName.sound_alarm : UIName.sound_failure);
        SetVisible("btn_ok", false);
        var grid = GetUIEventObjectMust<Grid>("grid_result");
        AddCardResult(grid, success: true, craftItem, hasOtherCard: failRewardItem.count > 0);
        AddCardResult(grid, success: false, failRewardItem, hasOtherCard: craftItem.count > 0);
        grid.Reposition();
        Refresh();
        yield return Waiters.Seconds(ResultSeconds);
        SetVisible("btn_ok", true);
        while (resultStep < Acknowledged)
            yield return null;
        ShowPage("obj_return");
        foreach (var (itemId, count) in GetReturnItems())
            AddCardReturnResult(GetUIEventObjectMust<Grid>("grid_return"), itemId, count);
    }

    void AddCardResult(Grid grid, bool success, ItemIdCountPair item, bool hasOtherCard)
    {
        if (item.count <= 0 || CardGrid.Create<CardWishResult>(grid.Object) is not { } card)
            return;
        resultCards.Add(card);
        card.SetResultbyType(success, item.count, hasOtherCard);
        card.SetItem(wishId, item.itemId, item.count);
        card.Show();
    }

    void AddCardReturnResult(Grid grid, int itemId, long count)
    {
        var card = CardItem.CreateItemCard(grid.Object)!;
        returnCards.Add(card);
        card.ShowItem(DataManager.Instance.GetItemData(itemId), count);
        card.SetBg(true);
        grid.Reposition();
    }
}
