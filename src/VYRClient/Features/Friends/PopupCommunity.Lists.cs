/*
 * Draws the current tab of the community window from CommunityManager's data. RefreshUI hides
 * everything, returns the old cards to the pool and fills the tab again, unless the update flag is
 * set: then it requests the lists and leaves the drawing to the refresh that follows the answer.
 * Clicking a card stores it in selectFriendCard and shows the buttons for its kind. These fields
 * are shared with the button handlers in the other half of the class, which act on the selected
 * card.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

// Fills the tabs on the left, and shows the buttons for the selected card.
public partial class PopupCommunity
{
    const string SearchBar = "obj_search";
    /// <summary>
    /// Limits for counting as near the player's own level, both inclusive.
    /// </summary>
    const int LevelsBelow = 5, LevelsAbove = 10;

    static readonly string[] BottomBars = ["obj_bottomList", "obj_bottomrequest", "obj_bottomrecommend", "obj_bottomsearch", "obj_send", "obj_receive"];
    static readonly string[] TabParts =
    [
        "obj_lists", "obj_found", SearchBar, "obj_bottomInfo_list", "obj_bottomInfo_request", "obj_bottomInfo_send",
        "lbl_emptyList", "lbl_emptyRequest", "lbl_emptySearch", "lbl_emptyAround",
    ];

    /// <summary>
    /// Holds the cards now on screen. Its count also drives the counters and the texts for empty
    /// lists, so it must contain only cards of the current refresh.
    /// </summary>
    readonly List<ListCardFriend> listFriendCards = [];
    ListCardFriend? selectFriendCard;

    Grid gridFriendList = null!, gridFriendSearch = null!;
    ScrollView scrollFriendList = null!, scrollFriendSearch = null!;

    /// <summary>Refreshes the current tab. If friends have changed on the server, first requests the entries of <paramref name="type"/>.</summary>
    public void RefreshUI(eFriendType type)
    {
        ResetVisibleUI();
        // Hides the parts of all tabs. Keeps the search field in the search tab, because hiding it would interrupt typing.
        Array.ForEach(TabParts, key => SetVisible(key, key == SearchBar && FriendUITab == eFriendUI.Search));
        // Comes before the early return below, so no cards with outdated data stay visible or
        // selected while the answer is on its way.
        PushAllFriendCard();
        // Reading UpdateFlag also clears it. The answer therefore finds it false when it calls
        // RefreshUI again, and the tab is drawn instead of requested in an endless loop.
        if (Community.UpdateFlag)
        {
            Community.SendFriendListInServer(type, eFriendStatus.All);
            return;
        }
        // Marks waiting requests from other players, whichever tab is open.
        SetVisible("spr_asked", Community.GetCountFriendStatus(eFriendStatus.Requested) > 0);
        var isSearch = FriendUITab == eFriendUI.Search;
        // Leaving the search tab forgets the results and the searched name.
        if (!isSearch)
            Community.ClearSearch();
        SetVisible(isSearch ? "obj_found" : "obj_lists", true);
        switch (FriendUITab)
        {
            case eFriendUI.List: RefreshCommunityList(); break;
            case eFriendUI.Request: RefreshFriendRequestList(); break;
            case eFriendUI.Recommend: RefreshFriendRecommendList(); break;
            case eFriendUI.Search: RefreshCommunitySearch(); break;
        }
        var grid = isSearch ? gridFriendSearch : gridFriendList;
        var scroll = isSearch ? scrollFriendSearch : scrollFriendList;
        // Lays out the new cards before the scroll view returns to its start, since its position
        // depends on their layout.
        grid.Reposition();
        scroll.ResetPosition();
    }

    /// <summary>
    /// Compares b with a, which sorts in descending order: online friends first, then higher
    /// levels. An online friend of level 10 comes before an offline one of level 80.
    /// </summary>
    static int SortFuncFriend(Friend a, Friend b) => (b.loggedIn, b.level).CompareTo((a.loggedIn, a.level));
    /// <summary>
    /// For a player of level 50, levels 45 to 60 count as near.
    /// </summary>
    static bool isNearMyLevel(int level) => level - ZonePlayer.Instance.PCLevel is >= -LevelsBelow and <= LevelsAbove;

    /// <summary>
    /// Puts players near the own level first, and sorts both groups by descending level. For a
    /// player of level 50, the levels 44, 45, 60 and 70 end up as 60, 45, 70, 44.
    /// </summary>
    static int SortFuncAround(ZoneCharacterControl a, ZoneCharacterControl b)
    {
        var levelA = a.GetCharacterAi().level;
        var levelB = b.GetCharacterAi().level;
        return (isNearMyLevel(levelB), levelB).CompareTo((isNearMyLevel(levelA), levelA));
    }

    /// <summary>Hides the buttons for the selected card.</summary>
    void ResetVisibleUI() => Array.ForEach(BottomBars, key => SetVisible(key, false));

    void RefreshCommunityList()
    {
        var list = ShownCategory.Type switch
        {
            eFriendType.Block => Community.dicBlocks,
            eFriendType.Hostile => Community.dicHostiles,
            _ => Community.dicFriends,
        };
        RefreshList(list);
        // Counts the cards, so it must follow RefreshList.
        RefreshListCountLabel();
        SetLabelFromLocalize("lbl_emptyList", ShownCategory.EmptyTextKey);
        SetVisible("lbl_emptyList", listFriendCards.Count == 0);
    }

    void RefreshFriendRequestList()
    {
        // Shows sent and received requests in one list. CreateFriendCard tells them apart by
        // status.
        RefreshList(Community.dicFriendsRequest);
        RefreshRequestCountLabel();
        SetVisible("lbl_emptyRequest", listFriendCards.Count == 0);
    }

    void RefreshFriendRecommendList()
    {
        SetLabelFromLocalize("lbl_aroundname", ShownCategory.AddTextKey);
        var hasCandidates = CreateFriendRecommendCard();
        SetVisible("lbl_emptyAround", !hasCandidates);
    }

    void RefreshCommunitySearch()
    {
        // Clears the search field if it still contains the last searched name, unless the player is typing in it.
        if (!_searchInput.IsSelected && _searchInput.Value.Replace(" ", "") == Community.currentSearchName)
            _searchInput.Value = "";
        // Visible before a card is selected. Its button then only shows a message, because
        // WithSelected finds no card.
        SetVisible("obj_bottomsearch", true);
        SetLabelFromLocalize("lbl_requestname", ShownCategory.AddTextKey);
        CreateFriendSearchCard();
        // Tells apart a search that has not been made from one without results. Names filtered out
        // by CreateFriendSearchCard count as not found.
        SetLabelFromLocalize("lbl_emptySearch", Community.currentSearchName.Length == 0 ? "Friend_SearchHint" : "Friend_NothingFound");
        SetVisible("lbl_emptySearch", listFriendCards.Count == 0);
    }

    void RefreshList(Dictionary<long, Friend> list)
    {
        foreach (var friend in list.Values.Order(Comparer<Friend>.Create(SortFuncFriend)))
            CreateFriendCard(friend);
    }

    void CreateFriendCard(Friend friend)
    {
        // Turns the status into the kind of card, which later selects the buttons: accept and deny
        // for Receive, cancel for Request, and delete for List.
        var kind = (eFriendStatus)friend.status switch
        {
            eFriendStatus.Requested => eFriendUI.Receive,
            eFriendStatus.Request => eFriendUI.Request,
            _ => eFriendUI.List,
        };
        AddCard(gridFriendList, FriendUIData.Copy(friend), kind);
    }

    bool CreateFriendRecommendCard()
    {
        var around = Community.GetAroundList(limitCount: -1, party: false, ShownCategory.Type);
        around.Sort(SortFuncAround);
        // Cuts the list only after sorting, so that the players nearest in level are the ones
        // kept.
        foreach (var near in around.Take(DataManager.Instance.GetConfigConstatant().maxAroundFriendCount))
        {
            var ai = near.GetCharacterAi();
            AddCard(gridFriendList, new(near.GetCustomName(), ai.charGuId, ai.level, ai.charId), eFriendUI.Recommend);
        }
        return listFriendCards.Count > 0;
    }

    void CreateFriendSearchCard()
    {
        foreach (var found in Community.GetSearchFriendList())
        {
            // Leaves out results without a name and names that contain [GM].
            if (found.name is { } name && !name.Contains("[GM]"))
                AddCard(gridFriendSearch, new(name, found.id, found.level, found.characterId), eFriendUI.Search);
        }
    }

    void AddCard(Grid grid, FriendUIData data, eFriendUI kind)
    {
        var card = ListCardFriend.PopFriendCard();
        card.SetUIParent(grid.Object, setAnchor: false);
        // The data must be set before RefreshUI, which reads it.
        card.friendData = data;
        card.cardType = kind;
        // Assigns the handler instead of adding it, so a reused card doesn't call it several
        // times.
        card.EventSelect = OnSelecteFriendCard;
        listFriendCards.Add(card);
        card.RefreshUI();
        card.Show();
    }

    void RefreshListCountLabel()
    {
        SetVisible("obj_bottomInfo_list", true);
        SetLabelFromLocalize("lbl_friendtitle", ShownCategory.TitleTextKey);
        // Uses the same maximum for friends, blocked players and enemies.
        ShowCount(suffix: "", listFriendCards.Count, MostFriends);
    }

    void RefreshRequestCountLabel()
    {
        SetVisible("obj_bottomInfo_request", true);
        SetVisible("obj_bottomInfo_send", true);
        // Shows the numbers of friend requests that the player has sent (Request) and received (Requested).
        ShowCount("_request", Community.GetCountFriendStatus(eFriendStatus.Request), MostRequests);
        ShowCount("_receive", Community.GetCountFriendStatus(eFriendStatus.Requested), MostRequests);
    }

    /// <summary>Shows the number of entries. Full and empty lists have labels of their own.</summary>
    void ShowCount(string suffix, int count, int most)
    {
        const int Some = 1, Full = 2, None = 3;
        // Selects one of three label sets by number. With most = 50, a count of 12 shows
        // lbl_count1 with "12" and "/50", a count of 50 shows lbl_count2, and 0 shows lbl_count3.
        // The check for zero comes last and overrides the others.
        var shown = count < most ? Some : Full;
        if (count == 0)
            shown = None;
        // Goes through all three numbers, so that the label of an earlier count is hidden.
        for (var label = Some; label <= None; label++)
            SetVisible($"lbl_count{label}{suffix}", label == shown);
        SetLabel($"lbl_count{shown}{suffix}", $"{count}");
        SetLabel($"lbl_count{shown}{suffix}_sub", $"/{most}");
    }

    void OnSelecteFriendCard(UICard clicked)
    {
        // Must come before the assignment below, because it sets selectFriendCard to null.
        DeselectAllCard();
        selectFriendCard = (ListCardFriend)clicked;
        selectFriendCard.SelectCard();
        ShowBottomUI(selectFriendCard.cardType);
    }

    void DeselectAllCard()
    {
        // Leaves the buttons visible. Until another card is selected, those that need a card only
        // show a message.
        listFriendCards.ForEach(static card => card.DeselectCard());
        selectFriendCard = null;
    }

    void ShowBottomUI(eFriendUI kind)
    {
        // Sets every bar anew, so the buttons of the previously selected card disappear.
        SetVisible("obj_bottomList", kind == eFriendUI.List);
        // Whispering and inviting are offered only for friends, not for blocked players or
        // enemies.
        SetVisible("btn_whisper", CategoryTab == eCommunityCategory.Friend);
        SetVisible("btn_partyInvite", CategoryTab == eCommunityCategory.Friend);
        // This bar serves both directions of a request. obj_send or obj_receive adds the buttons
        // that fit.
        SetVisible("obj_bottomrequest", kind is eFriendUI.Request or eFriendUI.Receive);
        SetVisible("obj_send", kind == eFriendUI.Request);
        SetVisible("obj_receive", kind == eFriendUI.Receive);
        SetVisible("obj_bottomrecommend", kind == eFriendUI.Recommend);
        SetVisible("obj_bottomsearch", kind == eFriendUI.Search);
    }

    void PushAllFriendCard()
    {
        // Forgets the selection first. A pooled card can be reused for another player, and a
        // button would then act on the wrong one.
        selectFriendCard = null;
        CardPool.PushAll(listFriendCards);
    }
}
