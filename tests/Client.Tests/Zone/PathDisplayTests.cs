/*
 * Checks the markers that lead the hero along a path to his destination, and the ground height
 * they stand on. The constructor lays a navmesh and a box collider over the same area, so a path
 * comes from the first and a height from the second. Each test then places the walker, asks the
 * display for a path and, where markers matter, lets frames pass before it looks at them.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class PathDisplayTests : UIGame
{
    const int Zone = 1;
    const float GroundHeight = 3;

    readonly Locomotion walker = new();
    readonly PathFindingManager display;

    public PathDisplayTests()
    {
        PathFindManager.Reinstall();
        PathFindManager.Instance.AddNavMesh(GroundPlan.ToMesh(Zone, 10, "........", "........", "........"));
        var ground = new SceneObject("Ground") { Layer = Layers.MovableGround };
        // The box is 1 high with its centre at 2.5, so its top is at 3, the expected ground
        // height. It spans 0 to 80 by 0 to 30, like the navmesh of 8 by 3 cells of size 10.
        ground.Transform.Position = new Vector3(40, GroundHeight - 0.5f, 15);
        ground.AddComponent<BoxCollider>().size = new Vector3(80, 1, 30);
        ZoneManager.Instance.currentZoneSettingData = new ZoneSettingData { zoneId = Zone };
        walker.Init(Zone, 1, bUser: true, 0.5f, 10, updatable: true);
        display = PathFindingManager.Instance;
        display.enableShowPath = true;
    }

    public override void Dispose()
    {
        // Takes down the shared path finder that the constructor installed, so its navmesh does
        // not reach the next test.
        PathFindManager.Uninstall();
        base.Dispose();
    }

    /// <summary>
    /// Counts only active markers, as hidden ones remain children of the display. The prefix
    /// "FX_Quest" also covers "FX_Quest_MovePoint".
    /// </summary>
    IEnumerable<SceneObject> Markers(string kind) =>
        display.Transform.Children.Select(child => child.Object).Where(marker => marker.Active && marker.Name.StartsWith(kind, StringComparison.Ordinal));

    void Stand(float x, float z) => walker.Locate(new Vector3(x, 0, z), Vector3.UnitX, force: true);

    [Fact]
    public void Points_of_the_path_are_spaced_evenly_back_from_the_destination()
    {
        Stand(5, 5);
        display.targetLocomotion = walker;
        display.dest = new Vector3(15, 0, 5);
        Assert.True(display.CreatePathPoint());
        // Steps of 4 are counted back from 15: 15, 11, 7. The next would be 3, which lies behind
        // the walker at 5. The list runs from the walker to the destination.
        Assert.Equal([7, 11, 15], display.pathPoints.Select(point => MathF.Round(point.X, 1)));
    }

    [Fact]
    public void Path_markers_are_shown_until_the_hero_is_near_the_destination()
    {
        Stand(2, 5);
        display.ShowPath(walker, new Vector3(78, 0, 5));
        Frames(2);
        Assert.True(display.IsRunning);
        Assert.Equal(display.nDrawPoint, Markers("FX_Quest_MovePoint").Count());
        // Walker and destination have the height 0, so a marker at 3 must have taken its height
        // from the collider.
        Assert.All(Markers("FX_Quest"), marker => Assert.Equal(GroundHeight, marker.Transform.Position.Y, 0.01f));
        Assert.InRange(display.frontPos.X, 12, 22);

        // A character who has left the shown path gets a new path.
        Stand(30, 25);
        Frames(2);
        // The first point is the one nearest the walker, so it shows that the path now starts at
        // his new place.
        Assert.True(Vector3.Distance(display.pathPoints[0], walker.Position) < display.stepDist);

        // Only 6 units remain to the destination at 78, which counts as near.
        Stand(72, 5);
        Frames(3);
        Assert.False(display.IsRunning);
        Assert.Empty(Markers("FX_Quest"));

        // This destination is outside the navmesh, so no path is shown.
        display.ShowPath(walker, new Vector3(300, 0, 300));
        Assert.False(display.IsRunning);
    }

    [Fact]
    public void A_short_path_has_no_markers()
    {
        Stand(5, 5);
        display.ShowPath(walker, new Vector3(12, 0, 5));
        Assert.False(display.IsRunning);
        Assert.Empty(Markers("FX_Quest"));
    }

    [Fact]
    public void CalcNavHeight_leaves_points_without_ground_unchanged()
    {
        Frames(1);
        Vector3 above = new(20, 0, 10), beside = new(200, 7, 10);
        Assert.True(ZoneManager.Instance.CalcNavHeight(ref above));
        Assert.Equal(GroundHeight, above.Y, 0.01f);
        Assert.False(ZoneManager.Instance.CalcNavHeight(ref beside));
        Assert.Equal(new Vector3(200, 7, 10), beside);
    }
}
