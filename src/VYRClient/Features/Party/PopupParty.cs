/*
 * Fills a window with cards for the players who can be invited, one tab at a time. A tab click or
 * a refresh goes through RefreshUIAndCheckUpdate, which either requests fresh data from the server
 * or lists the players at once. RefreshCasebyCase does the listing: it builds listInvitees from
 * the current tab's source, turns each entry into a pooled card, and shows a label if there are
 * none.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists players to invite: those nearby, friends and guild members.</summary>
public class PopupParty : UIPopup1
{
    /// <summary>
    /// MostAround goes into the search for nearby players, before CanInvite filters them, so fewer
    /// may be listed.
    /// </summary>
    const int PoolSize = 10, MostAround = 30;

    /// <summary>
    /// The index of a key is cast to ePartyUI, so the order must match the values of that enum.
    /// </summary>
    static readonly string[] Tabs = ["btn_lefttab0", "btn_lefttab1", "btn_lefttab2"];

    readonly List<ListCardPartyInvite> listPartyCards = [];
    List<InviteeData> listInvitees = [];
    ePartyUI PartyUITab;
    Grid gridParty = null!;
    ScrollView scrollParty = null!;

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PartyUITab = ePartyUI.Around;
        SetToggle(Tabs[0], true);
    }

    public override void Refresh()
    {
        if (IsShow)
            RefreshUIAndCheckUpdate();
    }

    public void ChangeTab(ePartyUI tab)
    {
        PartyUITab = tab;
        RefreshUIAndCheckUpdate();
    }

    /// <summary>Lists the players of the current tab.</summary>
    public void RefreshCasebyCase()
    {
        // Must run first, because the cards and the empty label both depend on listInvitees.
        SetInviteeList();
        CreateInviteCard();
        SetVisible("lbl_empty", false);
        if (listInvitees.Count == 0)
            ShowEmptyLabel();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_close")
            Hide();
        // Gives -1 for a key that is not a tab, such as btn_close, and the tab then stays as it
        // is.
        var tab = Array.IndexOf(Tabs, key);
        if (tab >= 0)
            ChangeTab((ePartyUI)tab);
    }

    protected override void OnInit()
    {
        CardPool.Create<ListCardPartyInvite>(PoolSize, static card => card.PushCard());
        gridParty = GetUIEventObjectMust<Grid>("grid_party");
        scrollParty = GetUIEventObjectMust<ScrollView>("scr_party");
    }

    /// <summary>Refreshes the current tab. If its list must be requested first, the reply refreshes the tab.</summary>
    void RefreshUIAndCheckUpdate()
    {
        // Sends a request on each refresh of the guild tab. The reply must therefore call
        // RefreshCasebyCase, because Refresh would only send the next request. Without a guild,
        // the tab is listed directly.
        if (PartyUITab == ePartyUI.Guild && GuildManager.instance.IsJoinedGuild())
            ZonePacketHandler.SendGetGuildMemberList();
        else if (PartyUITab == ePartyUI.Friend && CommunityManager.Instance.UpdateFlag)
            CommunityManager.Instance.SendFriendListInServer(eFriendType.Friend, eFriendStatus.All);
        else
            RefreshCasebyCase();
    }

    void SetInviteeList()
    {
        var candidates = PartyUITab switch
        {
            ePartyUI.Guild => GuildManager.instance.MyGuildMemberList.Values
                .Select(mate => new InviteeData(displayName: "", mate.charName, mate.charGuId, mate.level, mate.connected, mate.characterId)),
            ePartyUI.Friend => CommunityManager.Instance.GetFriendList().Values
                .Select(friend => new InviteeData(displayName: "", friend.targetName, friend.targetCharGuId, friend.level, friend.loggedIn, friend.characterId)),
            _ =>
                from near in CommunityManager.Instance.GetAroundList(MostAround, party: true, eFriendType.None)
                let ai = near.GetCharacterAi()
                select new InviteeData(near.GetCustomName(), ai.GetName(), ai.charGuId, ai.level, connect: true, ai.charId),
        };
        // Runs the query chosen above and puts the highest level first. Players of equal level
        // keep the order of their source.
        listInvitees = [.. candidates.Where(CanInvite).OrderByDescending(candidate => candidate.level)];
    }

    /// <summary>
    /// Leaves out players who are offline, the player and current members. Players with a pending
    /// invitation stay in the list.
    /// </summary>
    static bool CanInvite(InviteeData candidate)
    {
        var party = PartyManager.Instance;
        return candidate.connect && !party.IsMe(candidate.nameInvite) && !party.IsPartyMember(candidate.nameInvite);
    }

    void ShowEmptyLabel()
    {
        SetLabelFromLocalize("lbl_empty", PartyUITab switch
        {
            ePartyUI.Guild => "UIPartyInvitation_GuildTab_NoInviteGuildMembers",
            ePartyUI.Friend => "UIPartyInvitation_AroundTab_NoInviteFriend",
            _ => "UIPartyInvitation_AroundTab_NoSearchUser",
        });
        SetVisible("lbl_empty", true);
    }

    void CreateInviteCard()
    {
        CardPool.PushAll(listPartyCards); // also clears the list
        foreach (var invitee in listInvitees)
        {
            var card = ListCardPartyInvite.PopPartyInviteCard();
            card.SetUIParent(gridParty.Object, setAnchor: false);
            card.cardType = PartyUITab;
            // Set before Show, so that the card has its player and tab when it appears.
            card.data = invitee;
            listPartyCards.Add(card);
            card.Show();
        }
        // The grid places the cards first, because the scroll view's bounds depend on their
        // positions. Then the view returns to its start.
        gridParty.Reposition();
        scrollParty.InvalidateBounds();
        scrollParty.ResetPosition();
    }
}
