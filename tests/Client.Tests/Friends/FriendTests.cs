using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class FriendTests : SocialGame
{
    void Tap(params string[] keys)
    {
        foreach (var key in keys)
        {
            if (key.Contains('_'))
                Click($"PopupCommunity/{key}");
            else
                Press(UI.GetUIList().OfType<ListCardFriend>().Single(card => card.IsShow && card.friendData.name == key).Object);
            Pass(0.4f);
        }
    }

    void Open()
    {
        UIManager.Open<PopupCommunity>();
        Pass(0.5f);
    }

    [Fact]
    public void Friend_requests_can_be_accepted_withdrawn_and_refused()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        var silas = Neighbour("Silas", BotAttitude.Silent);
        var rufus = Neighbour("Rufus");
        Open();
        Tap("btn_lefttab2", "Willa", "btn_requestAround", "Silas", "btn_requestAround");
        Stage.BotBefriends("Rufus");
        Pass(3);
        Assert.True(UIManager.Find<PopupCommunity>()!.GetVisible("spr_asked"));
        Tap("btn_lefttab1", "Silas", "btn_cancel_request", "Rufus", "btn_cancel_receive");
        Assert.False(UIManager.Find<PopupCommunity>()!.GetVisible("spr_asked"));
        Assert.Equal(Text("UISocialFriendMsgRequestRejected"), ToastMessage);
        Assert.True(Sees("Friend_NoRequests"));
        Assert.Equal((1, 0, 0), (willa.Character.Friends.Count, silas.Character.Friends.Count, rufus.Character.Friends.Count));

        Stage.BotLeaves("Willa");
        LogInAnew();
        Open();
        Tap("Willa", "btn_whisper");
        Assert.Equal(Text("UISocialFriendMsgOffline"), ToastMessage);
    }

    [Fact]
    public void A_friend_request_received_while_a_zone_loads_is_shown_on_arrival()
    {
        EnterAlone();
        Neighbour("Willa");
        SetOut(Village);
        Stage.BotBefriends("Willa");
        Arrive();
        Pass(1);
        Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Friend));
    }

    [Fact]
    public void The_badge_of_a_friend_request_survives_zone_changes()
    {
        EnterAlone();
        Neighbour("Willa");
        Stage.BotBefriends("Willa");
        Pass(1);
        for (var journey = 0; journey < 2; journey++)
        {
            SetOut(journey == 0 ? Village : Meadow);
            Arrive();
            Pass(1);
            Assert.Equal(1, AnnounceManager.Instance.GetAnnounce(eZoneContentsNotifyType.Friend));
        }
    }

    [Fact]
    public void Removing_a_friend_removes_the_one_named_in_the_confirmation()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        var wanda = Neighbour("Wanda", level: 30);
        Community.RequestFriend(eFriendType.Friend, willa.Name, willa.Id);
        Pass(3);
        Open();
        Tap("Willa", "btn_delete");
        Community.RequestFriend(eFriendType.Friend, wanda.Name, wanda.Id);
        Pass(3);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Pass(0.5f);
        Assert.Equal([wanda.Id], Community.dicFriends.Keys);
        Assert.Empty(willa.Character.Friends);
    }

    [Fact]
    public void The_friends_window_reopens_with_its_first_tab_selected()
    {
        EnterAlone();
        Open();
        Tap("btn_tab_hostile", "btn_lefttab3", "btn_close");
        Open();
        Assert.Equal(["btn_tab_friend", "btn_lefttab0"], UIManager.Shown<PopupCommunity>()!.Object.AllInChildren<Engine.Toggle>().Where(static tab => tab.Value).Select(static tab => tab.Name));
    }

    [Fact]
    public void The_list_of_nearby_players_leaves_out_the_player()
    {
        EnterAlone();
        Neighbour("Willa");
        Open();
        Tap("btn_lefttab2");
        Assert.Equal("Willa", Assert.Single(UI.GetUIList().OfType<ListCardFriend>(), static card => card.IsShow).friendData.name);
    }

    [Fact]
    public void A_friend_who_logs_in_later_can_be_invited_to_a_party()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Community.RequestFriend(eFriendType.Friend, willa.Name, willa.Id);
        Pass(3);
        Stage.BotLeaves("Willa");
        Pass(0.5f);
        Assert.InRange(Stage.Server.Clock.LocalNow - Community.dicFriends[willa.Id].lastLogout, TimeSpan.Zero, TimeSpan.FromSeconds(5));
        Play(Stage.Travel(Meadow));
        void LookForFriends()
        {
            UIManager.Open<PopupParty>();
            Pass(0.5f);
            Click("PopupParty/btn_lefttab1");
            Pass(0.5f);
        }
        LookForFriends();
        Assert.True(Sees("UIPartyInvitation_AroundTab_NoInviteFriend"));
        Click("PopupParty/btn_close");
        Stage.Bot("Willa");
        Pass(1);
        LookForFriends();
        Click("ListCardPartyInvite/btn_invite");
        Pass(3);
        Assert.NotNull(Stage.Server.Parties.Of(willa));
    }

    [Fact]
    public void A_new_friend_request_keeps_the_name_typed_into_the_search_field()
    {
        EnterAlone();
        Neighbour("Willa");
        Open();
        Tap("btn_lefttab3", "obj_searchinput");
        Engine.Input.FeedText("Ru");
        Frames(1);
        Stage.BotBefriends("Willa");
        Pass(1);
        Engine.Input.FeedText("fus");
        Frames(1);
        Assert.Equal("Rufus", Part<PopupCommunity>().GetUIEventObjectMust<Engine.InputField>("obj_searchinput").Value);
        // The typed name stays until it is searched for, even if the field loses the focus, as it does when the hero dies.
        Engine.UIEvents.Selected = null;
        foreach (var (lookedFor, left) in new[] { ("", "Rufus"), ("Willa", "Rufus"), ("Rufus", "") })
        {
            Community.currentSearchName = lookedFor;
            Community.RefreshFriendUI(eFriendType.Friend);
            Assert.Equal(left, Part<PopupCommunity>().GetUIEventObjectMust<Engine.InputField>("obj_searchinput").Value);
        }
    }

    [Fact]
    public void Players_found_by_part_of_their_name_can_be_blocked()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Open();
        Tap("btn_tab_block", "btn_lefttab3");
        Assert.False(Sees("Friend_NothingFound"));
        Assert.True(Sees("Friend_SearchHint"));
        Tap("btn_search");
        Assert.Equal(Text("UISocialEnterSearchName"), ToastMessage);
        foreach (var (name, answer) in new[] { ("Nobody", "Friend_NothingFound"), (" I LL", null), (" I LL", "UIFriendMsgRedundentSearch") })
        {
            Part<PopupCommunity>().GetUIEventObjectMust<Engine.InputField>("obj_searchinput").Value = name;
            Tap("btn_search");
            if (answer is not null)
                Assert.True(Sees(answer));
        }
        Tap("Willa", "btn_requestSearch");
        Stage.BotSays("Willa", "unheard");
        Pass(0.5f);
        Community.ToggleBlock("Willa", 0);
        Pass(0.5f);
        Stage.BotSays("Willa", "heard");
        Pass(0.5f);
        Assert.Equal("heard", Assert.Single(ChatManager.Instance.GetChatListData(eChatType.Normal)!).chat);
        Assert.False(Community.IsBlackList(willa.Id));
    }

    [Fact]
    public void The_block_list_shows_its_maximum_size()
    {
        EnterAlone();
        Open();
        Tap("btn_tab_block");
        Assert.Equal($"/{DataManager.Instance.GetConfigConstatant().maxBlackListCount}", Part<PopupCommunity>().GetLabel("lbl_count3_sub"));
    }

    [Fact]
    public void A_players_name_changes_colour_while_marked_as_an_enemy()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Engine.Color NameColor() => Shown(willa.Actor).uiBillboard!.NameCard!.NameLine.Color;
        Pass(1);
        var plain = NameColor();
        Community.RequestFriend(eFriendType.Hostile, willa.Name, willa.Id);
        Pass(0.5f);
        Assert.Equal(WorldNameCard.colorHostileGuild, NameColor());
        Community.DeleteFriendOnServer(eFriendType.Hostile, willa.Id, willa.Name);
        Pass(0.5f);
        Assert.Equal(plain, NameColor());
    }

    [Fact]
    public void A_friend_reply_rejected_by_the_server_shows_the_error()
    {
        EnterAlone();
        var willa = Neighbour("Willa");
        Community.AcceptReplyFriend(willa.Id);
        Pass(0.5f);
        Assert.Equal(Text("Result_NoFriendRequest"), ToastMessage);
        ZonePacketHandler.SendCommunityCharacterInfo(willa.Name, willa.Id);
        Pass(0.5f);
        Assert.True(Sees("Status_Friend"));
    }
}
