using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>A hero in a zone, and graphs that play around him.</summary>
public abstract class ScenarioGame : ZoneGame
{
    protected const float Coarse = 0.05f;

    /// <summary>What graphs have said to quests and to the game.</summary>
    protected List<(string Name, object? Value)> Said { get; } = [];

    protected static GraphManager Graphs => GraphManager.Instance;

    protected void EnterAt(int zone, float x, float z, short level = 1)
    {
        Enter(new Hero { ZoneId = zone, At = new(x, z), Level = level });
        EventManager.Trigger.GetGraphTrigger().onGraphEvent += (_, name, value) => Said.Add((name, value));
    }

    /// <summary>A graph of the test's own. The server knows nothing of it.</summary>
    protected static GraphOwner Play(string nodes) =>
        Graphs.AddGraphBehaviour(new SceneObject("test", Graphs.Object), new GraphAsset("test", $"<graph>{nodes}</graph>").Instantiate("test"), true, null);

    protected void WalkTo(float x, float z)
    {
        Stage.HeadFor(x, z);
        Until(() => VYRShareLib.VYRLibExtensions.Distance2D(Me.Transform.Position, new(x, 0, z)) < 0.8f);
        Frames(3);
    }
}
