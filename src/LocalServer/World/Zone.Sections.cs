using VYRShareLib;
using BattleAction = VYRShareLib.Action;

namespace LocalServer;

// Collects the changes of a server tick into one SC_SectionEvent message for each client.
public sealed partial class Zone
{
    readonly List<View> _views = [];
    readonly List<(Actor Actor, BattleAction Action)> _actions = [];
    readonly List<(Actor Dropper, DropItem Drop)> _drops = [];
    readonly SC_SectionEvent _event = new();

    /// <summary>Shows an action, such as an attack or a death, to all players who see the actor.</summary>
    public void Show(Actor actor, BattleAction action) => _actions.Add((actor, action));

    /// <summary>Shows a player's loot to all other players who see the actor that dropped it.</summary>
    public void Show(Actor dropper, DropItem drop) => _drops.Add((dropper, drop));

    /// <summary>Sends a message to all players who see the actor, its own player included. Leaves out bots.</summary>
    public void SendAround(Actor actor, IPacket message)
    {
        foreach (var view in _views)
        {
            if (view.Sees(actor))
                view.Player.Send(message);
        }
    }

    /// <summary>Whether a player who is not a bot sees the actor. Unseen actors do not roam.</summary>
    public bool IsWatched(Actor actor)
    {
        foreach (var view in _views)
        {
            if (view.Sees(actor))
                return true;
        }
        return false;
    }

    /// <summary>Returns the players who see the actor, its own player included. Leaves out bots.</summary>
    internal List<Player> Witnesses(Actor actor) => [.. _views.Where(view => view.Sees(actor)).Select(view => view.Player)];

    /// <summary>Returns the actors that a player sees, its own actor included. Empty for bots.</summary>
    internal IEnumerable<Actor> SeenBy(Player player) => _views.Find(view => view.Player == player) is { } view ? _actors.Where(view.Sees) : [];

    /// <summary>Makes one client load an actor. Clients ignore updates of unknown actors.</summary>
    internal void Introduce(Actor actor, Player player)
    {
        if (_views.Find(view => view.Player == player) is { } view && !view.Sees(actor))
            player.Send(view.Reveal(actor));
    }

    /// <summary>Removes all other actors from a player's client, before the player enters another copy of the zone.</summary>
    internal void ClearView(Player player)
    {
        if (_views.Find(view => view.Player == player) is { } view)
            player.Send(view.DisappearMessage());
    }

    internal void SendSectionEvents()
    {
        foreach (var actor in _actors)
            actor.PreparePendingUpdate();
        foreach (var view in _views)
        {
            // Adds arrivals and other updates before the actions, because the player only gets actions of actors in view.
            foreach (var actor in _actors)
                view.AddUpdates(actor, _event);
            foreach (var (actor, action) in _actions)
            {
                if (view.Sees(actor))
                    _event.battlePackageList.Add(action);
            }
            foreach (var (dropper, drop) in _drops)
            {
                // Skips loot out of view, and the player's own loot, which the message that grants it already shows.
                if (drop.ownerCharzId != view.Player.Actor?.Id && view.Sees(dropper))
                    _event.dropItemInfoList.Add(drop);
            }
            // Removes leaving actors last, so that the player still sees their actions.
            view.DropLeavers(_event);
            SendAndEmpty(view.Player);
        }
        _actions.Clear();
        _drops.Clear();
        foreach (var actor in _actors)
            actor.ResetChanges();
        _actors.RemoveAll(static actor => !actor.IsSpawned);
    }

    void SendAndEmpty(Player player)
    {
        var message = _event;
        var entries = message.appearCharList.Count + message.spawnCharList.Count + message.positionDic.Count + message.charUpdatePackageList.Count
            + message.battlePackageList.Count + message.dropItemInfoList.Count + message.disappearCharList.Count + message.dieCharList.Count;
        if (entries == 0)
            return;
        player.Send(message);
        // Empties the message for the next player. Send has already encoded it.
        message.appearCharList.Clear();
        message.spawnCharList.Clear();
        message.positionDic.Clear();
        message.charUpdatePackageList.Clear();
        message.battlePackageList.Clear();
        message.dropItemInfoList.Clear();
        message.disappearCharList.Clear();
        message.dieCharList.Clear();
    }
}
