/*
 * Runs the login against the local servers and checks the exact order of packets, the labels and
 * the scene reached. A complete login talks to the login server first, selects a server group,
 * logs out there and then logs in to the game server over a second connection. The tests steer
 * this through the pipe, which can be down, deaf or cut, and through the queue length of the
 * servers. Pipe.Sent gathers packets over the whole test, so expected lists include the earlier
 * steps unless it is cleared.
 */
using System.Net.Sockets;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The login from the start button to the lobby, and a lost connection at each of its steps.</summary>
public sealed class LoginFlowTests : LoginGame
{
    const string NoLoginServer = "UITitle_MsgNoConnectLoginServer", NoGameServer = "UITitle_MsgNoConnectGameServer";

    [Fact]
    public void A_new_account_selects_a_server_and_reaches_character_creation()
    {
        Open();
        SignIn();
        Assert.True(Window.IsSelectUIOpen);
        // An account without characters also asks for the server list by itself, because it has no
        // last server to preselect.
        Assert.Equal([typeof(CS_Login), typeof(CS_ServerGroupList)], Pipe.Sent);

        // The start button shows a message box until a server is selected.
        Window.CloseWindows();
        PressStart();
        Assert.Equal(Localization.Get("UITitle_ServerChoice1"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);

        // Opening the window again requests a fresh list, which is the second CS_ServerGroupList
        // in the sequence below.
        Window.OnBtnWindowSelectServer();
        Card("Haru").SendMessageClick();
        Press(Window, "btn_selectserver_confirm");
        Assert.Equal(("Haru", false), (Window.GetLabel("lbl_curserver"), Window.IsSelectUIOpen));
        PressStart();
        // The second press comes while the first is still being handled and must be ignored: the
        // sequence below holds only one CS_SelectServerGroup.
        PressStart();
        Until(() => Scenes.ByName(SceneLoader.cstrLobbyCreateSceneName) is not null);
        Assert.Equal([typeof(CS_Login), typeof(CS_ServerGroupList), typeof(CS_ServerGroupList), typeof(CS_SelectServerGroup),
            typeof(CS_CHANNEL_LOGOUT), typeof(CS_LoginGameServer)], Pipe.Sent);
        Assert.True(AccountInfo.Instance.isFirstLogined);
        Assert.True(Network.IsLogined);
        Assert.Equal(("Haru", 0), (Network.gameServerName, Network.lockPacketCount));
        Assert.Equal(Servers.Accounts.Find(LoginId)!.Info.uId, AccountInfo.Instance.uid);
        Assert.Equal(Servers.Clock.LocalNow, GameManager.Instance.GetServerLocalTime(), TimeSpan.FromSeconds(2));
    }

    [Fact]
    public void Selecting_an_existing_character_connects_to_its_server()
    {
        // The character on group 1 is made last, so "Nuri" is preselected and the test has to
        // switch to "Haru" through the character list.
        MakeCharacter(2, "Aria");
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        Assert.Equal(("Nuri", false), (Window.GetLabel("lbl_curserver"), Window.IsSelectUIOpen));
        Press(Window, "btn_findmychar");
        var cards = Window.GetUIEventObjectMust<Grid>("grid_mycharlist").Object.AllInChildren<CardHoldingChar>();
        // Bora comes first although Aria was added first.
        Assert.Equal(["Bora", "Aria"], cards.Select(card => card.GetLabel("lbl_charname")));
        Assert.Equal(Localization.Get("Class_Warrior"), cards[1].GetLabel("lbl_class"));
        // Cards that are already open must follow a change of language. The setting is put back
        // afterwards, before the test goes on.
        WindowOption.SetLanguage("English");
        Assert.Equal("Warrior", cards[1].GetLabel("lbl_class"));
        WindowOption.SetLanguage("한국어");
        Press(cards[1].Object);
        Press(Window, "btn_findmychar_connect");
        Until(() => Scenes.ByName(SceneLoader.cstrLobbySceneName) is not null);
        Assert.Equal(("Haru", 1, 0), (Network.gameServerName, AccountInfo.Instance.MyCharacterCount, Network.lockPacketCount));
        Assert.False(AccountInfo.Instance.isFirstLogined);
    }

    /// <summary>
    /// The values follow the order of the login. Up to Queue the client depends on the login
    /// server, and from GameConnect on the game server, which decides the expected label.
    /// </summary>
    public enum Phase { LoginConnect, Login, ServerList, Group, Queue, GameConnect, GameLogin }

    [Theory]
    [InlineData(Phase.LoginConnect, NoLoginServer)]
    [InlineData(Phase.Login, NoLoginServer)]
    [InlineData(Phase.ServerList, NoLoginServer)]
    [InlineData(Phase.Group, NoLoginServer)]
    [InlineData(Phase.Queue, NoLoginServer)]
    [InlineData(Phase.GameConnect, NoGameServer)]
    [InlineData(Phase.GameLogin, NoGameServer)]
    public void A_login_can_be_repeated_after_a_connection_lost_at_any_step(Phase phase, string label)
    {
        MakeCharacter(1, "Bora");
        Open();
        if (phase == Phase.LoginConnect)
        {
            // Here the connection attempt itself fails, so there is nothing to cut.
            Pipe.IsUp = false;
            PressStart();
            Until(() => Pipe.Connects.Count == 1, 3);
        }
        else if (phase == Phase.Login)
        {
            // A deaf pipe leaves CS_Login unanswered, which holds the client at this step until
            // the cut.
            Pipe.IsDeaf = true;
            PressStart();
            Until(() => Pipe.Count<CS_Login>() == 1, 3);
            Pipe.Cut(SocketError.ConnectionReset);
        }
        else
        {
            SignIn();
            // The queue is met when a server is selected, so the length has to be set before
            // PressStart.
            if (phase == Phase.Queue)
                Servers.Options.QueueLength = 100;
            // Only the Group phase needs silence here. In the queue the server must answer, or the
            // waiting window would not appear.
            Pipe.IsDeaf = phase == Phase.Group;
            if (phase != Phase.ServerList)
                PressStart();
            if (phase == Phase.GameConnect)
            {
                // The connection to the login server is already open, so this blocks only the
                // second connect.
                Pipe.IsUp = false;
                Until(() => Pipe.Connects.Count == 2, 3);
            }
            else if (phase == Phase.GameLogin)
            {
                // The pipe may go deaf only after the second connect. Earlier, the answer that
                // sends the client to the game server would be lost.
                Until(() => Pipe.Connects.Count == 2, 3);
                Pipe.IsDeaf = true;
                Until(() => Pipe.Count<CS_LoginGameServer>() == 1, 3);
            }
            else if (phase == Phase.Queue)
            {
                // The client asks for its place repeatedly, and four seconds are enough for two
                // requests.
                Seconds(4);
                Assert.Equal((2, true), (Pipe.Count<CS_WaittingInfo>(), Window.GetVisible("obj_waittinginfo")));
            }
            if (phase != Phase.GameConnect)
                Pipe.Cut(SocketError.ConnectionReset);
        }
        // The label must appear within two frames, with the queue window closed and no packet lock
        // left. It then has to vanish by itself, because SignIn waits for that.
        Frames(2);
        Assert.Equal(Localization.Get(label), Connection);
        Assert.Equal((false, 0), (Window.GetVisible("obj_waittinginfo"), Network.lockPacketCount));
        Seconds(2.2f);
        Assert.Null(Connection);

        // Removes each obstacle that a phase may have set, and clears the sent packets so that the
        // list below describes only the second login. It has no CS_ServerGroupList, as the account
        // has a character and thus a preselected server.
        Pipe.IsUp = true;
        Pipe.IsDeaf = false;
        Servers.Options.QueueLength = 0;
        Pipe.Sent.Clear();
        SignIn();
        PressStart();
        Until(() => Scenes.ByName(SceneLoader.cstrLobbySceneName) is not null);
        Assert.Equal([typeof(CS_Login), typeof(CS_SelectServerGroup), typeof(CS_CHANNEL_LOGOUT), typeof(CS_LoginGameServer)], Pipe.Sent);
    }

    [Fact]
    public void The_login_queue_can_be_cancelled_and_admits_players_in_turn()
    {
        MakeCharacter(1, "Bora");
        Servers.Options.QueueLength = 4;
        Open();
        SignIn();
        PressStart();
        Frames(4);
        // Four players are ahead, and the count includes the player, so 5 is shown.
        Assert.Equal(("Nuri", "5"), (Window.GetLabel("obj_waittingservername"), Window.GetLabel("lbl_waittingcount")));
        Press(Window, "btn_wait_cancel");
        Assert.Equal((1, false, Localization.Get("UITitle_MsgCancelRegisterQueue")), (Pipe.Count<CS_WaittingCancel>(), Window.GetVisible("obj_waittinginfo"), Connection));
        Seconds(4);
        // Four seconds would be enough for further requests, so an unchanged count proves that
        // cancelling stopped them.
        Assert.Equal(1, Pipe.Count<CS_WaittingInfo>());

        PressStart();
        Seconds(3.5f);
        Assert.Equal("4", Window.GetLabel("lbl_waittingcount"));
        // Pressing start while in the queue must not register again. The total below stays at two
        // selections, one before and one after the cancel, and the single CS_Login shows that
        // cancelling kept the connection.
        PressStart();
        Until(() => Scenes.ByName(SceneLoader.cstrLobbySceneName) is not null);
        Assert.Equal((1, 2, 0), (Pipe.Count<CS_Login>(), Pipe.Count<CS_SelectServerGroup>(), Network.lockPacketCount));
    }

    /// <summary>
    /// The label shows the players ahead plus one. A negative number counts as zero, so -5 gives 1,
    /// while 999 gives 1000, written with a separator.
    /// </summary>
    [Theory]
    [InlineData(-5, "1")]
    [InlineData(0, "1")]
    [InlineData(998, "999")]
    [InlineData(999, "1,000")]
    public void The_length_of_the_login_queue_includes_the_player(int ahead, string shown)
    {
        Open();
        Window.ShowWaittingRemainPopup();
        Window.RefreshWaittingRemainCount(ahead);
        Assert.Equal(shown, Window.GetLabel("lbl_waittingcount"));
    }

    [Fact]
    public void The_start_button_works_again_if_the_server_does_not_reply()
    {
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        Pipe.IsDeaf = true;
        PressStart();
        // After 29 seconds the unanswered request still blocks the button, and after 31 it no
        // longer does, so the time limit lies between the two.
        Seconds(29);
        PressStart();
        Assert.Equal(1, Pipe.Count<CS_SelectServerGroup>());
        Seconds(2);
        PressStart();
        Assert.Equal(2, Pipe.Count<CS_SelectServerGroup>());
    }

    [Fact]
    public void A_login_restores_an_account_that_is_scheduled_for_deletion()
    {
        MakeCharacter(1, "Bora");
        var account = Servers.Accounts.Find(LoginId)!;
        account.State = eAccountState.withdraw_reserve;
        account.StateUntil = Servers.Clock.LocalNow.AddDays(7);
        Open();
        // SignIn can't be used here, because it waits for the server list and the restore message
        // comes first.
        PressStart();
        Until(() => IsBoxShown, 5);
        Assert.Equal(Localization.Get("UIMemberRestoreSuccess"), BoxMessage);
        Assert.Equal([typeof(CS_Login), typeof(CS_AccountRestore)], Pipe.Sent);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // No further press is needed: closing the message makes the client log in again, which is
        // the third packet below.
        Until(() => Window.GetVisible("obj_selectandfind"), 5);
        Assert.Equal([typeof(CS_Login), typeof(CS_AccountRestore), typeof(CS_Login)], Pipe.Sent);
    }
}
