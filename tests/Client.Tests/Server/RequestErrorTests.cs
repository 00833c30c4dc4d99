using VYRShareLib;

namespace ClientTests;

/// <summary>Requests that the servers refuse, and the errors that they return.</summary>
public sealed class RequestErrorTests : ServerTest
{
    [Fact]
    public void Invalid_logins_return_their_error()
    {
        Servers.Options.ContentRevision = 7;
        var old = Login("alice");
        old.clientAssetBundleVersion = 6;
        var current = Login("alice");
        current.clientAssetBundleVersion = 7;
        var stranger = Login("alice");
        stranger.qwToken = "another user's";
        var client = Connect(Servers.Login.Port);
        Check(client,
        [
            (Login("four"), eCommonResult.ShortLoginId),
            (Login(new string('가', 100)), eCommonResult.InvalidLoginId),
            (Login("alice\n"), eCommonResult.InvalidLoginId),
            (stranger, eCommonResult.LoginFailed),
            (old, eCommonResult.WrongAssetBundleVersion),
            (new CS_AccountRestore { loginId = "alice" }, eCommonResult.AccountRestoreFailed),
            (current, eCommonResult.Success),
            (new CS_SelectServerGroup { serverGroupId = 9 }, eCommonResult.UnknownServerGroupName),
            (new CS_WaittingInfo(), eCommonResult.NotFoundWaittingInfo),
        ]);
        Servers.Options.Groups[0].state = eServerState.Check;
        Check(client, [(new CS_SelectServerGroup { serverGroupId = 1 }, eCommonResult.FailEnterServerGroup)]);
    }

    [Fact]
    public void The_option_which_players_to_attack_is_saved()
    {
        var client = EnterLobby("alice");
        Check(client, [(new CS_BattleOption { pkOption = ePKOption.Guild }, eCommonResult.Success)]);
        EnterLobby("alice", 1, out var welcome);
        Assert.Equal((short)ePKOption.Guild, welcome.userInfo!.pkOption);
    }

    [Fact]
    public void A_session_key_is_valid_only_for_its_own_account()
    {
        var alice = EnterLobby("alice");
        EnterLobby("bobby");
        var stranger = Connect(Servers.Game.Port);
        Check(stranger,
        [
            (new CS_LoginGameServer { loginId = "alice", sessionKey = "" }, eCommonResult.FailEnterServerGroupNotFoundSession),
            (new CS_LoginGameServer { loginId = "bobby", sessionKey = alice.SessionKey }, eCommonResult.FailEnterServerGroupNotFoundSession),
            (new CS_LoginFastGameServer { loginId = "bobby", sessionKey = alice.SessionKey }, eCommonResult.LoginFastFailed),
            (new CS_ChannelLogin { loginId = "alice", sessionKey = "x" }, eCommonResult.FailEnterZoneNotFoundSession),
        ]);
        Assert.False(alice.IsClosed);

        // A session key is invalid after the logout.
        alice.Send(new CS_CHANNEL_LOGOUT { loginId = "alice", logoutType = eChannelLogoutType.ChannelLogout });
        Check(stranger, [(new CS_LoginGameServer { loginId = "alice", sessionKey = alice.SessionKey }, eCommonResult.FailEnterServerGroupNotFoundSession)]);
    }

    [Fact]
    public void A_login_with_an_invalid_session_key_cannot_write_its_own_lines_to_the_log()
    {
        const string Forged = "x\nError: forged";
        Check(Connect(Servers.Game.Port),
        [
            (new CS_LoginGameServer { loginId = Forged, sessionKey = "wrong" }, eCommonResult.FailEnterServerGroupNotFoundSession),
            (new CS_LoginFastGameServer { loginId = Forged, sessionKey = "wrong" }, eCommonResult.LoginFastFailed),
            (new CS_ChannelLogin { loginId = Forged, sessionKey = "wrong" }, eCommonResult.FailEnterZoneNotFoundSession),
        ]);
        Assert.NotEmpty(Lines);
        Assert.DoesNotContain(Lines, static line => line.Contains('\n'));
    }

