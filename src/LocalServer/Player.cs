using VYRShareLib;

namespace LocalServer;

/// <summary>A client of the game server, or a bot. After a lost connection the same character has a new one: remember ids, not players.</summary>
public sealed partial class Player(GameServer server, ServerConnection? connection) : ServerClient(server.Servers, connection)
{
    Actor? _actor;

    public GameServer Server => server;

    /// <summary>None before the login.</summary>
    public GameSession? Session { get; set; }

    /// <summary>The mind behind a simulated player; none for a real one.</summary>
    public BotPlayer? BotPlayer { get; internal set; }

    public override bool HasSignedIn => Session is not null;

    public Account Account => Session!.Account;
    public int ServerGroupId => Session!.Group.id;

    /// <summary>The character that was chosen in the lobby.</summary>
    public SavedCharacter Character => Session?.Character ?? throw new InvalidOperationException("No character is selected");

    /// <summary>The character's id everywhere, which messages call charGuId.</summary>
    public long Id => Character.Info.id;
    public string Name => Character.Info.name!;

    /// <summary>From entering a zone, while it still loads, to leaving it.</summary>
    public bool IsInZone => _actor is not null;

    /// <summary>Spawned in a zone: its client has loaded it, and hears the messages of a zone.</summary>
    public bool IsInWorld => _actor is { IsSpawned: true };

    /// <summary>The character in its zone; a new one in every zone.</summary>
    public Actor Actor => _actor ?? throw new InvalidOperationException("The player is not in a zone");
    public Zone Zone => Actor.Zone;

    /// <summary>The connection was lost: he has neither signed out nor gone back to the lobby, and may come back.</summary>
    internal bool IsCutOff => BotPlayer is null && Session is { ZoneId: not 0 } session && Servers.Keys.Of(session.Account) == session;

    /// <summary>An own character on this server group; those of others do not exist for a client.</summary>
    public SavedCharacter? FindCharacter(long id) => Account.CharactersOn(ServerGroupId).FirstOrDefault(c => c.Info.id == id);

    /// <summary>Has the account written, as it is at the end of this step, before any reply goes out.</summary>
    public void Save()
    {
        if (_actor is not null)
            Travel.Remember(_actor);
        Servers.Accounts.Save(Account);
    }

    public override void Send(IPacket message)
    {
        if (BotPlayer is null)
            base.Send(message);
        else
            BotPlayer.ReceiveMessage(message);
    }

    internal void Embody(Actor? actor) => _actor = actor;
}
