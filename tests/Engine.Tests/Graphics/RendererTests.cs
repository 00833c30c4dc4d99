/*
 * Checks where renderers are, when they are hidden and which material they use. The tests share
 * the mesh from Cube, whose bounds reach one unit from the centre to each side, so expected bounds
 * and distances can be read off the position and scale of the objects. Only the detail level test
 * needs a camera and a frame to run; the others query the renderer directly.
 */
using System.Numerics;
using Engine;

namespace EngineTests;

public sealed class RendererTests : HeadlessGame
{
    /// <summary>
    /// Bounds is set by hand to a half size of one, and the expected values below rest on it rather
    /// than on the single triangle.
    /// </summary>
    static Mesh Cube() => new("Cube")
    {
        Vertices = [new(-1, -1, -1), new(1, 1, 1), new(1, -1, -1)], Triangles = [0, 1, 2], Bounds = new(default, Vector3.One),
    };

    [Fact]
    public void Renderer_bounds_follow_the_object_or_its_root_bone()
    {
        Scenes.Create("s");
        var parent = new SceneObject("Parent");
        var plain = new SceneObject("Plain", parent).AddComponent<MeshRenderer>();
        plain.Mesh = Cube();
        Assert.Equal(new Bounds(default, Vector3.One), plain.Bounds);
        parent.Transform.LocalPosition = new(5, 0, 0);
        parent.Transform.LocalScale = new(2, 1, 1);
        // The parent's scale doubles the half size in x, and its position moves the centre. The
        // child's own transform is unchanged.
        Assert.Equal(new Bounds(new(5, 0, 0), new(2, 1, 1)), plain.Bounds);

        // Hair with empty Bones follows its RootBone, the head.
        var head = new SceneObject("Head");
        head.Transform.LocalPosition = new(0, 1.6f, 0);
        var hair = new SceneObject("Hair").AddComponent<SkinnedRenderer>();
        hair.Mesh = Cube();
        hair.RootBone = head.Transform;
        Assert.Equal(new Vector3(0, 1.6f, 0), hair.Bounds.Center);

        // If Bones does not contain RootBone, the whole mesh follows RootBone, with the bind pose of the bone of the same name.
        var root = new SceneObject("Root");
        // Has the name of the root bone but is another object, and stays at the origin.
        var own = new SceneObject("Head");
        // Bind poses match Bones by index, so the second one belongs to the bone named "Head".
        hair.Mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -1.4f, 0)];
        hair.Bones = [root.Transform, own.Transform];
        Span<Matrix4x4> pose = new Matrix4x4[4];
        // Returns the number of matrices written, one for each bone, although the span has room
        // for four.
        Assert.Equal(2, hair.WritePose(pose));
        // The root bone's height of 1.6 and the bind pose's -1.4 give 0.2. The bone in the list
        // stands at the origin and would give -1.4.
        Assert.Equal(0.2f, pose[0].Translation.Y, 1e-5f);
        Assert.Equal(pose[0], pose[1]);
    }

    [Theory]
    [InlineData(3, 1, true)]
    [InlineData(3, 2, false)] // the camera is too far away to hide the tree
    [InlineData(20, -15, false)] // a giant tree stays visible to a camera below its crown
    public void A_tree_is_hidden_while_the_camera_touches_it_unless_it_is_giant(float size, float distance, bool isHidden)
    {
        Scenes.Create("s");
        var tree = new SceneObject("Tree").AddComponent<MeshRenderer>();
        tree.Mesh = Cube();
        tree.Transform.LocalScale = new(size);
        // The scaled tree reaches size units along x, so the eye is distance units from its side.
        // With size 3, a distance of 1 is within the margin of 1.5 and 2 is not. With 20 and -15
        // the eye is at x 5, inside the bounds, and the tree still shows.
        var eye = new Vector3(size + distance, 0, 0);
        // Without HidesNearCamera the tree stays visible at any of the tested distances.
        Assert.False(tree.IsHiddenAt(tree.Bounds.DistanceTo(eye), margin: 1.5f));
        tree.HidesNearCamera = true;
        Assert.Equal(isHidden, tree.IsHiddenAt(tree.Bounds.DistanceTo(eye), margin: 1.5f));
    }

    [Fact]
    public void OwnMaterial_returns_a_copy_and_does_not_change_the_shared_material()
    {
        Scenes.Create("s");
        var shared = new Material("Fire");
        var a = new SceneObject("a").AddComponent<MeshRenderer>();
        var b = new SceneObject("b").AddComponent<MeshRenderer>();
        a.Material = b.Material = shared;
        // Taken before OwnMaterial puts the copy in the renderer, so it still refers to the shared
        // material.
        var before = a.Materials;
        var own = a.OwnMaterial()!;
        own.Properties.Set("_OutlineBorder", 0.05f);
        Assert.StartsWith("Fire", own.Name);
        // A second call returns the same copy, so values set on it are kept.
        Assert.Same(own, a.OwnMaterial());
        // A property that was not set reads as 0.
        Assert.Equal(0, shared.Properties.GetFloat("_OutlineBorder"));
        Assert.Same(shared, b.Material);
        // Setting Materials to the earlier list restores the shared material.
        a.Materials = before;
        Assert.Same(shared, a.Material);
        Assert.False(shared.Properties.Has("_Hair_Color"));
    }

    [Fact]
    public void Levels_of_detail_follow_the_distance_unless_one_is_forced()
    {
        Scenes.Create("s");
        var camera = new SceneObject("Camera") { Tag = "MainCamera" }.AddComponent<Camera>();
        var top = new SceneObject("Tree");
        var renderers = Enumerable.Range(0, 3).Select(i => new SceneObject("LOD" + i, top).AddComponent<MeshRenderer>()).ToArray();
        foreach (var renderer in renderers)
            renderer.Mesh = Cube();
        var group = top.AddComponent<LodGroup>();
        // The thresholds fall from level to level, and the last one, 0, takes whatever is farther
        // away. A level may contain a null renderer.
        group.Levels = [new(0.2f, [renderers[0]]), new(0.06f, [renderers[1], null]), new(0, [renderers[2]])];
        group.RecalculateBounds();
        // Gives the index only if exactly one renderer is visible. With none or several it gives
        // -1, so overlapping levels fail the test too.
        int Shown() => renderers.Count(r => !r.IsHiddenByLevel) == 1 ? Array.FindIndex(renderers, r => !r.IsHiddenByLevel) : -1;
        foreach (var (distance, level) in new[] { (4f, 0), (15f, 1), (60f, 2) })
        {
            top.Transform.LocalPosition = new(0, 0, distance);
            Frames(1);
            Assert.Equal(level, Shown());
        }
        // Takes effect without another frame. Forcing -1 hands the choice back to the distance,
        // which is still 60 and so selects level 2.
        group.Force(0);
        Assert.Equal(0, Shown());
        group.Force(-1);
        Assert.Equal(2, Shown());
        // A disabled group must release its renderers, or the ones it had hidden would stay
        // hidden.
        group.Enabled = false;
        Assert.All(renderers, r => Assert.False(r.IsHiddenByLevel));
        Assert.True(camera != null);
    }
}
