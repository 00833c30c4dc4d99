using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>The actors that are loaded on one player's client.</summary>
sealed class View(Player player, Actor own)
{
    /// <summary>Metres within which actors come into view. Party members this near to a kill share its rewards.</summary>
    public const float Reach = 60;

    /// <summary>Metres beyond which actors leave the view. Above <see cref="Reach"/> to prevent flicker.</summary>
    const float LeaveDistance = 70;

    /// <summary>Metres beyond which walking players leave the view. Above <see cref="LeaveDistance"/>, so that players do not vanish in mid-stride.</summary>
    const float WalkerLeaveDistance = 150;

    readonly HashSet<Actor> _known = [];
    readonly List<Actor> _leavers = [];
    bool _hadFirstEvent;

    public Player Player => player;
    public Actor Own => own;

    public bool Sees(Actor actor) => actor == own || _known.Contains(actor);

    /// <summary>Adds an actor's arrival, move or other changes to <paramref name="message"/>, the next update for this view's player.</summary>
    public void AddUpdates(Actor actor, SC_SectionEvent message)
    {
        if (actor == own)
        {
            if (actor.HasChanged)
                message.charUpdatePackageList.Add(actor.PendingUpdate);
            return;
        }
        var distance = Vector3.DistanceSquared(actor.Position, own.Position);
        if (!_known.Contains(actor))
        {
            if (!actor.IsSpawned || distance > Reach * Reach)
                return;
            _known.Add(actor);
            // The player's first update lists other actors as already present, not as just spawned.
            var hasJustSpawned = actor.IsNew && _hadFirstEvent;
            Introduce(actor, hasJustSpawned ? message.spawnCharList : message.appearCharList, message);
            return;
        }
        // Checks both, because IsWalking is always false for real players, and a bot's Path has the type Stop just before the bot stops.
        var isWalkingPlayer = actor.Player is not null && (actor.IsWalking || actor.Path.moveType == eMoveType.Move);
        var leaveDistance = isWalkingPlayer ? WalkerLeaveDistance : LeaveDistance;
        if (!actor.IsSpawned || distance > leaveDistance * leaveDistance)
            _leavers.Add(actor);
        else if (actor.HasJumped)
            Introduce(actor, message.appearCharList, message);
        else if (actor.HasMoveToShow)
            message.positionDic.Add(actor.Id, actor.Path);
        if (actor.HasChanged)
            message.charUpdatePackageList.Add(actor.PendingUpdate);
    }

    /// <summary>Adds an actor to the view, and returns the message that makes the client load it.</summary>
    public SC_SectionEvent Reveal(Actor actor)
    {
        var message = new SC_SectionEvent();
        _known.Add(actor);
        Introduce(actor, message.appearCharList, message);
        return message;
    }

    public SC_SectionEvent DisappearMessage() => new() { disappearCharList = [.. _known.Select(actor => actor.Id)] };

    public void DropLeavers(SC_SectionEvent message)
    {
        foreach (var actor in _leavers)
        {
            _known.Remove(actor);
            var list = actor.HasDied ? message.dieCharList : message.disappearCharList;
            list.Add(actor.Id);
        }
        _leavers.Clear();
        // From the second update on, AddUpdates shows new actors as just spawned.
        _hadFirstEvent = true;
    }

    static void Introduce(Actor actor, List<Character> list, SC_SectionEvent message)
    {
        list.Add(actor.Describe());
        if (actor.IsUnderWay)
            message.positionDic.Add(actor.Id, actor.Path);
    }
}