    [Fact]
    public void Invalid_lobby_requests_return_their_error()
    {
        var foreign = Create(EnterLobby("bobby"), "Taken");
        var elsewhere = Create(EnterLobby("alice", 2), "Elsewhere");
        var client = EnterLobby("alice");
        var own = Create(client, "Own");
        Check(client,
        [
            (NewCharacter("Name", 0), eCommonResult.InvalidCharacterId),
            (NewCharacter("Name", 5), eCommonResult.InvalidCharacterId),
            (NewCharacter("a"), eCommonResult.InvalidName),
            (NewCharacter("thirteenchars"), eCommonResult.InvalidName),
            (NewCharacter("가나다라마바사아자"), eCommonResult.InvalidName),
            (NewCharacter("a b"), eCommonResult.InvalidName),
            (NewCharacter(null), eCommonResult.InvalidName),
            (NewCharacter("tAKEN"), eCommonResult.CharacterNameAlreadyExist),
            (new CS_Character_Select { charGuId = foreign.id }, eCommonResult.SelectedCharacterNotFound),
            (new CS_Character_Select { charGuId = elsewhere.id }, eCommonResult.SelectedCharacterNotFound),
            (new CS_Character_Delete { charGuId = foreign.id, name = "Taken" }, eCommonResult.SelectedCharacterNotFound),
            (new CS_Character_Delete { charGuId = own.id, name = "Taken" }, eCommonResult.NoCharacterWithName),
            (new CS_Character_Delete_Cancel { charGuId = foreign.id, name = "Taken" }, eCommonResult.SelectedCharacterNotFound),
            (new CS_ChangeNameService { curCharGuId = foreign.id, newCharName = "Mine" }, eCommonResult.SelectedCharacterNotFound),
            (new CS_ZoneInfoRequest(), eCommonResult.SelectedCharacterNotFound),
            (new CS_ZoneEnter(), eCommonResult.FailEnterZoneNotFoundSession),
            (new CS_LobbySelectZone { reqZoneId = 1 }, eCommonResult.InvalidZone),
        ]);
        while (Servers.Accounts.Find("alice")!.CharactersOn(1).Count() < Servers.Options.CharacterSlots)
            Create(client, "Own" + Guid.NewGuid().ToString("N")[..8]);
        Check(client, [(NewCharacter("OneMore"), eCommonResult.NotEnoughSpaceCharSlot)]);
        Servers.Options.Groups[0].serverRestrictionState = 1;
        Check(client, [(NewCharacter("OneMore"), eCommonResult.CreateCharacterRestriction)]);
    }

    [Fact]
    public void A_request_without_a_handler_logs_an_error_and_returns_NotImplemented()
    {
        var client = EnterLobby("alice");
        var request = new CS_AuthReCaptha();
        var reply = client.Ask(request);
        Assert.Equal((request.PacketLock, eCommonResult.NotImplemented), (reply.PacketRelease, ((IReply)reply).Result));
        Assert.Contains(nameof(CS_AuthReCaptha), Assert.Single(Errors));
        Errors.Clear();
        client.Received.Clear();
        client.SendRaw(10, 0, 0, 0, 0xFE, 0xFF, 0, 0, 0, 0);
        Assert.Empty(client.Received);
        Assert.Contains(Lines, line => line.Contains("65534"));
        Assert.False(client.IsClosed);
    }

    [Fact]
    public void An_error_code_without_a_text_for_the_player_is_logged_as_an_error()
    {
        var client = EnterZone("Alice");
        Servers.Run(() => client.Player.Send(new SC_ZoneReturnBase { result = eCommonResult.RedisOrDBException }));
        Assert.Contains(nameof(eCommonResult.RedisOrDBException), Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void Malformed_and_early_requests_end_their_connection_only()
    {
        var peaceful = EnterLobby("alice");
        byte[][] bad =
        [
            [0, 0, 0, 0],
            [0xFF, 0xFF, 0xFF, 0x7F],
            TcpPeer.Frame(new CS_LobbyDisplayInfo()),
            [12, 0, 0, 0, .. BitConverter.GetBytes((ushort)1007), 0, 0, 0, 0, 0x0A, 0x7F],
        ];
        foreach (var bytes in bad)
        {
            var client = Connect(Servers.Game.Port);
            client.SendRaw(bytes);
            Assert.True(client.IsClosed, Convert.ToHexString(bytes));
            Assert.Empty(client.Received);
        }
        peaceful.Ask<SC_LobbyDisplayInfo>(new CS_LobbyDisplayInfo());
    }

    static CS_Characrer_Create NewCharacter(string? name, int characterId = 1) => new() { characterId = characterId, name = name };

    static void Check(ScriptedClient client, (IPacket Request, eCommonResult Result)[] cases)
    {
        foreach (var (request, result) in cases)
        {
            dynamic reply = client.Ask(request);
            Assert.Equal((request.GetType(), result), (request.GetType(), (eCommonResult)reply.result));
        }
    }
}
