using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Tests collision avoidance with two crowds that cross a circle. Only one crowd is visible.</summary>
public class RVO_TEST : Component, IEachFrame, IDebugShapes
{
    const int Count = 250;
    const float CircleRadius = 200, WalkerRadius = 2;

    static readonly Vector2[] obstacle = [new(-100, -100), new(0, -100), new(0, 0), new(-100, 0)];

    readonly CrowdSimulator sim1 = NewCrowd(), sim2 = NewCrowd();
    readonly List<Vector2> goals = [];
    readonly List<SceneObject> listCyilnder = [], listCube = [];

    public void EachFrame()
    {
        Advance(sim1, Clock.Delta * 1000, listCyilnder);
        Advance(sim2, Clock.Delta * 10, listCube);
    }

    public void DrawShapes()
    {
        DebugShapes.Color = Color.White;
        for (var i = 0; i < obstacle.Length; i++)
            DebugShapes.Line(OnGround(obstacle[i]), OnGround(obstacle[(i + 1) % obstacle.Length]));
    }

    protected override void OnStart() => CreateAgent();

    void CreateAgent()
    {
        var cube = ToolScene.Cube();
        for (var i = 0; i < Count; i++)
        {
            sim1.Add(Start(i));
            sim2.Add(Start(i));
            goals.Add(Start((i + Count / 2) % Count));
            // Only the walkers of sim2 get a cube. Those of sim1 move empty objects.
            listCyilnder.Add(new SceneObject("Walker", Object));
            listCube.Add(ToolScene.Dress(new SceneObject("Cube", Object), cube, new Color(i / 255f, i / 255f, i / 255f)).Object);
            listCube[i].Transform.LocalScale = new Vector3(2 * WalkerRadius);
        }

        static Vector2 Start(int i) => new Vector2(MathF.Cos(i * MathF.Tau / Count), MathF.Sin(i * MathF.Tau / Count)) * CircleRadius;
    }

    void Advance(CrowdSimulator crowd, float seconds, List<SceneObject> bodies)
    {
        crowd.TimeStep = seconds;
        crowd.Step();
        for (var i = 0; i < Count; i++)
        {
            var walker = crowd.Walkers[i];
            var toGoal = goals[i] - walker.Position;
            walker.PreferredVelocity = toGoal.LengthSquared() > 1 ? Vector2.Normalize(toGoal) : toGoal;
            bodies[i].Transform.Position = OnGround(walker.Position);
        }
    }

    static CrowdSimulator NewCrowd() => new(neighbourDistance: 15, mostNeighbours: 10, timeHorizon: 5, WalkerRadius, topSpeed: 20);

    static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);
}
