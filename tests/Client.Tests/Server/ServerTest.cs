using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>The servers of this machine with accounts of their own. A mistake of theirs fails the test.</summary>
public abstract class ServerTest : IDisposable
{
    readonly List<string> _errors = [];

    protected ServerTest()
    {
        GameTables.Load();
        Folder = Directory.CreateTempSubdirectory("server-test-").FullName;
        Servers = Start();
    }

    protected string Folder { get; }
    protected LocalServers Servers { get; private set; }
    protected List<string> Lines { get; } = [];

    public virtual void Dispose()
    {
        Servers.Dispose();
        DataManager.Uninstall();
        Directory.Delete(Folder, true);
        GC.SuppressFinalize(this);
        Assert.True(_errors.Count == 0, string.Join('\n', _errors));
    }

    protected LocalServers Start() => new(
        new ServerOptions { Folder = Folder, LoginPort = 0, GamePort = 0, UtcStart = new DateTime(2030, 1, 2, 3, 4, 5) },
        new ServerLog { Info = Lines.Add, Error = _errors.Add });

    protected void Restart()
    {
        Servers.Dispose();
        Servers = Start();
    }

    protected ScriptedClient Connect(ServerPort port) => new(Servers, port);

    protected static CS_Login Login(string loginId) => new() { loginId = loginId, qwSN = loginId, qwToken = "token", clientVersion = "1" };

    /// <summary>The road from the login server into the lobby.</summary>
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

    protected static UserCharacter Create(ScriptedClient client, string name, int characterId = 1)
    {
        var reply = client.Ask<SC_Character_Create>(new CS_Characrer_Create { characterId = characterId, name = name, styleId = 69 });
        Assert.Equal(eCommonResult.Success, reply.result);
        return reply.newCharacter;
    }
}
