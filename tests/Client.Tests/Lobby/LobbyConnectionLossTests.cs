/*
 * Ends the connection at chosen moments between login and lobby, either by cutting the pipe or by
 * signing the same account in from a second Stage. A cut during the opening of the lobby can be
 * repaired by reconnecting, while the other cases end in the restart scene. The built-in scenes
 * are added to those of LobbyGame, so that the real loading screen can show its own message box.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The connection ends between the login and the lobby, with the real loading screen.</summary>
public sealed class LobbyConnectionLossTests : LobbyGame
{
    public LobbyConnectionLossTests() => Scenes.AddSource(ClientScenes.All);

    public override void Dispose()
    {
        Scenes.RemoveSource(ClientScenes.All);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The flags choose a player with or without a character, a cut before or during the loading
    /// screen, and a lost connection or a second login.
    /// </summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(false, false, true)]
    [InlineData(false, true, false)]
    [InlineData(false, true, true)]
    [InlineData(true, false, false)]
    [InlineData(true, false, true)]
    public void A_connection_lost_before_the_lobby_shows_the_reason_and_restarts_the_game(bool hasHero, bool isLoading, bool isElsewhere)
    {
        if (hasHero)
            Give("Bora", 5);
        Open();
        SignIn();
        // An account without characters has to choose a server group before it can start.
        if (!hasHero)
        {
            Card("Haru").SendMessageClick();
            Press(Window, "btn_selectserver_confirm");
        }
        PressStart();
        Until(() => isLoading ? LoadingManager.IsShow : Network.IsLogined);
        if (isElsewhere)
            new Stage(Servers).SignInElsewhere();
        else
            Pipe.Cut();

        Seconds(6);
        // Single also makes sure that the reason is not shown twice, for example by the loading
        // screen and a popup together.
        Assert.Single(ScreenQuery.Labels(isElsewhere ? "UITitle_MsgOtherDeviceConnect" : "UI_PopUp_ConnectFail_Msg"));
        // The box to confirm belongs to the loading screen while that is open, otherwise it is the
        // ordinary popup.
        Press(ScreenQuery.Objects(isLoading ? "box_confirm" : "PopUpMessageBox/btn_ok").Single(ScreenQuery.CanBePressed));
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Fact]
    public void The_back_key_restarts_the_game_after_the_account_signed_in_elsewhere()
    {
        Give("Bora", 5);
        Open();
        SignIn();
        PressStart();
        Until(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow && Network.lockPacketCount == 0);
        Seconds(2);
        new Stage(Servers).SignInElsewhere();
        Until(() => IsBoxShown);
        Seconds(1);
        // The box has no close button, so the back key has to act as its confirmation.
        Assert.False(Box!.GetVisible("bt_close"));
        PressBack();
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(5)]
    public void A_player_can_reconnect_while_the_lobby_opens(float secondsToAnswer)
    {
        Give("Bora", 5);
        Open();
        SignIn();
        PressStart();
        Until(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby);
        Pipe.Cut();
        Until(() => IsBoxShown);
        Seconds(secondsToAnswer);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Seconds(3);
        // The character list is requested just once, whether the player answers quickly or after
        // the lobby had time to finish opening.
        Assert.Equal((false, 1), (IsBoxShown, Pipe.Count<CS_LobbyDisplayInfo>()));
        Press(Lobby, "btn_start");
        Until(() => Pipe.Count<CS_ZoneEnter>() == 1);
    }
}
