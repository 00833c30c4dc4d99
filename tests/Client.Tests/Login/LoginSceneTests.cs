using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>The login scene before the player signs in, and the server addresses that developers type.</summary>
public sealed class LoginSceneTests : LoginGame
{
    static LoginDevUI Panel => LoginManager.Instance.GetInChildren<LoginDevUI>(true)!;
    static LoginToGameServerBridge Bridge => LoginManager.Instance.GetInChildren<LoginToGameServerBridge>(true)!;

    public override void Dispose()
    {
        // A typed server address is static: later tests would sign in with it.
        NetworkManager.SetCustomLoginInfo("", "", "", 0, 0);
        NetworkManager.CustomServerAddress = "";
        base.Dispose();
    }

    [Fact]
    public void The_login_window_fades_in_and_shows_the_version_and_queued_messages()
    {
        var returns = 0;
        LoginManager.onLoginScene += () => returns++;
        PopUpMessageBox.EnqueueMsg("first", "");
        PopUpMessageBox.EnqueueMsg("second", "");
        GameConfig.System.buildProductVersion = "1.2.0";
        GameConfig.Device.graphicQuality = GameConfig.Device.shadowQuality = GameConfig.eGameQuality.High;
        Open(1.4f);
        var widget = Window.GetComponent<Widget>()!;
        Assert.Equal((0, 1), (widget.Alpha, returns));
        Assert.Equal(("1.2.0", "first"), (Window.GetLabel("lbl_version"), BoxMessage));
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Seconds(0.4f);
        Assert.InRange(widget.Alpha, 0.2f, 0.8f);
        Assert.Equal("second", BoxMessage);
        Seconds(0.5f);
        Assert.Equal(1, widget.Alpha);
    }

    [Fact]
    public void The_login_window_has_no_second_password_and_gets_the_server_version()
    {
        Open();
        Assert.False(Window.GetVisible("obj_secondpassword"));
        SignIn();
        Assert.Equal("1.0.0", GameConfig.System.serverProductVersion);
    }

    [Fact]
    public void The_login_warns_of_very_high_graphics_settings()
    {
        GameConfig.Device.shadowQuality = GameConfig.eGameQuality.VeryHigh;
        Open(0.1f);
        Assert.Equal(Localization.Get("UI_Option_MsgWarningNotice"), BoxMessage);
    }

    [Fact]
    public void The_login_scene_opens_the_loading_scene_if_that_was_skipped()
    {
        Scenes.LoadAsync(SceneLoader.cstrLoginSceneName, additive: false);
        Frames(5);
        Assert.NotNull(Scenes.ByName(SceneLoader.cstrLoadingSceneName));
        Assert.Null(Scenes.ByName(SceneLoader.cstrLoginSceneName));
    }

    [Theory]
    [InlineData("maker:10.0.0.7:5000", "maker", 7, 5000, "", ":10.0.0.7")]
    [InlineData("maker:10.0.0", "maker", 0, 0, "", ":10.0.0")]
    [InlineData("maker@10.0.0.9@1.5", "maker", 0, 0, "10.0.0.9", "@10.0.0.9")]
    public void Developers_can_append_a_server_address_to_their_login_id(string typed, string id, int key, int port, string loginServer, string stored)
    {
        Open();
        var connection = Bridge.ParseCustomConnectionData(typed, LoginServerConnecter.MakeConnecter(null));
        Assert.Equal(id, connection.userID);
        Assert.Equal(key, connection.gameserverIPKey);
        Assert.Equal(port, connection.gameServerPort);
        Assert.Equal(loginServer, connection.loginServerIP);
        Assert.Equal(30001, connection.loginServerPort);
        Assert.Equal((stored, id), (NetworkManager.CustomServerAddress, LoginToGameServerBridge.RemoveUserNameCustomAddress(typed)));
        Assert.Equal(typed.Contains(':') ? typed["maker:".Length..] : "", LoginToGameServerBridge.userIdIPParse(typed));
    }

    [Fact]
    public void Typing_a_server_address_opens_the_developer_panel()
    {
        Open();
        Panel._inputId!.Value = "maker\\n";
        Assert.Equal(("maker", false), (Panel._inputId.Value, Panel.IsDevUIActive()));
        Panel._inputId.Value = "maker@";
        Assert.True(Panel.IsDevUIActive());
        PressStart();
        Seconds(1);
        Assert.Empty(Pipe.Connects);
        Panel.OnBtnDevUIOff();
        Assert.False(Panel.IsDevUIActive());
        Assert.False(Panel._objTest!.Active);
    }

    [Fact]
    public void A_command_opens_the_developer_panel_which_signs_in_and_leaves_the_list_of_servers_usable()
    {
        Open();
        var commands = new DevCommands();
        commands.LoginPanel();
        Panel._inputId!.Value = $"{LoginId}@127.0.0.1";
        Press(Panel._btnServers[0]);
        Until(() => Window.IsSelectUIOpen, 5);
        Frames(3);
        Press(Card("Haru").Object);
        Press(Window, "btn_selectserver_confirm");
        Assert.Equal(("Haru", true), (Window.GetLabel("lbl_curserver"), Panel.IsDevUIActive()));
        Press(Panel._objGameServers!.AllInChildren<Button>()[0].Object);
        Until(() => Scenes.ByName(SceneLoader.cstrLobbyCreateSceneName) is not null);
    }

    [Theory]
    [InlineData("four", false)]
    [InlineData("fives", true)]
    public void A_login_id_needs_at_least_five_letters(string id, bool connects)
    {
        Open();
        Bridge.StartLogin(LoginServerConnecter.MakeConnecter(null), eLoginServerType.StandardServer, id, ipAddress: null);
        Frames(2);
        Assert.Equal(connects, Pipe.Connects.Count > 0);
        Assert.Equal(connects ? null : Localization.Get("UITitle_MsgSecondCertified2"), IsBoxShown ? BoxMessage : null);
    }
}
