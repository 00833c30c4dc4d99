/*
 * Makes the login fail at the account service, the login server, the server selection, the game
 * server and the loading of tables, and checks the message, the connection and whether a retry
 * works. Most server refusals are scripted: the pipe is made deaf so that the real server doesn't
 * reply, the client sends its request, and the test then answers by hand. The account failures
 * replace QWAccount.Instance.Native instead, which the base class restores on Dispose.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Messages and buttons that the player sees after a refused login.</summary>
public sealed class LoginErrorTests : LoginGame
{
    /// <summary>
    /// The blocking and waiting rows expect this moment as "30/04/05/16-07": two-digit year, month,
    /// day, then hour and minute.
    /// </summary>
    static readonly DateTime EndOfBan = new(2030, 4, 5, 16, 7, 0);

    static string Text(string key) => Localization.Get(key)!;

    /// <summary>The texts are functions, because the cases are listed before any game has loaded its texts.</summary>
    public static TheoryData<eCommonResult, eAccountState, Func<string>> Logins => new()
    {
        { eCommonResult.AccountStateisAbnormal, eAccountState.withdraw_complete, () => Text("UIMemberUnsubscribedUser") },
        { eCommonResult.AccountStateisAbnormal, eAccountState.blocking, () => Localization.Format("UITitle_MsgDateLimit", Text("UIMemberBlockedUser"), "30/04/05/16-07") },
        { eCommonResult.AccountStateisAbnormal, eAccountState.waiting, () => Localization.Format("UITitle_MsgDateLimit", Text("UIMemberSuspendedUser"), "30/04/05/16-07") },
        { eCommonResult.AccountStateisAbnormal, eAccountState.migrationWaitting, () => Text("UI_Serverrelocation_waitpopup") },
        { eCommonResult.AccountStateisAbnormal, eAccountState.normal, () => "errorcode = -9000-0" },
        { eCommonResult.WrongAssetBundleVersion, eAccountState.normal, () => Text("UI_PopUp_DataVer_Msg") },
        { eCommonResult.Duplication, eAccountState.normal, () => Text("Result_Duplication") + " (-2)" },
        { eCommonResult.InvalidLoginId, eAccountState.normal, () => Text("Result_InvalidLoginId") + " (-91)" },
    };

    [Theory]
    [MemberData(nameof(Logins))]
    public void A_refused_login_says_why_and_ends_the_connection(eCommonResult result, eAccountState state, Func<string> shown)
    {
        Open();
        // Without this the local server would answer CS_Login itself, and the refusal below would
        // come as a second reply.
        Pipe.IsDeaf = true;
        PressStart();
        Until(() => Pipe.Count<CS_Login>() == 1, 5);
        Pipe.IsDeaf = false;
        Pipe.Answer(new SC_Login { result = result, accountState = state, remainAccountDateTime = EndOfBan });
        Frames(1);
        Assert.Equal(shown(), BoxMessage);
        // The client has to hang up by itself here. It sends one logout first and leaves no packet
        // lock behind, which would block later requests.
        Until(() => !Network.IsConnected, 2);
        Assert.Equal((1, 0), (Pipe.Count<CS_CHANNEL_LOGOUT>(), Network.lockPacketCount));
        Assert.False(Window.GetVisible("obj_selectandfind"));
    }

    /// <summary>
    /// The columns are the result, the session key, the expected text and whether the connection
    /// survives. A usable key is Base64 of six fields separated by commas. The last three rows each
    /// spoil one of them: an empty address, "five" in place of a number, and 99999, which is above
    /// the highest port, 65535.
    /// </summary>
    public static TheoryData<eCommonResult, string?, Func<string>, bool> Groups => new()
    {
        { eCommonResult.FailEnterServerGroup, null, () => Text("UITitle_AccessRestrictionsPopupText"), false },
        { eCommonResult.UnknownServerGroupName, null, () => Text("Result_UnknownServerGroupName") + " (-2001)", true },
        { eCommonResult.Success, null, () => Text("Result_InternalError") + " (-1)", true },
        { eCommonResult.Success, "no key", () => Text("Result_InternalError") + " (-1)", true },
        { eCommonResult.Success, Key("x,,30002,1,5,1"), () => Text("Result_InternalError") + " (-1)", true },
        { eCommonResult.Success, Key("x,127.0.0.1,30002,1,five,1"), () => Text("Result_InternalError") + " (-1)", true },
        { eCommonResult.Success, Key("x,127.0.0.1,99999,1,5,1"), () => Text("Result_InternalError") + " (-1)", true },
    };

    [Theory]
    [MemberData(nameof(Groups))]
    public void A_rejected_server_group_or_an_invalid_session_key_shows_an_error(eCommonResult result, string? key, Func<string> shown, bool staysConnected)
    {
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        // The request leaves during the click itself, so the pipe needs to be deaf only around
        // PressStart.
        Pipe.IsDeaf = true;
        PressStart();
        Pipe.IsDeaf = false;
        Pipe.Answer(new SC_SelectServerGroup { result = result, newSessionKey = key });
        Frames(3);
        Assert.Equal(shown(), BoxMessage);
        // One connect in total means that the client never tried to reach a game server with the
        // bad answer.
        Assert.Equal((staysConnected, 1), (Network.IsConnected, Pipe.Connects.Count));
        if (!staysConnected)
            return;
        // The pipe hears again, so this second press gets the real server's answer and must reach
        // the lobby without a new login.
        Answer(PopUpMessageBox.ePopupResult.Ok);
        PressStart();
        Until(() => Scenes.ByName(SceneLoader.cstrLobbySceneName) is not null);
    }

    [Fact]
    public void A_player_whose_server_is_closed_can_sign_in_to_another_one()
    {
        MakeCharacter(2, "Aria");
        // The order matters: the last call sets the account's last server group, so group 1 is
        // selected when the login opens. That is the group closed below, while "Haru" is group 2
        // and stays open.
        MakeCharacter(1, "Bora");
        Servers.Options.Groups[0].state = eServerState.Check;
        Open();
        SignIn();
        PressStart();
        Until(() => IsBoxShown, 3);
        Assert.Equal(Text("UITitle_AccessRestrictionsPopupText"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => !Network.IsConnected, 2);
        // Without a connection the buttons of the server and character lists must stay hidden.
        Assert.False(Window.GetVisible("obj_selectandfind"));
        Seconds(2.2f);

        SignIn();
        Press(Window, "btn_findmychar");
        // The card is chosen by its server name, so the test doesn't depend on the order of the
        // list.
        Press(Window.GetUIEventObjectMust<Grid>("grid_mycharlist").Object.AllInChildren<CardHoldingChar>().Single(card => card.GetServerName() == "Haru").Object);
        Press(Window, "btn_findmychar_connect");
        Until(() => Scenes.ByName(SceneLoader.cstrLobbySceneName) is not null);
        Assert.Equal("Haru", Network.gameServerName);
    }

    [Fact]
    public void A_login_rejected_by_the_game_server_returns_to_the_login_screen()
    {
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        PressStart();
        // The first connect goes to the login server and the second to the game server. Going deaf
        // only now lets the server selection succeed and leaves just CS_LoginGameServer without a
        // real reply.
        Until(() => Pipe.Connects.Count == 2, 3);
        Pipe.IsDeaf = true;
        Until(() => Pipe.Count<CS_LoginGameServer>() == 1, 3);
        Pipe.IsDeaf = false;
        Pipe.Answer(new SC_LoginGameServer { result = eCommonResult.FailEnterServerGroupNotFoundSession });
        Frames(4);
        Assert.Equal(Text("Result_LoginFailed") + " (-2009)", BoxMessage);
        // The box gives the reason with its code, and the label separately reports that the game
        // server is not connected.
        Assert.Equal((false, Text("UITitle_MsgNoConnectGameServer")), (Network.IsConnected, Connection));
    }

    /// <summary>
    /// A null box stands for a code that fails without any message, as 77 does.
    /// </summary>
    [Theory]
    [InlineData((int)QWErrorCode.CODE_NETWORK_TIMEOUT, "UIHUD_Popup_NetworkErrorText")]
    [InlineData((int)QWErrorCode.CODE_OZUSERVER_CONSOLE_MAINTENANCE, "UIOptionServiceMaintenance")]
    [InlineData(77, null)]
    public void A_failed_account_login_opens_no_connection_to_the_servers(int code, string? box)
    {
        var account = new ScriptedAccount();
        QWAccount.Instance.Native = account;
        Open();
        var before = GameManager.UserLoginID;
        // The code is set after Open, so that it affects only the login started by the button.
        account.Code = code;
        PressStart();
        Seconds(1);
        Assert.Equal((box is null ? null : Text(box), (string?)null), (IsBoxShown ? BoxMessage : null, Connection));
        Assert.Empty(Pipe.Connects);
        Assert.Equal(before, GameManager.UserLoginID);
        // The maintenance case ends here. The other two go on to show that another press calls the
        // account service again.
        if (box == "UIOptionServiceMaintenance")
            return;
        if (box is not null)
            Answer(PopUpMessageBox.ePopupResult.Ok);
        var calls = account.Calls.Count;
        PressStart();
        Assert.True(account.Calls.Count > calls);
    }

    /// <summary>An account service that accepts each login, but then always reports an authentication conflict.</summary>
    sealed class ConflictingAccount : QWAccountNative
    {
        public readonly List<string> Calls = [];

        public override void Call(string method, QWXCallback? callback, params object?[] arguments)
        {
            Calls.Add(method);
            // "login" succeeds, and the following "getUserInfo" fails with code 55, which Get
            // below confirms as a conflict. Other methods succeed with tag 38. The space between
            // the last two braces of the text is required, because two closing braces in a row
            // would count as interpolation syntax in this kind of string.
            var (tag, code) = method switch { "login" => (9000, 0), "getUserInfo" => (5, 55), _ => (38, 0) };
            callback?.Invoke("onResult", $$"""{"requestTag":{{tag}},"errorCode":{{code}},"result":{"qwSN":"serial"} }""");
        }

        /// <summary>
        /// Only the question about code 55 is answered with 1, so no other error is taken for a
        /// conflict.
        /// </summary>
        public override int Get(string method, params object?[] arguments) => method == "isAuthCrashError" && (int)arguments[0]! == 55 ? 1 : 0;
    }

    [Fact]
    public void An_authentication_conflict_repeats_the_login_only_once()
    {
        var account = new ConflictingAccount();
        QWAccount.Instance.Native = account;
        Open();
        // Each press must give two logins: the first try and one repeat after the conflict. The
        // second round shows that the repeat is available again for a new press, and clearing the
        // calls keeps the rounds apart.
        for (var press = 0; press < 2; press++)
        {
            account.Calls.Clear();
            PressStart();
            Seconds(2);
            Assert.Equal(2, account.Calls.Count(call => call == "login"));
        }
        Assert.Empty(Pipe.Connects);
    }

    [Fact]
    public void Unreadable_game_tables_end_the_login_with_the_restart_message()
    {
        MakeCharacter(1, "Bora");
        Open();
        SignIn();
        // The switch comes after SignIn, so the login itself works and the failure appears when
        // the tables are loaded. The constructor of LoginGame sets it back to true for the next
        // test.
        DataManager.Instance.UseBinaryData = false;
        PressStart();
        Until(() => IsBoxShown, 10);
        Assert.Equal(NetworkManager.RestartAppPopupMsg, BoxMessage);
        ExpectError("tables cannot be read");
    }

    /// <summary>
    /// Encodes a readable key for the rows of Groups, so that they fail on a field and not on the
    /// encoding. The "no key" row skips this on purpose.
    /// </summary>
    static string Key(string text) => Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(text));
}
