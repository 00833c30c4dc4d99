using VYRShareLib;

namespace LocalServer;

/// <summary>The simulated players (bots), which are stored like real players.</summary>
public sealed class BotPlayers
{
    /// <summary>Minimum seconds between bots' requests for a trade or an alliance to the same player.</summary>
    const double PeaceSeconds = 900;

    readonly GameServer _server;
    readonly List<BotPlayer> _all = [];
    readonly HashSet<int> _groupsMovedInto = [];
    readonly Dictionary<Type, Action<BotPlayer, IPacket>> _reactions = [];
    readonly Queue<Action> _actionsOfNextStep = [];

    public BotPlayers(GameServer server)
    {
        _server = server;
        On<SC_ZoneForceChange>((botPlayer, order) => botPlayer.ChangeZone(order.zoneChangeType));
        On<SC_Zone_Move>((botPlayer, reply) =>
        {
            if (reply.result == eCommonResult.Success)
                botPlayer.ChangeZone();
        });
        server.WentOnline += StartQuestionCooldown;
        server.World.Stepping += (zone, seconds) =>
        {
            for (var i = 0; i < zone.Players.Count; i++)
                zone.Players[i].BotPlayer?.Step(seconds);
        };
    }

    /// <summary>Raised when <see cref="Add"/> creates a bot's character, before the bot enters a zone.</summary>
    public event Action<BotPlayer>? Made;

    /// <summary>Raised after the bots of <see cref="BotRoster"/> were added to a server group.</summary>
    public event Action<ServerGroupInfo>? MovedIn;

    public IReadOnlyList<BotPlayer> All => _all;

    /// <summary>Finds a bot by name, online or not.</summary>
    public BotPlayer? Find(int serverGroupId, string name) => _all.Find(botPlayer => botPlayer.Player.ServerGroupId == serverGroupId && botPlayer.Player.Name == name);

    /// <summary>Adds a reaction of all bots to a type of message. Reactions must not change the message.</summary>
    public void On<TMessage>(Action<BotPlayer, TMessage> react) where TMessage : IPacket =>
        _reactions[typeof(TMessage)] = _reactions.GetValueOrDefault(typeof(TMessage)) + ((botPlayer, message) => react(botPlayer, (TMessage)message));

    /// <summary>Adds a bot, and signs it in if <see cref="BotProfile.IsPlaying"/> is set. Null if its account cannot be read.</summary>
    public BotPlayer? Add(ServerGroupInfo group, BotProfile profile)
    {
        if (_server.Servers.Accounts.Open($"{AccountStore.BotPrefix}{group.id}:{profile.Name}") is not { } account)
            return null;
        var isNew = account.Characters.Count == 0;
        if (isNew)
            account.Characters.Add(profile.MakeCharacter(account, group.id));
        var player = new Player(_server, connection: null);
        player.Session = new GameSession(key: "", account, group) { Character = account.Characters[0], Player = player };
        _server.OnCharacterSelected(player);
        var botPlayer = new BotPlayer(player, profile);
        player.BotPlayer = botPlayer;
        _all.Add(botPlayer);
        if (isNew)
            Made?.Invoke(botPlayer);
        player.Save();
        if (profile.IsPlaying)
            botPlayer.SignIn();
        return botPlayer;
    }

    /// <summary>Keeps bots from asking the player for a trade or an alliance for <see cref="PeaceSeconds"/>.</summary>
    internal void StartQuestionCooldown(Player player) => player.LeftInPeaceUntil = _server.Clock.Seconds + PeaceSeconds;

    internal void MoveIn(ServerGroupInfo group)
    {
        if (!_server.Servers.Options.HasBots)
            return;
        var isFirstTime = _groupsMovedInto.Add(group.id);
        if (!isFirstTime)
            return;
        foreach (var profile in BotRoster.Profiles)
            Add(group, profile);
        MovedIn?.Invoke(group);
    }

    internal void React(BotPlayer botPlayer, IPacket message)
    {
        if (_reactions.TryGetValue(message.GetType(), out var react))
            RunLater(() => react(botPlayer, message));
    }

    internal void RunLater(Action act) => _actionsOfNextStep.Enqueue(act);

    internal void Step()
    {
        // Runs only the actions queued so far. Actions that they add wait for the next step.
        for (var left = _actionsOfNextStep.Count; left > 0; left--)
        {
            var act = _actionsOfNextStep.Dequeue();
            try
            {
                act();
            }
            catch (Exception error)
            {
                _server.Servers.Log.Error($"A bot failed: {error}");
            }
        }
    }
}
