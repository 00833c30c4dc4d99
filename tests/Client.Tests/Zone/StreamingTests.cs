/*
 * Checks which scenery cells and sub-scenes are loaded around the hero, by comparing the loaded
 * cells with those a grid calculation expects. Tests in the forest first enter it with scenery
 * switched on, then change the quality or teleport, and wait until streaming has settled before
 * they compare. The grid and the height map are also tested alone with tiny data whose results can
 * be worked out by hand.
 */
using System.Numerics;
using Engine;
using VYRClient;
using static VYRClient.GameConfig;

namespace ClientTests;

/// <summary>Tests the streaming of scenery and sub-scenes around the hero, and the height map.</summary>
public sealed class StreamingTests : ZoneGame
{
    const string TombGate = "Field_Forest_TombGate";

    static StreamingInfo Info => Scenes.Find<StreamingInfo>()!;
    static List<StreamingObjectLoader> Cells => Scenes.FindAll<StreamingObjectLoader>();

    /// <summary>Returns the cells of a layer that are not empty, within a square around the hero.</summary>
    static int[] Around(eStreamLOD layer, float reach) =>
    [
        .. new StreamingGrid<string>(Info.streamingLOD5Names, Info.size, Info.countX, Vector3.Zero).GetGridIndexs(Me.Transform.Position, reach + (int)layer)
            .Where(cell => Info.GetLODNames((int)layer)[cell].Length > 0).Order(),
    ];

    /// <summary>
    /// Sorted like the expected cells, so the order of loading does not matter.
    /// </summary>
    static int[] Loaded(eStreamLOD layer) => [.. Cells.Where(cell => cell.lod == (int)layer).Select(cell => cell.index).Order()];

    void UntilFilled()
    {
        // Gives a change two frames to start streaming; otherwise the condition below could hold
        // before anything has begun.
        Frames(2);
        Until(() => !StreamingManager.IsStreaming && !StreamingManager.IsLoading && Cells.TrueForAll(cell => cell.Transform.ChildCount == cell.count));
    }

    void EnterForest()
    {
        // Has to be set before the zone is entered, because the parts that streaming needs are
        // left out of a scene built without scenery.
        HasScenery = true;
        Device.terrainQuality = eGameQuality.Normal;
        Enter(new Hero { ZoneId = Forest, At = new Vector2(22, 202) });
    }

    [Fact]
    public void The_quality_setting_decides_how_far_scenery_is_loaded()
    {
        EnterForest();
        var near = Info.cullDistances[0];
        var far = Info.cullDistances[3];
        // There is no wait before this check: the cells present on arrival must already be filled.
        Assert.All(Cells, cell => Assert.Equal(cell.count, cell.Transform.ChildCount));
        // Streamed colliders are on the layer Background, which stops the camera but cannot be walked on.
        var walls = Cells.SelectMany(cell => cell.Object.AllInChildren<MeshCollider>()).ToList();
        Assert.NotEmpty(walls);
        Assert.All(walls, wall => Assert.Equal(Layers.Background, wall.Object.Layer));
        StreamingManager.instance!.UpdateQuality(eGameQuality.Normal);
        UntilFilled();
        // At Normal, the layer Cull1 reaches as far as the first cull distance and Cull5 as far as
        // the fourth. Around adds the layer's number to the reach.
        Assert.Equal(Around(eStreamLOD.Cull1, near), Loaded(eStreamLOD.Cull1));
        Assert.Equal(Around(eStreamLOD.Cull5, far), Loaded(eStreamLOD.Cull5));

        // Of two changes in one frame, the last one counts.
        StreamingManager.instance.UpdateQuality(eGameQuality.VeryHigh);
        StreamingManager.instance.UpdateQuality(eGameQuality.Low);
        UntilFilled();
        // At Low, Cull1 disappears entirely and Cull5 shrinks to the first distance. Had VeryHigh
        // won, Cull1 would not be empty.
        Assert.Empty(Loaded(eStreamLOD.Cull1));
        Assert.Equal(Around(eStreamLOD.Cull5, near), Loaded(eStreamLOD.Cull5));

        StreamingManager.instance.UpdateQuality(eGameQuality.Normal);
        Frames(12);
        // Unloads an unrelated scene 12 frames after the change of quality, which must not disturb
        // the streaming of the hero's zone.
        Scenes.UnloadAsync(Scenes.Create("Other"));
        UntilFilled();
        Assert.Equal(Around(eStreamLOD.Cull5, far), Loaded(eStreamLOD.Cull5));
    }

