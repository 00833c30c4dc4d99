/*
 * Tests the lobby window, its character cards and the figures on their stands against the local
 * server. Characters are given first, then the lobby is entered, and buttons are pressed as a
 * player would. Where a reply must be late, refused or invalid, Pipe.IsDeaf keeps the server from
 * answering and the test sends the reply through Pipe.Answer. Packet counts show whether a request
 * was sent once, repeated or not at all; they include the requests from before a reconnect.
 */
using System.Net.Sockets;
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class LobbyTests : LobbyGame
{
    const int GreatswordDrawn = 74902;

    static string[] Names => [.. Manager.GetLobbyCharacterList().Select(character => character.name!)];

    /// <summary>The buttons that the window shows for the selected character.</summary>
    static string[] Offers => [.. ((string[])["btn_start", "btn_start_disabled", "btn_change_name", "btn_character_delete", "btn_character_recover"]).Where(Lobby.GetVisible)];

    [Fact]
    public void The_lobby_sorts_characters_by_level_and_lists_those_to_rename_last()
    {
        // A name with a dash marks a character that has to be renamed. It goes last in spite of
        // its level of 60.
        Give("Cora-1", 60);
        Give("Eden", 1, 2);
        Give("Dana", 1);
        Give("Bora", 50);
        Give("Aria", 30, 3);
        EnterLobby();
        // A page holds four characters. Dana and Eden are both at level 1, and Dana comes first
        // although Eden was given earlier.
        Assert.Equal(["Bora", "Aria", "Dana", "Eden"], Names);
        // Aria was given last and so counts as the last played, which is why the second card is
        // selected and not the first.
        Assert.Equal(("Aria", "30", true), (Manager.GetSelectedCharacter()!.name, Cards[1].GetLabel("lbl_level_on"), Cards[1].GetVisible("btn_select_character_on")));
        Assert.Equal(["btn_start", "btn_character_delete"], Offers);
        // Only the selected character holds its weapon, and the selection of Bora moves this from
        // the second figure to the first.
        Assert.Equal([false, true, false, false], Armed());
        Select("Bora");
        Frames(2);
        Assert.Equal([true, false, false, false], Armed());
        Until(() => EffectManager.PlayingIds.Contains(GreatswordDrawn), 3);

        // A selected character on another page can neither be played nor deleted.
        Press(Lobby, "btn_next_page");
        Assert.Equal(["Cora-1"], Names);
        Assert.Equal(["btn_start_disabled"], Offers);
        Select("Cora-1");
        Assert.Equal(["btn_change_name", "btn_character_delete"], Offers);
    }

    [Theory]
    [InlineData(1920)]
    [InlineData(1440)]
    [InlineData(960)]
    public void A_click_on_a_figure_in_the_lobby_selects_that_character(int screenWidth)
    {
        // The size is set before the lobby opens. The same stands have to be hit in wide and
        // narrow windows.
        Screen.TellSize(screenWidth, 1080);
        Give("Bora", 50);
        Give("Aria", 30, 3);
        Give("Dana", 1);
        EnterLobby();
        string?[] selected = [.. Enumerable.Range(0, LobbyManager.SLOT_COUNT_PER_PAGE).Select(stand =>
        {
            // Aims 1.6 units above the foot of the stand, at the height of a face, and converts
            // that point to a pixel through the main camera.
            var face = ScreenQuery.Objects($"Place{stand}").Single().Transform.TransformPoint(new Vector3(0, 1.6f, 0));
            var pixel = Camera.Main!.WorldToScreen(face);
            Press(new Vector2(pixel.X, pixel.Y));
            return Cards.Single(static card => card.GetVisible("btn_select_character_on")).GetLabel("lbl_charactername_on");
        })];
        // The last stand is empty.
        Assert.Equal(["Bora", "Aria", "Dana", "Dana"], selected);
        // A click on the empty stand leaves Dana selected and opens no box.
        Assert.False(IsBoxShown);
    }

    /// <summary>
    /// 25 hours are one day and one hour, 50 hours two days and two hours. The day takes a plural,
    /// the abbreviated hour does not.
    /// </summary>
    [Theory]
    [InlineData(25, "1 day 1 hr")]
    [InlineData(50, "2 days 2 hr")]
    public void The_time_until_a_characters_deletion_has_correct_plurals(int hours, string text)
    {
        Localization.Language = "English";
        Assert.Equal(text, CardLobbyCharSelect.RemainText(hours * 3600));
    }

    /// <summary>Whether each character on the page holds its weapon in a hand.</summary>
    static bool[] Armed() => [.. Manager.GetLobbyCharacterList().Select(character =>
    {
        // The model hangs below an object named after the character's id, which ties a figure to
        // its entry in the list.
        var model = Manager.MenuSelectMyCharacters!.AllInChildren<ModelController>(true).Single(model => model.Transform.Parent!.Name == "uc.id" + character.id);
        // A weapon counts as held when either hand bone has a child, because classes differ in the
        // hand they use.
        return model.GetCacheBone(eCacheBoneType.Weapon_R) is { ChildCount: > 0 } || model.GetCacheBone(eCacheBoneType.Weapon_L) is { ChildCount: > 0 };
    })];

    [Fact]
    public void Slots_for_new_characters_stay_hidden_until_the_character_list_has_arrived()
    {
        Give("Bora", 50);
        Open();
        SignIn();
        PressStart();
        Until(() => UI.IsShow("Lobby/WindowLobby"));
        // The window is already visible before the list has been requested. Cards shown now would
        // offer slots that may be taken.
        Assert.Equal((0, 0), (Pipe.Count<CS_LobbyDisplayInfo>(), Cards.Count(static card => card.Object.ActiveInHierarchy)));
        Until(() => Pipe.Count<CS_LobbyDisplayInfo>() == 1 && Network.lockPacketCount == 0);
        Frames(2);
        // Four cards, of which the first belongs to Bora, leave three that offer a new character.
        Assert.Equal([false, true, true, true], Cards.Select(static card => card.Object.ActiveInHierarchy && card.GetVisible("btn_create_character")));
    }

    [Fact]
    public void Only_high_level_characters_are_deleted_after_a_waiting_period()
    {
        Give("Bora", 50);
        Give("Dana", 1);
        EnterLobby();
        // Dana was given last and is therefore selected. At level 1 she is removed at once,
        // without the name being typed.
        PressAndAgree("btn_character_delete");
        Assert.Equal(["Bora"], Names);
        Assert.Equal(Localization.Get("UILobbyMsgDeleteCharacterSuccess"), ToastMessage);
        Assert.Equal("Bora", Assert.Single(Saved).Info.name);

        Select("Bora");
        // The typed name must match in case, but a leading space does no harm: "bora" is refused
        // and " Bora" is accepted.
        foreach (var typed in (string[])["bora", " Bora"])
        {
            PressAndAgree("btn_character_delete");
            // The one request counted here is the earlier one for Dana. Opening the input box must
            // not send another.
            Assert.Equal(1, Pipe.Count<CS_Character_Delete>());
            var asked = UI.GetUI("Common/PopUpInputSmallBox")!;
            asked.GetUIEventObjectMust<InputField>("obj_input").Value = typed;
            Press(asked, "bt_Ok2");
            if (typed == "bora")
            {
                Assert.Equal(Localization.Get("UICharNameInputFail"), BoxMessage);
                Answer(PopUpMessageBox.ePopupResult.Ok);
            }
        }
        Frames(5);
        // During the waiting period the character can still be played, and recovery takes the
        // place of deletion.
        Assert.Equal(["btn_start", "btn_character_recover"], Offers);
        // Seven days less a minute stand for the time left shortly after the request, since a
        // little of the period has already passed.
        Assert.Equal(CardLobbyCharSelect.RemainText(7 * 86400 - 60), Cards[0].GetLabel("obj_deleting_deleteTime"));
        PressAndAgree("btn_character_recover");
        Assert.Equal(["btn_start", "btn_character_delete"], Offers);
        Assert.Equal((eCharState.ALive, false), (Saved[0].State, Cards[0].GetVisible("obj_deleting")));
    }

    [Fact]
    public void The_lobby_requests_a_due_character_deletion_only_once()
    {
        var bora = Give("Bora", 50);
        bora.state = (short)eCharState.DeleteWait;
        // The waiting period is seven days, so this start time lets it end 20 s from now, while
        // the lobby is open.
        bora.deleteTime = Servers.Clock.LocalNow.AddDays(-7).AddSeconds(20);
        EnterLobby();
        // The server must not reply, or the character would be gone. The test sends a refusal
        // instead, after which the card is still due and could ask again in each frame.
        Pipe.IsDeaf = true;
        Until(() => Pipe.Count<CS_Character_Delete>() > 0, 25);
        Pipe.Answer(new SC_Character_Delete { result = eCommonResult.AlreadyCharacterDeleteWait });
        Seconds(3);
        Assert.True(IsBoxShown);
        Assert.Equal(1, Pipe.Count<CS_Character_Delete>());
    }

    [Fact]
    public void The_game_can_be_started_from_the_lobby_after_a_reconnect()
    {
        Give("Bora", 50);
        EnterLobby();
        Pipe.IsDeaf = true;
        Press(Lobby, "btn_start");
        Press(Lobby, "btn_start");
        // The second press sends nothing while the first request is unanswered.
        Assert.Equal(1, Pipe.Count<CS_Character_Select>());
        Pipe.Cut(SocketError.ConnectionReset);
        Pipe.IsDeaf = false;
        Until(() => IsBoxShown, 5);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // The second game server login belongs to the reconnect. Waiting for open requests as well
        // makes sure the lobby can be used again.
        Until(() => Network.IsLogined && Pipe.Count<CS_LoginGameServer>() == 2 && Network.lockPacketCount == 0, 10);
        Seconds(0.5f);
        Press(Lobby, "btn_start");
        // One request from before the cut and one after it: the unanswered first request must not
        // block the button for good.
        Assert.Equal(2, Pipe.Count<CS_Character_Select>());
        Until(() => Network.lockPacketCount == 0, 5);
        Assert.Equal("Bora", AccountInfo.Instance.GetCurrentCharaceter()!.name);
    }

    [Fact]
    public void A_lobby_that_loses_the_connection_while_opening_still_gets_its_characters()
    {
        Give("Bora", 50);
        Open();
        SignIn();
        PressStart();
        Until(() => Network.IsLogined);
        // Set after the login and before the lobby asks for its characters, so that exactly this
        // request is lost with the connection.
        Pipe.IsDeaf = true;
        Until(() => Pipe.Count<CS_LobbyDisplayInfo>() == 1);
        Pipe.Cut();
        Pipe.IsDeaf = false;
        Until(() => IsBoxShown, 5);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // The lobby has to repeat its request by itself after the reconnect, as no button is
        // pressed for it.
        Until(() => Pipe.Count<CS_LobbyDisplayInfo>() == 2 && Network.lockPacketCount == 0, 10);
        Frames(3);
        Assert.Equal(["Bora"], Names);
        Assert.Equal(["btn_start", "btn_character_delete"], Offers);

        // An invalid session key on reconnecting must not log the client out of the login server.
        Pipe.Cut();
        Until(() => IsBoxShown, 5);
        Pipe.IsDeaf = true;
        var farewells = Pipe.Count<CS_CHANNEL_LOGOUT>();
        Answer(PopUpMessageBox.ePopupResult.Ok);
        // The third login follows the first one and the reconnect above. From here on the test
        // plays the server and answers each step.
        Until(() => Pipe.Count<CS_Login>() == 3, 5);
        Pipe.Answer(new SC_Login());
        Until(() => Pipe.Count<CS_SelectServerGroup>() == 3, 5);
        Pipe.Answer(new SC_SelectServerGroup { newSessionKey = "no key" });
        Frames(2);
        // No logout may be added to those counted before the attempt, and the player is offered a
        // restart.
        Assert.Equal((farewells, NetworkManager.RestartAppPopupMsg), (Pipe.Count<CS_CHANNEL_LOGOUT>(), BoxMessage));
    }

    [Fact]
    public void A_character_without_a_model_does_not_hide_the_others_in_the_lobby()
    {
        // No model exists for character id 99.
        Give("Nemo", 60, 99);
        Give("Bora", 50);
        Give("Dana", 1);
        EnterLobby();
        // Deletes Dana, who was given last. The page is then built anew with Nemo still in it, and
        // Bora must keep her figure and weapon.
        PressAndAgree("btn_character_delete");
        Assert.Equal(["Nemo", "Bora"], Names);
        Select("Bora");
        Frames(2);
        var bora = Assert.Single(Manager.MenuSelectMyCharacters!.AllInChildren<ModelController>(true));
        Assert.True(bora.GetCacheBone(eCacheBoneType.Weapon_R) is { ChildCount: > 0 } || bora.GetCacheBone(eCacheBoneType.Weapon_L) is { ChildCount: > 0 });
    }

    [Fact]
    public void A_refused_zone_entry_leads_back_to_the_lobby()
    {
        Give("Bora", 50);
        EnterLobby();
        // Two rounds show that a refusal leaves the lobby usable: the second press has to send a
        // new request.
        for (var start = 1; start <= 2; start++)
        {
            Pipe.IsDeaf = true;
            Press(Lobby, "btn_start");
            var id = Saved[0].Info.id;
            // In the second round, userInfo names a character that does not exist.
            Pipe.Answer(new SC_Character_Select { charGuId = id, userInfo = new UserInfo { lastCharGuId = start == 1 ? id : 999 } });
            Pipe.Answer(new SC_ZoneEnter { result = eCommonResult.InvalidZone });
            Frames(2);
            // The id comes from charGuId in the reply, so it is right even when userInfo names
            // 999.
            Assert.Equal((start, id), (Pipe.Count<CS_Character_Select>(), AccountInfo.Instance.charGuId));
            Assert.Equal(Localization.Get("Result_InvalidZone"), BoxMessage);
            Answer(PopUpMessageBox.ePopupResult.Ok);
        }

        // Back in the lobby, the player can reconnect after a lost connection.
        Pipe.Cut(SocketError.ConnectionReset);
        Pipe.IsDeaf = false;
        Until(() => IsBoxShown, 5);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Until(() => Network.IsLogined && Pipe.Count<CS_LoginGameServer>() == 2 && Network.lockPacketCount == 0, 10);
    }

    [Fact]
    public void A_lobby_scene_that_cannot_be_built_shows_the_restart_message()
    {
        var damaged = new BuiltInScenes().Add(SceneLoader.cstrLobbySceneName, _ => throw new FormatException("damaged"));
        // Added after the lobby scene of the base class, and used in its place.
        Scenes.AddSource(damaged);
        Give("Bora", 5);
        Open();
        SignIn();
        PressStart();
        Seconds(2);
        // Removed before the checks, so that a failed one does not leave the damaged scene to
        // later tests.
        Scenes.RemoveSource(damaged);
        ExpectError("cannot be built");
        Assert.Equal(NetworkManager.RestartAppPopupMsg, BoxMessage);
    }

    [Fact]
    public void Each_rejected_lobby_request_shows_its_reason()
    {
        var id = Give("Bora-1", 50).id;
        EnterLobby();
        Pipe.IsDeaf = true;
        // A null key means that no message box may appear for this result.
        Refuse(() => Handler.SendCharacterSelect(id), result => new SC_Character_Select { result = result }, [
            (eCommonResult.AlreadyCharacterDeleteWait, "UILobbyNoChar"), (eCommonResult.SelectedCharacterNotFound, "UILobbyNoChar"), (eCommonResult.InternalError, null)]);
        Refuse(() => Handler.SendCharacterCreate(1, "x", 33), result => new SC_Character_Create { result = result }, [
            (eCommonResult.InvalidCharacterId, "UICharacterGenErrorPopIncorrectCharacterInfo"), (eCommonResult.CharacterNameAlreadyExist, "UICharacterGenErrorPopDuplicatedName"),
            (eCommonResult.NotEnoughSpaceCharSlot, "Result_NotEnoughSpaceCharSlot"), (eCommonResult.CriticalCodeError, "Result_InternalError")]);
        Refuse(() => Handler.SendDeleteCharacter(id, "x"), result => new SC_Character_Delete { result = result, charGuId = id }, [
            (eCommonResult.NoCharacterWithName, "Result_NoCharacterWithName")]);

        Handler.SendRecoverCharacter(id, "x");
        Pipe.Answer(new SC_Character_Delete_Cancel { result = eCommonResult.InvalidCharacter, charGuId = id });
        Frames(2);
        // A failed recovery is reported as a toast, unlike the refusals above, which open a box
        // that has to be answered.
        Assert.Equal(Localization.Get("UI_CharRestore_FailMsg"), ToastMessage);

        Manager.OpenChangeNamePopup();
        // The popup stays open after a refusal and shows the reason in its own label, so another
        // name can be sent at once.
        foreach (var (result, key) in ((eCommonResult, string)[])[(eCommonResult.CharacterNameAlreadyExist, "UI_Serverrelocation_name_faile"), (eCommonResult.InvalidName, "UICharacterGenInvalidName1")])
        {
            Manager.SendChangeName("Nova");
            Pipe.Answer(new SC_ChangeNameService { result = result, curCharGuId = id });
            Frames(2);
            Assert.Equal(Localization.Get(key), UI.GetUI("Lobby/PopupChangeName")!.GetLabel("lbl_pn_message"));
        }
        // Refused requests must not change the name on the client.
        Assert.Equal("Bora-1", Manager.GetSelectedCharacter()!.name);
    }

    /// <summary>
    /// Sends the request once per case, answers it with the given result and compares the box text
    /// with the localized key. The server has to be deaf during the call, or its own reply would
    /// come as well.
    /// </summary>
    void Refuse<T>(Action ask, Func<eCommonResult, T> reply, (eCommonResult Result, string? Key)[] cases) where T : IPacket
    {
        foreach (var (result, key) in cases)
        {
            ask();
            Pipe.Answer(reply(result));
            Frames(2);
            // The result is part of both tuples only so that a failure names the case it belongs
            // to.
            Assert.Equal((result, key is null ? null : Localization.Get(key)), (result, IsBoxShown ? BoxMessage : null));
            if (key is not null)
                Answer(PopUpMessageBox.ePopupResult.Ok);
            Frames(2);
        }
    }
}
