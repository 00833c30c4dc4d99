/*
 * Fills a given scene with a camera, a ground mesh, trees, and two objects that get their Walker
 * and Greeting components. Build places the camera and then calls the helpers, which compute their
 * meshes in code and hand them to Add to become rendered objects. The numbers depend on each
 * other: the ground is flat around the centre, where the figure walks at height 0, and the trees
 * begin farther out than the camera stands.
 */
using System.Numerics;
using Engine;

namespace Game.Demo;

/// <summary>A meadow with a strolling figure: shows that window, drawing and text work.</summary>
public static class DemoScene
{
    public const string Name = "Meadow";

    public static void Build(Scene scene)
    {
        var camera = new SceneObject("Camera", scene) { Tag = "MainCamera" };
        camera.Transform.LocalPosition = new Vector3(0, 2.1f, -6.2f);
        camera.Transform.LocalAngles = new Vector3(9, 0, 0);
        camera.AddComponent<Camera>().FieldOfView = 42;
        AddGround(scene);
        AddTrees(scene);
        new SceneObject("Walker", scene).AddComponent<Walker>();
        new SceneObject("Greeting", scene).AddComponent<Greeting>();
    }

    static void AddGround(Scene scene)
    {
        const int cells = 120;
        const float size = 1.5f;
        var mesh = new Mesh("Ground") { Vertices = new Vector3[(cells + 1) * (cells + 1)], Colors = new Color[(cells + 1) * (cells + 1)], Triangles = new int[cells * cells * 6] };
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            // Turns the index into a column and a row centred on the origin: i = 0 gives (-90,
            // -90), and i = 7320, which is 60 * 121 + 60, gives (0, 0).
            var (x, z) = ((i % (cells + 1) - cells / 2) * size, (i / (cells + 1) - cells / 2) * size);
            // 0 up to 5 units from the centre and 1 from 30 units on, so hills fade in: at 17.5
            // units they have half their height.
            var far = Math.Clamp((MathF.Sqrt(x * x + z * z) - 5) / 25, 0, 1);
            var height = far * (MathF.Sin(x * 0.13f) * MathF.Cos(z * 0.11f) * 1.6f + MathF.Sin(x * 0.31f + z * 0.2f) * 0.35f);
            mesh.Vertices[i] = new Vector3(x, height, z);
            var shade = 0.93f + 0.07f * MathF.Sin(x * 0.9f + MathF.Sin(z * 0.7f) * 2) * MathF.Cos(z * 1.1f);
            mesh.Colors[i] = new Color(0.51f * shade, 0.63f * shade, 0.32f * shade);
        }
        for (int cell = 0, at = 0; cell < cells * cells; cell++)
        {
            // A row has one vertex more than it has cells, so cell 120, the first of the second
            // row, starts at vertex 121.
            var v = cell / cells * (cells + 1) + cell % cells;
            foreach (var corner in (ReadOnlySpan<int>)[v, v + cells + 1, v + 1, v + 1, v + cells + 1, v + cells + 2]) mesh.Triangles[at++] = corner;
        }
        // Needs the finished vertices and triangles, so it comes after both loops.
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        Add("Ground", scene, mesh, new Material("Grass"), default, 1);
    }

    static void AddTrees(Scene scene)
    {
        var tree = new ShapeMesh().Limb(default, new(0, 1.3f, 0), 0.16f, 0.1f, new Color(0.42f, 0.29f, 0.19f));
        for (var i = 0; i < 3; i++)
        {
            var green = 0.85f + i * 0.1f;
            tree.Limb(new(0, 1.25f + i * 0.6f, 0), new(0, 2f + i * 0.65f, 0), 0.85f - i * 0.2f, 0.12f, new Color(0.31f * green, 0.54f * green, 0.29f * green));
        }
        var mesh = tree.Build("Tree");
        var material = new Material("Leaves");
        material.Properties.Set(Material.Sway, 0.06f);
        // The fixed seed gives the same meadow at each start. Another random call in the loop
        // would shift the trees that follow.
        var random = new Random(4);
        for (var i = 0; i < 90; i++)
        {
            var around = random.NextSingle() * MathF.Tau;
            // From 9 to 54 units: beyond the camera, so that no tree hides the figure.
            var far = 9 + random.NextSingle() * 45;
            var place = new Vector3(MathF.Sin(around) * far, -0.4f, MathF.Cos(around) * far);
            Add("Tree", scene, mesh, material, place, 0.9f + random.NextSingle() * 0.7f);
        }
    }

    static void Add(string name, Scene scene, Mesh mesh, Material material, Vector3 place, float scale)
    {
        var added = new SceneObject(name, scene);
        added.Transform.LocalPosition = place;
        added.Transform.LocalScale = new Vector3(scale);
        var renderer = added.AddComponent<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = material;
    }
}
