using VYRShareLib;

namespace LocalServer;

/// <summary>A game client or a bot. Each connection gets a new <see cref="Player"/>, so keep the id, not the object.</summary>
public sealed partial class Player(GameServer server, ServerConnection? connection) : ServerClient(server.Servers, connection)
{
    Actor? _actor;

    public GameServer Server => server;

    /// <summary>The session, which contains the account and the selected character; null before the login.</summary>
    public GameSession? Session { get; set; }

    /// <summary>Controls a simulated player; null for a real one.</summary>
    public BotPlayer? BotPlayer { get; internal set; }

    public override bool HasSignedIn => Session is not null;

    public Account Account => Session!.Account;
    public int ServerGroupId => Session!.Group.id;

    /// <summary>The character that was selected in the lobby.</summary>
    public SavedCharacter Character => Session?.Character ?? throw new InvalidOperationException("No character is selected");

    /// <summary>The character's unique id, which messages call charGuId.</summary>
    public long Id => Character.Info.id;
    public string Name => Character.Info.name!;

    /// <summary>Whether the player has entered a zone, even if its client is still loading it.</summary>
    public bool IsInZone => _actor is not null;

    /// <summary>Whether the character has spawned: its client has loaded the zone and handles the zone's messages.</summary>
    public bool IsInWorld => _actor is { IsSpawned: true };

    /// <summary>The character's actor in its zone. Each zone creates a new one.</summary>
    public Actor Actor => _actor ?? throw new InvalidOperationException("The player is not in a zone");
    public Zone Zone => Actor.Zone;

    /// <summary>Whether a disconnected player can resume its session in a zone. Also true for connected players in a zone, but never for bots.</summary>
    internal bool IsCutOff => BotPlayer is null && Session is { ZoneId: not 0 } session && Servers.Keys.Of(session.Account) == session;

    /// <summary>Finds a character of this account and server group. Null for any other character.</summary>
    public SavedCharacter? FindCharacter(long id) => Account.CharactersOn(ServerGroupId).FirstOrDefault(c => c.Info.id == id);

    /// <summary>Marks the account to be saved, with the character's HP and position. <see cref="LocalServers.Step"/> writes it before any reply is sent.</summary>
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

    internal void SetActor(Actor? actor) => _actor = actor;
}
