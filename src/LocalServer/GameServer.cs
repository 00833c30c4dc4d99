/*
 * Wires the game's features to one server and then drives them step by step. The constructor
 * creates or registers the features, which attach request handlers and subscribe to events through
 * the server passed to them. After that, each call of Step answers requests and moves the
 * schedule, the bots, the world and the quests on. Handlers get the Player that CreateClient made
 * for the connection, and a disconnect ends in GameLogin.Leave. Features reach each other through
 * the properties here, so the order of construction matters.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the lobby and the zones. The constructor registers the features.</summary>
public sealed partial class GameServer : Server<Player>
{
    public GameServer(LocalServers servers) : base(servers, servers.Options.GamePort)
    {
        // A feature is created before the features that subscribe to its events.
        // Manors come after dungeons, to override the spawn message's time limit.
        World = new World(this);
        Schedule = new Schedule(this);
        Travel = new Travel(this);
        Objects = new FieldObjects(this);
        BotPlayers = new BotPlayers(this);
        Fight = new Fight(this);
        Chat = new Chat(this);
        Guilds = new Guilds(this);
        GuildRelations = new GuildRelations(this);
        GuildBots = new GuildBots(this);
        Rankings = new Rankings(this);
        Parties = new Parties(this);

        // A registered feature leaves no object in a property here. It works through what it
        // attaches to the server.
        GameLogin.Register(this);
        Pings.Register(this);
        Settings.Register(this);
        Coupons.Register(this);
        CharacterSelection.Register(this);
        CharacterCreation.Register(this);
        CharacterDeletion.Register(this);
        CharacterRename.Register(this);
        ZoneEntry.Register(this);
        Channels.Register(this);
        Moves.Register(this);
        Details.Register(this);
        Roaming.Register(this);
        Revival.Register(this);
        SavedPlaces.Register(this);
        Teleports.Register(this);
        Mounts.Register(this);
        Flights.Register(this);
        Gathering.Register(this);
        Doors.Register(this);
        Activators.Register(this);
        Scenarios.Register(this);

        Inventory.Register(this);
        Growth.Register(this);
        Rest.Register(this);
        RuneWords.Register(this);
        SkillTraining.Register(this);
        Friends.Register(this);
        Enchanting.Register(this);
        Reforging.Register(this);
        MythSkills.Register(this);
        Crafting.Register(this);
        CollectionBook.Register(this);
        MailBox.Register(this);
        NpcShops.Register(this);
        CashShop.Register(this);
        Relocation.Register(this);
        Pets.Register(this);
        Costumes.Register(this);
        Dungeons.Register(this);
        Trading.Register(this);
        AuctionHouse.Register(this);
        BossBoard.Register(this);
        FightRecords.Register(this);
        Infamy.Register(this);
        GreatHunt.Register(this);
        GameMasters.Register(this);
        // Registrations above this line run while Castles, Sieges, Manors, Fountains and Quests
        // are still null. They may use these only in handlers that run later, not during Register
        // itself.
        Castles = new Castles(this);
        Sieges = new Sieges(this);
        CastleTaxes.Register(this);
        CastleShop.Register(this);
        Manors = new Manors(this);
        ManorTaxes.Register(this);
        GuildLists.Register(this);
        GuildJoining.Register(this);
        GuildAffairs.Register(this);
        GuildQuests.Register(this);
        WebEvents.Register(this);
        Bingo.Register(this);
        Wishes.Register(this);
        Fountains = new Fountains(this);
        Quests = new Quests(this);
        Achievements.Register(this);
    }

    /// <summary>
    /// The constructor fills these in its own order. While Travel is being created, for example,
    /// World and Schedule can be read, but Fight is still null.
    /// </summary>
    public World World { get; }
    public Travel Travel { get; }
    public FieldObjects Objects { get; }
    /// <summary>
    /// The initializer runs before the constructor's body, so even the first feature can subscribe
    /// here.
    /// </summary>
    public PlayerEvents PlayerEvents { get; } = new();
    public Schedule Schedule { get; }
    public BotPlayers BotPlayers { get; }
    public Fight Fight { get; }
    public Guilds Guilds { get; }
    public GuildRelations GuildRelations { get; }
    public GuildBots GuildBots { get; }
    public Castles Castles { get; }
    public Sieges Sieges { get; }
    public Manors Manors { get; }
    public Rankings Rankings { get; }
    public Chat Chat { get; }
    public Fountains Fountains { get; }

    /// <summary>
    /// Both are read from Servers, so this server keeps no clock or random source of its own.
    /// </summary>
    public ServerClock Clock => Servers.Clock;
    public Random Random => Servers.Random;

    /// <summary>Registers a request handler that runs only while the player is in a zone. Otherwise, the client gets an error.</summary>
    public void InZone<TRequest, TReply>(Func<Player, TRequest, TReply> answer) where TRequest : IPacket, new() where TReply : IPacket =>
        InZone<TRequest>((player, request) => player.Send(answer(player, request)));

    /// <summary>Registers a request handler that needs the player's actor and sends any reply itself.</summary>
    public void InZone<TRequest>(Action<Player, TRequest> handle) where TRequest : IPacket, new() => On<TRequest>((player, request) =>
    {
        // Checked for each request as it is handled, because a player can be online but between
        // two zones. The overload with a reply also passes through here, so its answer function
        // never runs outside a zone.
        if (player.IsInZone)
            handle(player, request);
        else
            SendError(player, request.PacketType, eCommonResult.InvalidZone);
    });

    /// <summary>
    /// Only the world receives the elapsed seconds. The order matters: effects of requests, due
    /// actions and bots are in place before the world moves.
    /// </summary>
    internal void Step(float seconds)
    {
        AnswerRequests();
        Schedule.Step();
        BotPlayers.Step();
        World.Step(seconds);
        // Comes last, so that levels gained earlier in this step count at once.
        Quests.OpenQuestsOfNewLevels();
    }

    protected override Player CreateClient(ServerConnection connection) => new(this, connection);

    protected override void OnDisconnected(Player player) => GameLogin.Leave(player);
}
