using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Whom one player's client knows of.</summary>
sealed class View(Player player, Actor own)
{
    /// <summary>How near someone must come to be seen, and what counts as near for whoever shares in a kill.</summary>
    public const float Reach = 60;

    /// <summary>Farther than <see cref="Reach"/>, so that nobody flickers at the edge.</summary>
    const float LeaveDistance = 70;

    readonly HashSet<Actor> _known = [];
    readonly List<Actor> _leavers = [];
    bool _hasLooked;

    public Player Player => player;
    public Actor Own => own;

    public bool Sees(Actor actor) => actor == own || _known.Contains(actor);

    /// <summary>Adds what the client must learn of one actor.</summary>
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
            var hasJustSpawned = actor.IsNew && _hasLooked;
            Introduce(actor, hasJustSpawned ? message.spawnCharList : message.appearCharList, message);
            return;
        }
        if (!actor.IsSpawned || distance > LeaveDistance * LeaveDistance)
            _leavers.Add(actor);
        else if (actor.HasJumped)
            Introduce(actor, message.appearCharList, message);
        else if (actor.HasMoved)
            message.positionDic.Add(actor.Id, actor.Path);
        if (actor.HasChanged)
            message.charUpdatePackageList.Add(actor.PendingUpdate);
    }

    /// <summary>What the client must learn of one out of its sight, of whom the next message speaks.</summary>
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
        _hasLooked = true;
    }

    static void Introduce(Actor actor, List<Character> list, SC_SectionEvent message)
    {
        list.Add(actor.Describe());
        if (actor.IsUnderWay)
            message.positionDic.Add(actor.Id, actor.Path);
    }
}
