using VYRShareLib;

namespace LocalServer;

/// <summary>The simulated players. They move into a server group with its first real player, and are kept in the store like anyone else.</summary>
public sealed class Residents
{
    /// <summary>So long is a player left in peace, from coming into play and from one question to the next.</summary>
    const double PeaceSeconds = 900;

    readonly GameServer _server;
    readonly List<Resident> _all = [];
    readonly HashSet<int> _settledGroups = [];
    readonly Dictionary<Type, Action<Resident, IPacket>> _reactions = [];
    readonly Queue<Action> _todo = [];

    public Residents(GameServer server)
    {
        _server = server;
        On<SC_ZoneForceChange>((resident, order) => resident.ChangeZone(order.zoneChangeType));
        On<SC_Zone_Move>((resident, reply) =>
        {
            if (reply.result == eCommonResult.Success)
                resident.ChangeZone();
        });
        server.WentOnline += LeaveInPeace;
        server.World.Stepping += (zone, seconds) =>
        {
            for (var i = 0; i < zone.Players.Count; i++)
                zone.Players[i].Resident?.Step(seconds);
        };
    }

    /// <summary>A resident's character was made, once in the life of the store: features give it what it should own. It is in no zone yet.</summary>
    public event Action<Resident>? Made;

    /// <summary>The roster has come into a server group, once in each run of the servers.</summary>
    public event Action<ServerGroupInfo>? MovedIn;

    public IReadOnlyList<Resident> All => _all;

    /// <summary>One who is not playing is found too.</summary>
    public Resident? Find(int serverGroupId, string name) => _all.Find(resident => resident.Player.ServerGroupId == serverGroupId && resident.Player.Name == name);

    /// <summary>What residents do when the server tells them something. They hear it a moment later, and must not change it.</summary>
    public void On<TMessage>(Action<Resident, TMessage> react) where TMessage : IPacket =>
        _reactions[typeof(TMessage)] = _reactions.GetValueOrDefault(typeof(TMessage)) + ((resident, message) => react(resident, (TMessage)message));

    /// <summary>Brings one more into a server group, for a feature or a test that needs someone particular. The same name is the same character.</summary>
    public Resident? Add(ServerGroupInfo group, ResidentCard card)
    {
        if (_server.Servers.Accounts.Open($"{AccountStore.ResidentPrefix}{group.id}:{card.Name}") is not { } account)
            return null;
        var isNew = account.Characters.Count == 0;
        if (isNew)
            account.Characters.Add(card.MakeCharacter(account, group.id));
        var player = new Player(_server, null);
        player.Session = new GameSession("", account, group) { Character = account.Characters[0], Player = player };
        var resident = player.Resident = new Resident(player, card);
        _all.Add(resident);
        if (isNew)
            Made?.Invoke(resident);
        player.Save();
        if (card.IsPlaying)
            resident.SignIn();
        return resident;
    }

    /// <summary>Called for whom a resident has just asked something.</summary>
    internal void LeaveInPeace(Player player) => player.LeftInPeaceUntil = _server.Clock.Seconds + PeaceSeconds;

    internal void MoveIn(ServerGroupInfo group)
    {
        if (!_server.Servers.Options.HasResidents || !_settledGroups.Add(group.id))
            return;
        foreach (var card in Roster.Cards)
            Add(group, card);
        MovedIn?.Invoke(group);
    }

    internal void Tell(Resident resident, IPacket message)
    {
        if (_reactions.TryGetValue(message.GetType(), out var react))
            Later(() => react(resident, message));
    }

    internal void Later(Action act) => _todo.Enqueue(act);

    internal void Step()
    {
        for (var left = _todo.Count; left > 0; left--)
        {
            try
            {
                _todo.Dequeue()();
            }
            catch (Exception error)
            {
                _server.Servers.Log.Error($"A resident failed: {error}");
            }
        }
    }
}
