using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Runs the local servers with an empty store. An error that they log fails the test.</summary>
public abstract class ServerTest : IDisposable
{
    const string Token = "token";

    protected ServerTest()
    {
        VYRLog.Written += Hear;
        Folder = Directory.CreateTempSubdirectory("server-test-").FullName;
        Servers = Start();
    }

    protected string Folder { get; }
    protected LocalServers Servers { get; private set; }
    protected List<string> Lines { get; } = [];

    /// <summary>Errors that the servers have logged. A test must remove those that it expects.</summary>
    protected List<string> Errors { get; } = [];

    public virtual void Dispose()
    {
        Servers.Dispose();
        VYRLog.Written -= Hear;
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
        Assert.True(Errors.Count == 0, string.Join('\n', Errors));
    }

    /// <summary>Start time of the servers' clock. It is the same local time in each time zone, because days, weeks and the manors' hours go by local time.</summary>
    DateTime _utcStart = new DateTime(2030, 1, 2, 3, 4, 5, DateTimeKind.Local).ToUniversalTime();

    protected LocalServers Start() => new(
        new ServerOptions
        {
            Folder = Folder, Token = Token, LoginPort = 0, GamePort = 0, UtcStart = _utcStart,
            HasBots = false, HasLiveEvents = false, HasTutorial = false,
        },
        new ServerLog { Info = Lines.Add, Error = Errors.Add });

    void Hear(VYRLog.Kind kind, string message)
    {
        if (kind != VYRLog.Kind.Error)
            return;
        lock (Errors) Errors.Add(message);
    }

    protected void Restart()
    {
        Servers.Dispose();
        Servers = Start();
    }

    protected void RestartAt(DateTime localTime)
    {
        _utcStart = DateTime.SpecifyKind(localTime, DateTimeKind.Local).ToUniversalTime();
        Restart();
    }

    protected ScriptedClient Connect(ServerPort port) => new(Servers, port);

    protected static CS_Login Login(string loginId) => new() { loginId = loginId, qwSN = loginId, qwToken = Token, clientVersion = "1" };

    /// <summary>Signs in through the login server, up to the lobby.</summary>
    protected ScriptedClient EnterLobby(string loginId, int group = 1) => EnterLobby(loginId, group, out _);

    protected ScriptedClient EnterLobby(string loginId, int group, out SC_LoginGameServer welcome)
    {
        var login = Connect(Servers.Login.Port);
        login.Ask<SC_Login>(Login(loginId));
        var key = login.Ask<SC_SelectServerGroup>(new CS_SelectServerGroup { serverGroupId = group }).newSessionKey;
        login.Send(new CS_CHANNEL_LOGOUT { loginId = loginId, logoutType = eChannelLogoutType.ChannelLogout });
        Assert.True(login.IsClosed);

        var game = Connect(Servers.Game.Port);
        game.SessionKey = key;
        welcome = game.Ask<SC_LoginGameServer>(new CS_LoginGameServer { loginId = loginId, sessionKey = key });
        Assert.Equal(eCommonResult.Success, welcome.result);
        return game;
    }

    /// <summary>Signs in and enters a zone. Creates the account and the character if they do not exist. The messages of the entry stay in <see cref="ScriptedClient.Received"/>.</summary>
    /// <param name="place">where the character enters; null for where it last was</param>
    /// <param name="prepare">changes the character before it is selected</param>
    /// <param name="owner">name of the character whose account it belongs to; null for an account of its own</param>
    protected ScriptedClient EnterZone(string name, Place? place = null, int characterId = 1, Action<SavedCharacter>? prepare = null, string? owner = null)
    {
        var client = EnterLobby(AccountOf(owner ?? name), 1, out var welcome);
        client.CharacterId = (welcome.userCharacters.Find(c => c.name == name) ?? Create(client, name, characterId)).id;
        Servers.Run(() => prepare?.Invoke(Servers.Accounts.FindCharacter(client.CharacterId)!.Value.Character));
        client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = client.CharacterId });
        Servers.Keys.Find(client.SessionKey, AccountOf(owner ?? name))!.Destination = place;
        client.LoadZone();
        return client;
    }

    protected static string AccountOf(string name) => "owner-" + name;

    /// <summary>Runs the servers for the given time, in steps of 0.05 s.</summary>
    protected void Pass(double seconds)
    {
        for (var steps = (int)Math.Round(seconds * 20); steps > 0; steps--)
            Servers.Step(0.05f);
    }

    protected static UserCharacter Create(ScriptedClient client, string name, int characterId = 1)
    {
        var reply = client.Ask<SC_Character_Create>(new CS_Characrer_Create { characterId = characterId, name = name, styleId = 69 });
        Assert.Equal(eCommonResult.Success, reply.result);
        return reply.newCharacter;
    }
}