    [Fact]
    public void A_teleport_loads_the_scenery_and_the_sub_scene_of_the_destination()
    {
        EnterForest();
        var reports = new List<(bool IsOn, bool IsFast)>();
        UntilFilled();
        // Subscribed only after the first filling, so the list holds just the two reports of the
        // teleport: on, then off, both marked as fast.
        EventManager.Trigger.GetStreamingTrigger().onStreamingOnOffEvent += (isOn, isFast) => reports.Add((isOn, isFast));
        Assert.Null(Scenes.ByName(TombGate));

        Play(Stage.Travel(Forest, 206, 358));
        UntilFilled();
        Assert.Equal([(true, true), (false, true)], reports);
        Assert.Equal(Around(eStreamLOD.Cull3, Info.cullDistances[0]), Loaded(eStreamLOD.Cull3));
        Assert.NotNull(Scenes.ByName(TombGate));

        Play(Stage.Travel(Village));
        // Leaving the forest must also close its sub-scene, so the village is the only open scene.
        Assert.Equal(["Village_Starhollow"], Scenes.Open.Select(scene => scene.Name));
        Assert.Empty(Cells);
    }

    [Fact]
    public void A_sub_scene_destroyed_while_it_loads_can_be_loaded_again()
    {
        HasScenery = true;
        var scenes = SceneController.Instance;
        scenes.LoadSceneAsync(TombGate);
        scenes.DestroyScene(TombGate);
        // Destroying twice and, below, loading twice must each count once: first no scene is left,
        // then exactly one.
        scenes.DestroyScene(TombGate);
        Frames(10);
        Assert.Null(Scenes.ByName(TombGate));
        scenes.LoadSceneAsync(TombGate);
        scenes.LoadSceneAsync(TombGate);
        Frames(10);
        Assert.Single(Scenes.Open, scene => scene.Name == TombGate);
    }

    [Fact]
    public void StreamingGrid_returns_cells_by_column_and_clamps_positions_to_the_map()
    {
        // With 3 columns the cells form the rows abc, def and g. The position is 20 and 10 from
        // the origin, so a reach of 5 covers columns 1 to 2 and rows 0 to 1. Read by column, that
        // gives b, e, c, f.
        var grid = new StreamingGrid<char>([.. "abcdefg"], 10, 3, new Vector3(100, 0, 100));
        Assert.Equal("becf", string.Concat(grid.GetGrids(new Vector3(120, 0, 110), new Vector3(5))));
        // The first position lies before the origin on both axes and is clamped to a. The second
        // lies beyond the end and gives f, because seven cells make only two full rows.
        Assert.Equal(('a', 'f'), (grid.GetGrid(new Vector3(96, 0, -50)), grid.GetGrid(new Vector3(999))));
    }

    [Theory]
    [InlineData(-10, -10, 0)]
    [InlineData(0, -10, 2)]
    [InlineData(0, 0, 3)]
    [InlineData(10, 10, 8)]
    public void A_height_map_interpolates_between_its_samples(float x, float z, float height)
    {
        var map = new SceneObject().AddComponent<ZoneHeightData>();
        map.resolution = 2;
        map.minY = 0;
        // The outer index follows x and the inner one z, with samples at -10 and 10. At (0, -10)
        // the height is halfway between 0 and 4, which is 2. At (0, 0) it is the mean of 0, 0, 4
        // and 8, which is 3.
        map.heightdata = [new() { rowData = [0, 0] }, new() { rowData = [4, 8] }];
        // The position's own height of 99 must not influence the result.
        Assert.Equal(height, map.GetWorldheight(new Vector3(x, 99, z)), 0.001f);
        // The steepest place rises by 0.4 along x and 0.2 along z, which gives a normal with Y of
        // about 0.91.
        Assert.True(map.GetWorldNormal(new Vector3(x, 0, z)).Y > 0.8f);
    }
}
