/*
 * Plays character creation through touches, keys and buttons, from signing in without a character
 * to entering the game with a new one. OpenCreation leads to the menuSelect state; from there two
 * touches on a figure start its introduction, which ends in the detail state, where looks and name
 * are chosen. The back key returns from the introduction or the details to menuSelect, and from
 * menuSelect it restarts the game. The tests watch the state of LobbyManagerCreate, the packets in
 * Pipe and the characters saved on the server.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class CharacterCreationTests : LobbyGame
{
    /// <summary>
    /// A screen position on the archer's figure, so it depends on the screen size and the camera of
    /// the scene.
    /// </summary>
    static readonly Vector2 Archer = new(1150, 560);

    static LobbyManagerCreate Creation => VYRExtensions.GetComponentsInScene<LobbyManagerCreate>()[0];
    static WindowLobbyCreate Menu => Creation.GetWindow()!;

    static bool IsShown(string key) => Menu.GetUIEventObject<LobbyDirectorComponent>(key)!.Object.ActiveInHierarchy;

    void Touch(Vector2 place)
    {
        // The button stays down for two frames before it is released, so that press and release
        // are seen in different frames.
        Input.FeedTouch(Engine.Touch.LeftButton, place, down: true);
        Frames(2);
        Input.FeedTouch(Engine.Touch.LeftButton, place, down: false);
        Frames(4);
    }

    void PressKey(string key) => Press(Menu.GetUIEventObject<LobbyDirectorComponent>(key)!.Object);

    void GoBack()
    {
        Input.FeedKey(Key.Escape, down: true);
        Frames(2);
        Input.FeedKey(Key.Escape, down: false);
        Seconds(2);
    }

    /// <summary>
    /// Passing zero seconds returns as soon as the menu state is reached, which lets a test press a
    /// key right after the opening film.
    /// </summary>
    void OpenCreation(float seconds = 1)
    {
        Open();
        SignIn();
        Window.OnBtnWindowSelectServer();
        Card("Haru").SendMessageClick();
        Press(Window, "btn_selectserver_confirm");
        PressStart();
        Until(() => VYRExtensions.GetComponentsInScene<LobbyManagerCreate>() is [{ state: LobbyManagerCreate.eStateCreate.menuSelect }, ..]);
        Seconds(seconds);
    }

    /// <summary>Highlights the race with its card, then selects it with a touch on its figure.</summary>
    void ChooseArcher()
    {
        PressKey("btn_race3");
        Touch(Archer);
        // The detail state alone is not enough, because buttons pressed while forbidButton is set
        // would be ignored.
        Until(() => Creation.state == LobbyManagerCreate.eStateCreate.detail && !Menu.forbidButton, 20);
        Seconds(1);
    }

    [Fact]
    public void The_back_key_does_not_leave_character_creation_right_after_a_film()
    {
        var restarts = 0;
        // Counts how often the restart scene is built instead of letting the game start over.
        var restarting = new BuiltInScenes().Add(RestartingScene.SceneName, _ => restarts++);
        Scenes.AddSource(restarting);
        OpenCreation(0);
        GoBack();
        Assert.Equal(0, restarts);

        // The introduction of the selected class has not begun yet.
        Touch(Archer);
        Touch(Archer);
        // Here the class is selected but its introduction is still to come. The back key must
        // neither restart the game nor change the state.
        GoBack();
        Assert.Equal((0, LobbyManagerCreate.eStateCreate.menuSelect), (restarts, Creation.state));

        Touch(Archer);
        Touch(Archer);
        Until(() => Creation.state == LobbyManagerCreate.eStateCreate.intro, 5);
        PressBack();
        Until(() => Creation.state == LobbyManagerCreate.eStateCreate.menuSelect);
        // The first press after the skipped film is ignored. GoBack then waits two seconds, so the
        // next press counts and restarts the game.
        GoBack();
        Assert.Equal(0, restarts);

        GoBack();
        Assert.Equal(1, restarts);
        Scenes.RemoveSource(restarting);
    }

    [Fact]
    public void A_new_player_can_create_an_archer_and_enter_the_game()
    {
        const int bentBow = 74904;
        OpenCreation();

        // The first touch highlights the race, the second one selects it.
        Touch(Archer);
        Assert.Equal(LobbyManagerCreate.eStateCreate.menuSelect, Creation.state);
        Until(static () => EffectManager.PlayingIds.Contains(bentBow), 1);
        Touch(Archer);
        Until(() => Creation.state == LobbyManagerCreate.eStateCreate.intro, 5);
        // Has to be measured while the introduction plays. The longest timeline gives the time
        // after which a details menu left pending would have opened.
        var introduction = VYRExtensions.GetComponentsInScene<TimelinePlayer>().Max(player => player.Duration);
        GoBack();
        // The details must not open when the skipped introduction would have ended.
        Seconds(introduction);
        Assert.Equal((LobbyManagerCreate.eStateCreate.menuSelect, true, false), (Creation.state, IsShown("menu_create_character_select"), IsShown("menu_create_character_detail")));
        ChooseArcher();

        // The figure's weapon must not stay in the scene after going back.
        PressKey("btn_armor2");
        GoBack();
        Assert.DoesNotContain(VYRExtensions.GetComponentsInScene<MeshRenderer>(), static renderer =>
            (renderer.Transform.Parent == null || renderer.Transform.Parent.Parent == null) && renderer.Object.Name.StartsWith("weapon", StringComparison.Ordinal));
        ChooseArcher();

        PressKey("btn_hair2");
        PressKey("btn_hair_color4");
        PressKey("btn_armor2");
        Assert.Equal("p_humanF_archerlobby_02", Creation.GetActiveModel3D_Create(eLobbyCharacterId.Human)!.Object.Name);
        PressKey("btn_skill_1");
        // Showing a skill blocks the buttons until it has finished, so the name can only be
        // entered afterwards.
        Assert.True(Menu.forbidButton);
        Until(() => !Menu.forbidButton, 20);

        Name("a b");
        Assert.Equal(CharacterNameChecker.CheckName("a b"), BoxMessage);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // A name with a space is refused by the client itself, so no request reaches the server.
        Assert.Equal(0, Pipe.Count<CS_Characrer_Create>());
        LoseConnectionAsNameIsTyped();
        Name("들꽃");
        var made = Assert.Single(Saved);
        // The style combines hair and colour as hair × 32 + colour: hair 2 with colour 4 gives 68.
        Assert.Equal(("들꽃", 3, 2 * 32 + 4), (made.Info.name, made.Info.characterId, made.Info.styleId));
        // The new character is selected without a further press, and its id becomes the current
        // one.
        Until(() => Pipe.Count<CS_Character_Select>() == 1 && Network.lockPacketCount == 0, 5);
        Assert.Equal(made.Info.id, AccountInfo.Instance.charGuId);
    }

    /// <summary>
    /// Cuts the connection while the name field is open. Enter must not answer the message box or
    /// send the half typed name, and after reconnecting the field must still hold its text.
    /// </summary>
    void LoseConnectionAsNameIsTyped()
    {
        PressKey("btn_create");
        Input.FeedText("c");
        Pipe.Cut();
        Until(() => IsBoxShown, 5);
        Seconds(2);
        Press(Key.Enter);
        Assert.True(IsBoxShown);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Network is { IsConnected: true, lockPacketCount: 0 }, 5);
        Assert.Equal((0, "c"), (Pipe.Count<CS_Characrer_Create>(), Menu.GetUIEventObject<InputField>("lbl_name_Input_bg")!.Value));
    }

    void Name(string name)
    {
        PressKey("btn_create");
        Menu.GetUIEventObject<InputField>("lbl_name_Input_bg")!.Value = name;
        PressKey("btn_create_input_ok");
        Frames(5);
    }
}
