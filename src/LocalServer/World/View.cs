using System.Numerics;
using VYRShareLib;

namespace LocalServer;

/// <summary>Whom one player's client knows of.</summary>
sealed class View(Player player, Actor own)
{
    /// <summary>How near someone must come to be seen, and what counts as near for whoever shares in a kill.</summary>
    public const float Reach = 60;

    /// <summary>Farther than <see cref="Reach"/>, so that nobody flickers at the edge.</summary>
    const float GoesAt = 70;

    readonly HashSet<Actor> _known = [];
    readonly List<Actor> _leavers = [];
    bool _hasLooked;

    public Player Player => player;
    public Actor Own => own;

    public bool Sees(Actor actor) => actor == own || _known.Contains(actor);

    /// <summary>Adds what the client must learn of one actor.</summary>
    public void Greet(Actor actor, SC_SectionEvent told)
    {
        if (actor == own)
        {
            if (actor.HasChanged)
                told.charUpdatePackageList.Add(actor.PendingUpdate);
            return;
        }
        var distance = Vector3.DistanceSquared(actor.Position, own.Position);
        if (!_known.Contains(actor))
        {
            if (!actor.IsSpawned || distance > Reach * Reach)
                return;
            _known.Add(actor);
            Introduce(actor, actor.IsNew && _hasLooked ? told.spawnCharList : told.appearCharList, told);
            return;
        }
        var isLeaving = !actor.IsSpawned || distance > GoesAt * GoesAt;
        if (isLeaving)
            _leavers.Add(actor);
        if (actor.HasJumped && !isLeaving)
            Introduce(actor, told.appearCharList, told);
        else if (actor.HasMoved && !isLeaving)
            told.positionDic.Add(actor.Id, actor.Path);
        if (actor.HasChanged)
            told.charUpdatePackageList.Add(actor.PendingUpdate);
    }

    /// <summary>What the client must learn of one out of its sight, of whom the next message speaks.</summary>
    public SC_SectionEvent Meet(Actor actor)
    {
        var told = new SC_SectionEvent();
        _known.Add(actor);
        Introduce(actor, told.appearCharList, told);
        return told;
    }

    public SC_SectionEvent Farewell() => new() { disappearCharList = [.. _known.Select(actor => actor.Id)] };

    public void DropLeavers(SC_SectionEvent told)
    {
        foreach (var actor in _leavers)
        {
            _known.Remove(actor);
            (actor.HasDied ? told.dieCharList : told.disappearCharList).Add(actor.Id);
        }
        _leavers.Clear();
        _hasLooked = true;
    }

    static void Introduce(Actor actor, List<Character> list, SC_SectionEvent told)
    {
        list.Add(actor.Describe());
        if (actor.IsUnderWay)
            told.positionDic.Add(actor.Id, actor.Path);
    }
}
