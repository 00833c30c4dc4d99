using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Plays scenario graphs in the hero's zone.</summary>
public abstract class ScenarioGame : ZoneGame
{
    /// <summary>Frame length for long waits, in seconds.</summary>
    protected const float Coarse = 0.05f;

    /// <summary>Events that graphs have raised, with their values.</summary>
    protected List<(string Name, object? Value)> Said { get; } = [];

    protected static GraphManager Graphs => GraphManager.Instance;

    protected void EnterAt(int zone, float x, float z, short level = 1)
    {
        Enter(new Hero { ZoneId = zone, At = new(x, z), Level = level });
        EventManager.Trigger.GetGraphTrigger().onGraphEvent += (_, name, value) => Said.Add((name, value));
    }

    /// <summary>Plays a graph of the given nodes on the client only.</summary>
    protected static GraphOwner Play(string nodes) =>
        Graphs.AddGraphBehaviour(new SceneObject("test", Graphs.Object), new GraphAsset("test", $"<graph>{nodes}</graph>").Instantiate("test"), isOwnerDestroyWhenRemove: true, callBack: null);

    protected void WalkTo(float x, float z)
    {
        Stage.HeadFor(x, z);
        Until(() => VYRShareLib.VYRLibExtensions.Distance2D(Me.Transform.Position, new(x, 0, z)) < 0.8f);
        Frames(3);
    }
}
