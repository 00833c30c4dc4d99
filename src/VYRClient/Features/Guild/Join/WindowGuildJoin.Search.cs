/*
 * Runs the search tab: it requests guilds by name and page, lists them as cards and sends an
 * application to the selected one. With no search results, the tab lists the recommended guilds
 * instead. A request stores its text and page in lastSerarchText and askedPage, and OnFound makes
 * them the listed name and the current page. New searches and refreshes share one cooldown through
 * searchTime, which turning pages neither checks nor restarts.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The search tab, with the recommended guilds or a page of search results.
public partial class WindowGuildJoin
{
    const float SEARCH_RESTRICTION_TIME = 5;
    const int LongestSearch = 16;

    InputField obj_input = null!;
    Coroutine? coRefreshSearchTime;
    /// <summary>
    /// Text of the last search sent, whether or not it found guilds. OnBtnSearch refuses to send
    /// the same text twice in a row.
    /// </summary>
    string lastSerarchText = "";
    /// <summary><see cref="Clock.Time"/> of the last new search or refresh; 0 before the first.</summary>
    float searchTime;

    /// <summary>Text of the last search that found guilds. The page buttons search for it again.</summary>
    string listedName = "";
    /// <summary>
    /// Page of the last request. It becomes searchCurrentPage only in OnFound, so the page label
    /// does not run ahead of the list.
    /// </summary>
    short askedPage;

    /// <summary>Seconds until the next new search or refresh is allowed. Can be below 0.</summary>
    int searchCount => searchTime == 0 ? 0 : (int)MathF.Ceiling(searchTime + SEARCH_RESTRICTION_TIME - Clock.Time);

    /// <summary>
    /// The minimum counts characters, but the maximum counts bytes as TextParser.GetByteLength
    /// does, so a text that fits the field's limit of 16 characters can still be refused. The empty
    /// check comes first because the later ones need a text.
    /// </summary>
    public static bool CheckSearchName(string? searchName, out string errMsg) =>
        Checks.Allows(!string.IsNullOrEmpty(searchName), "UIGuildMsgNameNoInput", out errMsg)
        && Checks.Allows(!CharacterNameChecker.HasSpecialKey_Name(searchName!), "UIGuildSearchMsgError", out errMsg)
        && Checks.Allows(searchName!.Length >= 2, "UIFriendMsgSearchCondition", out errMsg)
        && Checks.Allows(TextParser.GetByteLength(searchName) <= LongestSearch, "UICharacterGenErrorPopUnacceptableNameLength", out errMsg);

    /// <summary>Clears the search field, unless the player has typed another name since the search.</summary>
    public void RefreshSearchResult()
    {
        if (obj_input.Value == lastSerarchText)
            obj_input.Value = "";
    }

    public void OnFound()
    {
        listedName = lastSerarchText;
        // Must be set before Refresh, which draws the page label and buttons from it.
        Guilds.searchCurrentPage = askedPage;
        Refresh();
        RefreshSearchResult();
    }

    static stUIGuild Describe(GuildSimple listed)
    {
        var guild = new Guild();
        listed.CopyToGuild(guild);
        return Describe(guild);
    }

    static stUIGuild DescribeRecommended(GuildSimple listed)
    {
        const int HasRoom = 1, HasApplied = 2, IsFull = 3;
        var guild = Describe(listed);
        // An application outranks the member count: a full guild that the player has applied to
        // gets 2, not 3. Without an application, 29/30 gives 1 and 30/30 gives 3.
        if (Guilds.IsJoinRequestGuild(listed.name))
            return guild with { state = HasApplied };
        return guild with { state = guild.guildCurrentMember < guild.guildMaxMember ? HasRoom : IsFull };
    }

    void ChangeTabSearch()
    {
        InitSearchInputBox();
        // Empties the results, so the next call falls back to the recommended guilds.
        Guilds.ResetSearchList();
        SetSearchListData();
    }

    void InitSearchInputBox()
    {
        obj_input.Value = "";
        lastSerarchText = "";
        obj_input.CharacterLimit = LongestSearch;
        obj_input.Prompt = Localization.Get("UISocialEnterSearchName")!;
        // searchTime is not reset, so leaving the tab and coming back does not shorten the wait.
        ShowSecondsUntilRefresh();
    }

    void SetSearchListData()
    {
        if (Guilds.SearchGuildList.Count > 0)
            MakeSearchScrollView(Guilds.SearchGuildList);
        else
            ChangeTabRecommandList();
    }

    void ChangeTabRecommandList() => MakeGuildScrollView(Guilds.RecommendGuildList);

    void MakeSearchScrollView(List<GuildSimple> searchList) => ShowGuilds(searchList.ConvertAll(Describe), Guilds.searchTotalPage);
    /// <summary>
    /// With 0 pages, the page controls stay hidden.
    /// </summary>
    void MakeGuildScrollView(List<GuildSimple> guildList) => ShowGuilds(guildList.ConvertAll(DescribeRecommended), pages: 0);

    void ShowGuilds(List<stUIGuild> guilds, int pages)
    {
        MakeCards("obj_grid2", ListCardGuildBase.SearchKind, nameof(ListCardGuildJoinSearch), guilds, OnSelectGuildCard_search);
        RefreshBtnState_search();
        // Until communityInfo is set, an empty list may just mean that no answer has come, so the
        // message about no guilds is held back.
        var hasListArrived = Guilds.communityInfo is not null;
        SetVisible("obj_noGuilds", guilds.Count == 0 && hasListArrived);
        RefreshSearchPage(pages);
    }

    /// <summary>
    /// On page 1 of 3, only the next button shows, with the label "1" and "/3".
    /// </summary>
    void RefreshSearchPage(int pages)
    {
        SetVisible("obj_sesarchPage", pages > 1);
        SetVisible("btn_prevSearch", Guilds.searchCurrentPage > 1);
        SetVisible("btn_nextSearch", Guilds.searchCurrentPage < pages);
        SetLabel("lbl_pageSearch", $"{Guilds.searchCurrentPage}");
        SetLabel("lbl_pageMax", $"/{pages}");
    }

    void OnSelectGuildCard_search(UICard card)
    {
        OnSelectGuildCard(card);
        RefreshBtnState_search();
    }

    void RefreshBtnState_search()
    {
        SetVisible("btn_join", IsCanJoin(out _));
        SetVisible("btn_join_disable", !IsCanJoin(out _));
    }

    void OnUIEvent_search(string key)
    {
        switch (key)
        {
            case "btn_search": OnBtnSearch(); break;
            case "btn_prevSearch": OnBtnPrevSearch(); break;
            case "btn_nextSearch": OnBtnNextSearch(); break;
            case "btn_refresh": OnBtnRefresh(); break;
            // The disabled button runs the same check, so that clicking it tells the player why
            // joining is impossible.
            case "btn_join" or "btn_join_disable": OnBtnJoin(); break;
        }
    }

    void OnBtnPrevSearch() => RequestPage(Guilds.searchCurrentPage - 1);
    void OnBtnNextSearch() => RequestPage(Guilds.searchCurrentPage + 1);

    void RequestPage(int page)
    {
        // Uses listedName and not the input field, so text typed since the search does not change
        // what is being paged through.
        if (page >= 1 && page <= Guilds.searchTotalPage)
            OnBtnSearch(listedName, page, isNewSearch: false);
    }

    void OnBtnSearch()
    {
        // Empty text is let through, so that CheckSearchName can report the missing name instead.
        if (lastSerarchText.Length > 0 && lastSerarchText == obj_input.Value)
            Toast.Say("UIFriendMsgRedundentSearch");
        else
            OnBtnSearch(obj_input.Value, page: 1, isNewSearch: true);
    }

    void OnBtnSearch(string searchName, int page, bool isNewSearch)
    {
        // searchCount is the number of seconds until the next new search is allowed.
        if (isNewSearch && searchCount > 0)
            return;
        // A refused name returns before searchTime is set, so it costs no cooldown.
        if (!Checks.PassesOrToasts(CheckSearchName(searchName, out var errMsg), errMsg))
            return;
        ZonePacketHandler.SendGuildSearch(searchName, page, GuildManager.GuildSearchMode.DefaultSearch);
        askedPage = (short)page;
        lastSerarchText = searchName;
        if (isNewSearch)
            searchTime = Clock.Time;
        ShowSecondsUntilRefresh();
    }

    void OnBtnRefresh()
    {
        // searchCount is the number of seconds until the next refresh is allowed.
        if (searchCount > 0)
            return;
        // Drops the search results, so the tab shows the recommended guilds at its next redraw.
        Guilds.ResetSearchList();
        ZonePacketHandler.SendGetGuildList(eGuildListSortType.None);
        searchTime = Clock.Time;
        ShowSecondsUntilRefresh();
    }

    void ShowSecondsUntilRefresh()
    {
        // Stops the previous countdown first, or two coroutines would write to the same label.
        HudUtil.Stop(ref coRefreshSearchTime);
        coRefreshSearchTime = StartCoroutine(CoRefreshSearchTime());
    }

    IEnumerator CoRefreshSearchTime()
    {
        // Counts down the seconds until the next new search or refresh is allowed.
        while (searchCount > 0)
        {
            // Waits frame by frame until the number changes, so the label is written once for each
            // second. With a search at 100 and the clock at 101.2, 3.8 seconds remain and 4 is
            // shown.
            var shown = searchCount;
            SetLabel("lbl_refresh", $"{shown}");
            while (searchCount == shown)
                yield return null;
        }
        SetLabel("lbl_refresh", Localization.Get("UI_Guild_JoinGuild_ect3"));
    }

    /// <summary>
    /// The selection is checked first, so an empty one is not reported as a full guild.
    /// </summary>
    bool IsCanJoin(out string errMsg) => Checks.Allows(!Selected.isEmpty(), "UIGuildMsgErrorNoSelectGuild1", out errMsg)
        && Checks.Allows(Selected.guildCurrentMember < Selected.guildMaxMember, "UIGuildMsgFull", out errMsg);

    void OnBtnJoin()
    {
        if (!Checks.PassesOrToasts(IsCanJoin(out var errMsg), errMsg))
            return;
        // Read before the dialog opens, so a later change of selection cannot alter which guild is
        // applied to.
        var name = Selected.guildName;
        ConfirmDialog.Confirm(Localization.Format("UIGuildMsgJoinConfirm", name), () => OnResultGuildJoin(name));
    }

    static void OnResultGuildJoin(string? name)
    {
        // Checked again on confirmation, because the player may have joined a guild while the
        // dialog was open.
        if (!Guilds.IsJoinedGuild())
            ZonePacketHandler.SendGuildJoin(name, cancelJoin: false, isInvited: false);
    }
}
