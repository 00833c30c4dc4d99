/*
 * Checks two ways of dividing space: a quadtree that stores boxes in its nodes, and a splitter
 * that sorts a map's objects into cells. Both tests also change the content afterwards, by
 * removing every box or replacing the ground mesh, and check that the structure follows.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRClient.EffectSystem;

namespace ClientTests;

public sealed class SpatialTests : HeadlessGame
{
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(7)]
    public void A_quadtree_finds_its_entities_and_removes_empty_nodes(int depth)
    {
        var tree = new QuadTree<TerrainEntity>();
        var random = new Random(depth);
        var found = new List<TerrainEntity>();
        tree.BuildQuadTree(100, depth);
        // Next(101) gives 0 to 100, so boxes may stick out over the edge of the tree and must
        // still be accepted.
        var boxes = Enumerable.Range(0, 30).Select(_ => new TerrainEntity(new Vector3(random.Next(101), 0, random.Next(101)), random.Next(1, 6))).ToList();
        Assert.All(boxes, box => Assert.True(tree.AddEntity(box)));
        Assert.False(tree.AddEntity(new TerrainEntity(new Vector3(-5, 0, 0))));
        foreach (var box in boxes)
        {
            tree.GetEntitys(new Rect(box.bounds.Center.X, box.bounds.Center.Z, 1, 3), found);
            Assert.Contains(box, found);
            // An entity is listed only in nodes of the deepest level, whatever that level is.
            Assert.All(box.mNodeIndexList, key => Assert.Equal(depth, QuadTree.GetDepth(key)));
            Assert.True(tree.RemoveEntity(box));
            Assert.False(tree.RemoveEntity(box));
            Assert.True(box.mNodeIndexList.Count == 0);
        }
        Assert.True(tree.sNodeDic.Count == 0);
        Assert.Null(tree.node!.mSubNode);
        // Depth 7 is still accepted above; 8 is not.
        Assert.Throws<ArgumentOutOfRangeException>(() => tree.BuildQuadTree(100, 8));
    }

    [Fact]
    public void A_map_is_split_into_cells_again_after_it_has_grown()
    {
        var map = new SceneObject("Map");
        var ground = map.AddComponent<MeshRenderer>();
        ground.Mesh = MeshPlane.Generate(125, 45, 125, 45);
        var onLine = new SceneObject("Tree", map) { Layer = Layers.Cull2 };
        onLine.Transform.Position = new Vector3(150, 9, 60);
        var split = new StreamingSplit { assetList = map, targetMeshs = [map] };
        split.UpdateSize();
        split.SplitCull();
        // The tree stands at x = 150, exactly on the edge of cell 5, and FindIndex returns the
        // first cell that contains it.
        Assert.Equal((4, 2, 5), (split.splitX, split.splitY, Array.FindIndex(split.objectMap!, cell => cell.Contains(onLine))));
        Assert.Equal(0, Vector3.Distance(new(150, 10, 150), split.streamingBounds[5].Max), 0.001f);

        split.extents = 0;
        split.UpdateSize();
        ground.Mesh = MeshPlane.Generate(250, 45, 0, 0);
        // The mesh was replaced after UpdateSize, so Reflesh has to measure the map again before
        // it makes the cells.
        split.Reflesh();
        Assert.Equal(5, split.streamingBounds.Length);
    }
}
