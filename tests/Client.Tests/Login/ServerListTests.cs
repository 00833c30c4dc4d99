using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ServerListTests : LoginGame
{
    static ServerGroupInfo Group(int id, string name, eServerState state = eServerState.Open, eServerConnectState load = eServerConnectState.Normal) =>
        new() { id = id, name = name, state = state, serverCondition = load };

    [Fact]
    public void The_order_table_sorts_the_server_list_and_can_leave_gaps()
    {
        Open();
        var pvp = Group(9, "Pvp");
        pvp.customConfig = eServerCustomConfig.PVPCustom;
        Window.OnReceiveServerGroupList([Group(8, "New"), Group(1, "Nuri"), Group(3, "Miru"), pvp], isWhiteMember: false);
        var grid = Window.GetUIEventObjectMust<Grid>("grid_serverlist");
        Assert.Equal(["Server00", "Server999", "Server999", "Server999", "Server01", "Server00"], grid.Transform.Children.Select(child => child.Object.Name));
        Assert.Equal(["Miru", "dummy", "dummy", "dummy", "Nuri", "New"], grid.Object.AllInChildren<CardServerSelect>(true).Select(card => card.GetServerName()));
        Assert.Equal(Localization.Get("UITitle_ServerChoiceButton"), Window.GetLabel("lbl_curserver"));

        Window.RefreshServerList([Group(1, "Nuri", eServerState.Check)]);
        Assert.True(Card("Nuri").GetVisible("obj_disable"));
        Assert.False(Card("Miru").GetVisible("obj_disable"));
    }

    [Fact]
    public void Server_names_are_sorted_by_their_family_and_number()
    {
        Open();
        Assert.Equal(from family in (string[])["타르빅", "zadi", "zod", "zado", "viz"] from number in Enumerable.Range(0, 10) select $"{family}{number}", Window.SortTestFunc());
    }

    [Fact]
    public void The_server_list_stays_open_if_no_server_is_selected()
    {
        Open();
        Window.OnReceiveServerGroupList([Group(1, "Nuri", eServerState.Check), Group(3, "Miru"), Group(8, "New")], isWhiteMember: false);
        Window.OnBtnWindowSelectServer();
        Press(Window, "btn_selectserver_confirm");
        Assert.Equal((0, true, false), (Window.GetLastGameServerId(), Window.IsSelectUIOpen, IsBoxShown));
    }

    [Fact]
    public void The_buttons_below_both_login_lists_are_disabled_until_a_card_is_selected()
    {
        Open();
        var group = Group(8, "New");
        group.characterNameList = [new CharacterNameInfo { charName = "Bora", characterId = 1 }];
        Window.OnReceiveServerGroupList([group], isWhiteMember: false);
        foreach (var (list, card, button) in new[] { ("btn_selectserver", "Server00", "btn_selectserver_confirm"), ("btn_findmychar", "Char_00", "btn_findmychar_connect") })
        {
            Press(Window, list);
            Assert.False(Window.GetUIEventObjectMust<Button>(button).IsEnabled);
            Press(ScreenQuery.Objects(card).Single());
            Assert.True(Window.GetUIEventObjectMust<Button>(button).IsEnabled);
            Window.CloseWindows();
        }
    }

    [Fact]
    public void A_server_selected_before_Escape_is_still_marked_in_the_list()
    {
        Open();
        SignIn();
        Card("Haru").SendMessageClick();
        PressBack();
        Assert.False(Window.IsSelectUIOpen);
        Window.OnBtnWindowSelectServer();
        Frames(3);
        Assert.True(Card("Haru").GetVisible("spr_select"));
    }

    [Theory]
    [InlineData(eServerState.Open, eServerConnectState.Normal, 0, 0, false, "Smooth", "01", false)]
    [InlineData(eServerState.Open, eServerConnectState.Busy, 0, 0, false, "Confusion", "02", false)]
    [InlineData(eServerState.Open, eServerConnectState.Full, 1, 1, false, "Saturation", "03", false)]
    [InlineData(eServerState.Open, eServerConnectState.Full, 1, 0, false, "Saturation", "03", true)]
    [InlineData(eServerState.Open, eServerConnectState.Check, 0, 1, false, "ServerChecking", "03", true)]
    [InlineData(eServerState.Check, eServerConnectState.Normal, 0, 1, false, "ServerChecking", "03", true)]
    [InlineData(eServerState.Check, eServerConnectState.Normal, 0, 0, true, "ServerChecking", "03", false)]
    public void A_server_card_shows_the_state_of_its_server(eServerState state, eServerConnectState load, int restriction, int characters, bool isWhite,
        string text, string icon, bool isDisabled)
    {
        Open();
        var group = Group(8, "New", state, load);
        group.serverRestrictionState = restriction;
        group.characterNameList = [.. Enumerable.Range(0, characters).Select(_ => new CharacterNameInfo { charName = "A", characterId = 1 })];
        Window.OnReceiveServerGroupList([group], isWhite);
        Window.OnBtnWindowSelectServer();
        var card = Card("New");
        Assert.Equal((Localization.Get("UITitle_ServerStateUI_" + text), "login_icon_server" + icon),
            (card.GetLabel("lbl_state"), card.GetUIEventObject<Sprite>("spr_icon")!.SpriteName));
        Assert.Equal((isDisabled, restriction != 0, characters > 0), (card.IsDisableServer(), card.GetVisible("lbl_createblock"), card.GetVisible("obj_mychar")));

        card.SendMessageClick();
        Press(Window, "btn_selectserver_confirm");
        Assert.Equal(isDisabled ? Localization.Get("UITitle_AccessRestrictionsPopupText") : null, IsBoxShown ? BoxMessage : null);
        Assert.Equal(isDisabled ? 0 : 8, Window.GetLastGameServerId());
    }

    [Fact]
    public void Only_the_last_used_server_is_marked_as_recent()
    {
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        Assert.Equal(Localization.Get("UITitle_ServerStateUI_RecentConnection"), Card("Nuri").GetLabel("lbl_servercomment"));
        Window.OnBtnWindowSelectServer();
        Card("Haru").SendMessageClick();
        Assert.False(Card("Nuri").GetVisible("spr_select"));
        Assert.True(Card("Haru").GetVisible("spr_select"));
        Press(Window, "btn_selectserver_close");
        Window.OnBtnWindowSelectServer();
        Frames(3);
        Assert.True(Card("Nuri").GetVisible("spr_select"));
        Assert.False(Card("Haru").GetVisible("spr_select"));

        Card("Haru").SendMessageClick();
        Press(Window, "btn_selectserver_confirm");
        Window.OnBtnWindowSelectServer();
        Frames(3);
        Assert.Equal(("", Localization.Get("UITitle_ServerStateUI_RecentConnection")), (Card("Nuri").GetLabel("lbl_servercomment"), Card("Haru").GetLabel("lbl_servercomment")));
    }
}
