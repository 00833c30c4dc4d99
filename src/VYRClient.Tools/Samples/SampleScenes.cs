using System.Numerics;
using Engine;

namespace VYRClient;

static class SampleScenes
{
    static readonly Color Night = new(0.07f, 0.08f, 0.1f), Amber = new(0.9f, 0.6f, 0.2f), Slate = new(0.35f, 0.5f, 0.7f);

    public static void Baker(Scene scene)
    {
        ToolScene.AddSun(scene);
        ToolScene.AddFloor(scene);
        ToolScene.AddCamera(scene, new Vector3(2, 5, -9), Vector3.UnitY);
        var baker = new SceneObject(nameof(MeshBaker), scene).AddComponent<MeshBaker>();
        var cube = ToolScene.Cube();
        // mesh is null, because the baker sets its mesh when it merges the parts.
        var merged = ToolScene.Dress(baker.Object, mesh: null, Amber);
        Material[] materials = [merged.Material!, new Material(nameof(Slate)) { Color = Slate }];
        var parts = new MeshRenderer[5];
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = new SceneObject("Part", baker.Object).AddComponent<MeshRenderer>();
            parts[i].Mesh = cube;
            parts[i].Material = materials[i % 2];
            parts[i].Transform.SetLocal(new Vector3(2 * i - 4, 0.5f + i / 4f, 0), Angles.ToRotation(0, 20 * i, 0), new Vector3(1, 1 + i / 2f, 1));
        }
        baker.Object.AddComponent<ButtonColumn>().Buttons.AddRange(
            ("Baking", () => baker.Baking(parts)), ("BakingChild", baker.BakingChild), ("Baking2", () => baker.Baking2(parts)), ("Clear", baker.Clear));
    }

    public static void Crowd(Scene scene)
    {
        AddCamera(scene, new Vector3(0, 380, -110)).Background = Slate;
        new SceneObject("Crowd", scene).AddComponent<RVO_TEST>();
    }

    public static void Triangles(Scene scene)
    {
        AddCamera(scene, new Vector3(0, 0, -6.5f));
        ToolScene.Dress(new SceneObject("Field", scene), mesh: null, Amber).Object.AddComponent(new DelaunayDemo
        {
            logoOutline = new([new(-2.6f, 0), new(-1.2f, -1.4f), new(1.2f, -1.4f), new(2.6f, 0), new(1.2f, 1.4f), new(-1.2f, 1.4f)]),
            holes = [new([new(0.4f, -0.6f), new(1.6f, 0), new(0.4f, 0.6f)])],
            zOffset = 0.25f,
        });
    }

    public static void Score(Scene scene)
    {
        AddCamera(scene, new Vector3(0, 58, -24));
        var pointer = new SceneObject("Direction", scene);
        pointer.Transform.Position = new Vector3(0, 10, 0);
        pointer.AddComponent(new RoundMove { radius = 10 });
        new SceneObject("Scores", scene).AddComponent(new jpadTest { direction = pointer.Transform });
    }

    public static void Json(Scene scene) => AddCamera(scene, -Vector3.UnitZ).Object.AddComponent<JsonSample>();

    public static void Motion(Scene scene)
    {
        var camera = AddCamera(scene, new Vector3(0, 0, -20));
        camera.IsOrthographic = true;
        camera.OrthographicSize = 6;
        ToolScene.AddBlock(scene, new Vector3(0, -4.5f, 0), new Vector3(30, 1, 30), Slate);
        ToolScene.AddBlock(scene, new Vector3(0, 0, 5), new Vector3(30, 14, 1), new Color(0.25f, 0.25f, 0.28f));
        AddCube("Circling", new Vector3(0, 5, 0)).AddComponent<RoundMove>();
        var mover = AddCube("Mover", new Vector3(-5, 2, 0));
        mover.AddComponent<RigidBody>();
        mover.AddComponent<Move>();
        var lamp = new SceneObject("Lamp", scene);
        lamp.Transform.Position = new Vector3(0, 0, 3);
        lamp.AddComponent(new Light { Kind = LightKind.Point, Color = Amber, Intensity = 3, Range = 6 });
        lamp.AddComponent<LightMover>();

        SceneObject AddCube(string name, Vector3 position)
        {
            var added = new SceneObject(name, scene);
            added.Transform.Position = position;
            ToolScene.Dress(new SceneObject("Cube", added), ToolScene.Cube(), Amber).Transform.LocalPosition = Vector3.UnitY / 2;
            return added;
        }
    }

    /// <summary>Adds daylight, and a camera that looks at the origin. The background has a single colour.</summary>
    static Camera AddCamera(Scene scene, Vector3 from)
    {
        ToolScene.AddSun(scene);
        var camera = ToolScene.AddCamera(scene, from, Vector3.Zero);
        camera.Clear = CameraClear.Color;
        camera.Background = Night;
        return camera;
    }
}
