/*
 * Breaks the connection at chosen moments between the start button and a usable lobby, then checks
 * the way out that the player is left with. Each test walks through the real login first, waits
 * for a certain state of the client, and only then cuts the pipe or signs the account in
 * elsewhere. Two tests must end in the restarting scene, while the third reconnects and plays on.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>The connection ends between the login and the lobby, with the real loading screen.</summary>
public sealed class LostOnTheWayTests : LobbyGame
{
    /// <summary>
    /// Dispose removes the same source again, so the two calls must stay paired.
    /// </summary>
    public LostOnTheWayTests() => Scenes.AddSource(ClientScenes.All);

    public override void Dispose()
    {
        Scenes.RemoveSource(ClientScenes.All);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(false, false, true)]
    [InlineData(false, true, false)]
    [InlineData(false, true, true)]
    [InlineData(true, false, false)]
    [InlineData(true, false, true)]
    public void The_player_reads_why_and_can_start_anew(bool hasHero, bool isLoading, bool isElsewhere)
    {
        if (hasHero)
            Give("Bora", 5);
        Open();
        SignIn();
        // An account without a character has no server selected yet, so one must be confirmed
        // before the start button leads on.
        if (!hasHero)
        {
            Card("Haru").SendMessageClick();
            Press(Window, "btn_selectserver_confirm");
        }
        PressStart();
        // Picks the moment of the loss: as soon as the loading screen shows, or once the login is
        // complete.
        Until(() => isLoading ? LoadingManager.IsShow : Network.IsLogined);
        if (isElsewhere)
            new Stage(Servers).SignInElsewhere();
        else
            Pipe.Cut();

        Seconds(6);
        // Single also fails if the loss is reported by two boxes at once.
        Assert.Single(ScreenQuery.Labels(isElsewhere ? "UITitle_MsgOtherDeviceConnect" : "UI_PopUp_ConnectFail_Msg"));
        Press(ScreenQuery.Objects(isLoading ? "box_confirm" : "PopUpMessageBox/btn_ok").Single(ScreenQuery.CanBePressed));
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Fact]
    public void Whose_account_signs_in_elsewhere_leaves_the_silent_lobby_also_by_the_back_key()
    {
        Give("Bora", 5);
        Open();
        SignIn();
        PressStart();
        // All three conditions are needed for a silent lobby: the scene is entered, its loading
        // screen is gone and no packet still holds a lock.
        Until(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow && Network.lockPacketCount == 0);
        Seconds(2);
        new Stage(Servers).SignInElsewhere();
        Until(() => IsBoxShown);
        Seconds(1);
        // The box offers no close button, yet the back key must still lead to the restart.
        Assert.False(Box!.GetVisible("bt_close"));
        PressBack();
        Until(() => Scenes.ByName(RestartingScene.SceneName) is not null);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(5)]
    public void Who_agrees_to_a_new_connection_while_the_lobby_opens_plays_on(float secondsToAnswer)
    {
        Give("Bora", 5);
        Open();
        SignIn();
        PressStart();
        // Unlike the test above, this doesn't wait for the loading screen or open requests, so the
        // cut hits a lobby that is still opening.
        Until(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby);
        Pipe.Cut();
        Until(() => IsBoxShown);
        Seconds(secondsToAnswer);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Seconds(3);
        Assert.Equal((false, 1), (IsBoxShown, Pipe.Count<CS_LobbyDisplayInfo>()));
        // Entering a zone needs a working connection, so this proves that the new one can be used.
        Press(Lobby, "btn_start");
        Until(() => Pipe.Count<CS_ZoneEnter>() == 1);
    }
}
