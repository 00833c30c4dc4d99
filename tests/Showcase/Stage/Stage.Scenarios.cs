using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Runs a quest's behaviour graph.</summary>
    [Step("play scene")]
    public GraphOwner PlayScene(string graph)
    {
        Run(() => Scenarios.Allow(Player, graph));
        var graphs = GraphManager.Instance;
        var owner = graphs.AddGraphBehaviour(graph, isOwnerDestroyWhenRemove: true, callBack: null);
        if (owner == null)
            throw new ArgumentException($"There is no graph {graph}");
        // Removes a completed graph, which would start again at the next spawn. Keeps a graph stopped by a lost connection: it must start again, as in a quest.
        owner.Graph!.Finished += isDone =>
        {
            if (isDone)
                graphs.RemoveGraphBehaviour(owner);
        };
        return owner;
    }

    /// <summary>Starts a walk of the hero, as a click on the ground does.</summary>
    [Step("head for")]
    public void HeadFor(float x, float z)
    {
        if (!ZonePlayer.Instance.CommandMove(eMoveMethod.Long, new Vector3(x, 0, z), auto: false))
            throw new InvalidOperationException("The hero cannot walk now");
    }

    /// <summary>Sets the HP of the nearest character with the given id to a percentage of the maximum.</summary>
    [Step("wound")]
    public void Wound(int characterId, int percentLeft) => Run(() =>
    {
        var actor = Player.Zone.Actors.Where(actor => actor.Ai.charId == characterId).MinBy(Player.Actor.DistanceTo)
            ?? throw new ArgumentException($"There is no character {characterId}");
        actor.Ai.SetCurrentHP(actor.Record.maxHP / 100 * percentLeft);
    });
}
