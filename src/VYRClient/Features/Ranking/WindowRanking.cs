/*
 * Shows one ranking at a time in a list of pooled cards, together with the player's own rank and
 * reward. OnInit wires the reusable grid to RankingUIManager, which holds the rows and the current
 * category and type. OnEnableUI opens the side menu, whose tabs call OnTabSide; this swaps the
 * cards and requests the ranking. RefreshRanking draws the rows and must run after the data has
 * arrived. OnDisableUI gives the cards back and sets category and type to None, so that the next
 * opening starts with a new request.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The rankings of characters and guilds, with the player's own rank.</summary>
public class WindowRanking : UIWindow
{
    /// <summary>
    /// A tab's index is appended to formatTabTitle, so tab 1 shows obj_tabtitle_1. RenewalMinutes
    /// is just inserted into a text and times nothing here.
    /// </summary>
    const string CommonTipLabelUIEventKey = "lbl_refresh", formatTabTitle = "obj_tabtitle_", RenewalMinutes = "5";

    PopupMenuSide? popupMenuSide;
    UIReuseGrid gridReuse = null!;
    Transform trSort = null!;
    int _tabCount;
    /// <summary>
    /// Set at the end of OnInit. Until then OnEnableUI and OnDisableUI skip their own work, because
    /// the grid and the card pool are not ready.
    /// </summary>
    bool isInit;

    /// <summary>
    /// Category and type live in the RankingUIManager singleton, not in this window, so they
    /// outlast it and OnDisableUI has to reset them.
    /// </summary>
    public eRankingCategory currentCategoryType { get => Rankings.currentRankingCategory; set => Rankings.currentRankingCategory = value; }
    public eRankingType currentRankingType { get => Rankings.currentRankingType; set => Rankings.currentRankingType = value; }

    static RankingUIManager Rankings => RankingUIManager.Instance;

    public void SetSortLabel(string? text) => SetLabel("lbl_sortType", text);

    public void RefreshRanking()
    {
        // The type is None once the window is disabled, so a reply that arrives late does not
        // touch the list.
        if (currentRankingType == eRankingType.None)
            return;
        // Makes the grid count the rows again.
        gridReuse.updateflag = true;
        gridReuse.UpdateAllCellData();
        // Goes back to the top, so that a new ranking does not open at the scroll position of the
        // previous one.
        gridReuse.SetPosition(0);
        SetVisible("obj_noRows", Rankings.GetCurrentDataCount() == 0);
        // Also shows obj_myRank again, which OnTabSide hides while the request is under way.
        UpdateMyRankInfo();
    }

    public void OnTabSide(int tab)
    {
        // Converts the tab's index to a category. The ranking table must list all categories in enum order.
        var category = (eRankingCategory)(tab + 1);
        var type = FirstTypeOf(category);
        // Choosing the tab whose ranking is already current sends no new request. If another type
        // of the same category is current, for example 202, the tab returns to 201, and
        // SetListCard keeps the cards because the category is unchanged.
        if (type != currentRankingType)
        {
            currentRankingType = type;
            SetListCard(category);
            // Hides the texts of the previous ranking until the server sends the new one.
            SetVisible("obj_myRank", false);
            SetVisible("obj_noRows", false);
            Rankings.SendRankingPacket(type);
        }
        // Set after SetListCard, which compares the new category with this one. Set earlier, the
        // two would be equal and the previous category's cards would stay in the list.
        currentCategoryType = category;
        for (var n = 0; n < _tabCount; n++)
            SetVisible(formatTabTitle + n, n == tab);
        CardRankingSort.Close();
        // Shows or hides the text about how often the ranking is renewed.
        SetVisible(CommonTipLabelUIEventKey, category is not (eRankingCategory.Pvp or eRankingCategory.Class));
        // If the category has no list of types, the comparison with null gives false and the
        // button is hidden.
        SetVisible("btn_sort", Rankings.GetRankingTypeinCategory(category)?.Count > 1);
        SetSortLabel(Localization.Get(type.ToString()));
    }

    public void OnSelectCard(UICard card)
    {
        // Comes before the checks below, so that selecting a card without a status effect still
        // removes the tooltip of the previous card.
        UIManager.Hide<PopupHudBuffTooltip>();
        if (card is ListCardCharRank { curRewardType: ListCardCharRank.RewardType.Item, itemCard: var item })
        {
            PopupCraftTooltip.ShowInfo(item.itemData, eToolTipType.Stat, marginX: item.GetSize(), marginY: item.GetSize(),
                PopupCraftTooltip.FixedPositionTootip.DynamicLeftRight);
            return;
        }
        // Selects the last status effect for the tooltip, because the card shows only that one.
        var effectId = ((RankingCard)card).GetRankStatusEffect()?.LastOrDefault() ?? 0;
        if (effectId > 0)
            // ranking: true moves the tooltip so that it stays within the screen.
            PopupHudBuffTooltip.ShowInfo(effectId, ranking: true, mythOptValut1: 0);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sort")
            CardRankingSort.Open(trSort, currentRankingType);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        if (!isInit)
            return;
        UIManager.Instance.AllHide(UIType.Popup, this);
        PopupTopbar.SetTopBar(Localization.Get("UI_Rank_MainTitle")!, ID, showMenuTab: false, eWebGuideType.Ranking, flushMemory: true, deleteOwner: true);
        SetMenuSide();
        // May show an advertisement.
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterRanking);
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (FrameLoop.IsQuitting || !isInit)
            return;
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        CardRankingSort.Close();
        // Must come before the reset below, because CardPathOf returns null for None and the
        // cards' own path would be lost.
        Rankings.PushAllRankCard(CardPathOf(currentCategoryType));
        // With None here, the first tab chosen after reopening differs from the current type, so
        // OnTabSide requests the ranking again.
        currentRankingType = eRankingType.None;
        currentCategoryType = eRankingCategory.None;
        UIManager.Hide<PopupHudBuffTooltip>(); // shows the status effect that a rank gives
    }

    protected override void OnInit()
    {
        Rankings.CreateCardPool();
        trSort = GetUIEventObjectMust<Transform>("obj_alignlist");
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.GetDataCount = Rankings.GetCurrentDataCount;
        // Reads the category at each call, so cards that the grid makes later fit the category
        // current at that time.
        gridReuse.MakeCard = () => MakeCard(currentCategoryType);
        gridReuse.GridInit();
        // Lets SetPosition scroll to the end of the list. Otherwise, it may stop earlier.
        gridReuse.isPullTopWhenVerticalCellList = true;
        SetLabel(CommonTipLabelUIEventKey, Localization.Format("RenewalTimeToast", RenewalMinutes));
        isInit = true;
    }

    /// <summary>Returns the first ranking of a category, for example GuildExp (201) for Guild (2).</summary>
    static eRankingType FirstTypeOf(eRankingCategory category) =>
        category == eRankingCategory.Class ? eRankingType.Class : (eRankingType)((int)category * 100 + 1);

    /// <summary>
    /// Class rankings use the same card as character rankings. None has no card, so its path is
    /// null.
    /// </summary>
    static string? CardPathOf(eRankingCategory category) => category switch
    {
        eRankingCategory.Character or eRankingCategory.Class => UIName.LISTCARD_CHAR_RANK,
        eRankingCategory.Guild => UIName.LISTCARD_GUILD_RANK,
        eRankingCategory.Pvp => UIName.LISTCARD_BATTLE_RANK,
        _ => null,
    };

    static RankingCard? PopCardByType(eRankingCategory category) => Rankings.PopRankCard<RankingCard>(CardPathOf(category));

    /// <summary>
    /// Builds the text key from the enum member's name, for example GuildRanking, so renaming a
    /// member changes the key. The Class tab is named after the player's own class instead.
    /// </summary>
    static string TabTitle(eRankingCategory category) =>
        Localization.Get(category == eRankingCategory.Class ? ClassTabKey() : $"{category}Ranking")!;

    /// <summary>
    /// An awakened class shares the key of its base class. Without an own character the class is
    /// None, which ends in the general key Class.
    /// </summary>
    static string ClassTabKey()
    {
        var ownClass = ZonePlayer.OwnCharacter is { } hero ? hero.GetCharacterAi().characterClass : eCharacterClassType.None;
        return ownClass switch
        {
            eCharacterClassType.Melee or eCharacterClassType.AwakenMelee => "RankingClassTab1",
            eCharacterClassType.Sword or eCharacterClassType.AwakenSword => "RankingClassTab2",
            eCharacterClassType.Range or eCharacterClassType.AwakenRange => "RankingClassTab3",
            eCharacterClassType.Magic or eCharacterClassType.AwakenMagic => "RankingClassTab4",
            _ => "Class",
        };
    }

    void SetMenuSide()
    {
        var categories = Rankings.GetRankingCategory();
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        // Counts all categories, although the category None has no tab.
        _tabCount = popupMenuSide != null ? categories.Count : 0;
        if (popupMenuSide == null)
            return;
        // Leaving out None makes tab 0 stand for the category with value 1, which is why OnTabSide
        // adds 1 to the index.
        popupMenuSide.SetTab([.. categories.Where(category => category != eRankingCategory.None).Select(TabTitle)], uiNames: null, OnTabSide);
        popupMenuSide.ChangeToggle(0);
    }

    /// <summary>Replaces the list's cards. Must run before <see cref="currentCategoryType"/> changes.</summary>
    void SetListCard(eRankingCategory category)
    {
        if (category == currentCategoryType)
            return;
        Rankings.PushAllRankCard(CardPathOf(currentCategoryType));
        gridReuse.ClearCellist();
        // Fills the grid up to MaxCellList and stops early when no card can be popped. The new
        // category is passed in, because currentCategoryType still holds the old one here.
        for (var i = 0; i < gridReuse.MaxCellList; i++)
        {
            if (MakeCard(category) is not { } card)
                break;
            gridReuse.AddCard(card);
        }
    }

    RankingCard? MakeCard(eRankingCategory category)
    {
        if (PopCardByType(category) is not { } card)
            return null;
        // OnSelectCard casts its card to RankingCard. The cast holds for the cards made here,
        // because they are popped as that type.
        card.EventSelect = OnSelectCard;
        Rankings.SetListRankingCard(card);
        return card;
    }

    void UpdateMyRankInfo()
    {
        var me = Rankings.myRankingInfo;
        var ownRank = me.ranking;
        // A ranked player whose last rank is 0 counts as new, so that no movement is calculated
        // from that 0.
        var isNew = ownRank is { inRanking: true, lastRanking: 0 };
        // Positive when the player has dropped, because a larger number is a worse rank. From 3 to
        // 5 gives 2, shown with the down mark; from 5 to 3 gives -2, which is negated and shown as
        // 2 with the up mark. New and unranked players get 0.
        var fall = ownRank.inRanking && !isNew ? ownRank.ranking - ownRank.lastRanking : 0;
        SetVisible("obj_myRank", true);
        SetSprite("myRankInfo_classIcon", CharacterUtil.GetCharacterClassSprite(me.charID));
        SetLabel("myRankInfo_charName", me.charName);
        SetLabel("myRankInfo_rank", RankText(ownRank));
        SetVisible("myRankInfo_rankDiff_new", isNew);
        ShowMove("myRankInfo_rankUp_label", "myRankInfo_rankUp_mark", -fall);
        ShowMove("myRankInfo_rankDown_label", "myRankInfo_rankDown_mark", fall);
        SetVisible("myRankInfo_rankNotChange_label", !isNew && fall == 0);
        this.ShowEmblem("myRankInfo_guildEmblem_mark", me.guildEmblemID);
        SetLabel("myRankInfo_guildName", me.guildName ?? "");
        SetVisible("myRankInfo_guildName_empty", string.IsNullOrEmpty(me.guildName));
        ShowMyReward(ownRank.ranking);
    }

    /// <summary>
    /// A positive rank is shown as a number even if inRanking is false. Without one, an invalid
    /// entry gives a dash and any other the text for unranked.
    /// </summary>
    static string? RankText(RankingUIManager.MyRankingInfo.RankingInfo ownRank)
    {
        if (ownRank.inRanking || ownRank.ranking > 0)
            return Localization.Format("UIRankingDisplayForm", $"{ownRank.ranking}");
        return ownRank.isInvalid ? "-" : Localization.Get("UIRankingunranked");
    }

    /// <summary>
    /// Expects the change counted in the direction of its mark, and hides label and mark for zero
    /// or less. The two calls pass opposite signs, so at most one direction is visible.
    /// </summary>
    void ShowMove(string labelKey, string markKey, int change)
    {
        SetVisible(labelKey, change > 0);
        SetVisible(markKey, change > 0);
        SetLabel(labelKey, $"{change}");
    }

    /// <summary>
    /// An item reward comes first and shows its name without an icon. Otherwise icon and effect
    /// text are looked up separately, so one can be present without the other. If there is no text,
    /// the placeholder label appears.
    /// </summary>
    void ShowMyReward(int rank)
    {
        var itemId = Rankings.FindRankingRewardItem(rank).itemId;
        var icon = itemId != 0 ? "" : Rankings.GetRankingRewardIcon(rank);
        string? text = null;
        if (itemId != 0)
            text = ItemUtil.GetItemName(itemId);
        else if (Rankings.GetShownStatusEffect(rank) is { } effect)
            text = Localization.Get(effect.desc);
        SetVisible("myRankInfo_rankBuff_icon", icon.Length > 0);
        if (icon.Length > 0)
            SetSprite("myRankInfo_rankBuff_icon", icon);
        SetLabel("myRankInfo_rankBuff_label", text ?? "");
        SetVisible("myRankInfo_rankBuff_label_empty", text is null);
    }
}
