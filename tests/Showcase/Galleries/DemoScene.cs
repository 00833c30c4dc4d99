using System.Numerics;
using Engine;

namespace Showcase;

/// <summary>A meadow at the edge of a village with a strolling figure: shows that window, models, drawing and text work.</summary>
public static class DemoScene
{
    public const string Name = "Meadow";

    static readonly Dictionary<string, Model> Models = [];
    static readonly Random Random = new(7);

    public static void Build(Scene scene)
    {
        var camera = new SceneObject("Camera", scene) { Tag = "MainCamera" };
        camera.Transform.LocalPosition = new Vector3(0, 2.3f, -8.4f);
        camera.Transform.LocalAngles = new Vector3(6, 0, 0);
        camera.AddComponent<Camera>().FieldOfView = 42;
        AddGround(scene);
        AddVillage(scene);
        AddWoods(scene);

        var walker = Figure(scene, "Walker", "pc_sword", "hair_swept", "weapon_sword", "walk");
        walker.AddComponent<Walker>().Around = 2.4f;
        Stand(Figure(scene, "Mage", "pc_magic_f", "hair_ponytail", "weapon_staff", "wait"), -2.9f, 1.9f, 140);
        Stand(Figure(scene, "Elder", "npc_elder", hair: null, weapon: null, "wait"), 2.4f, 3.1f, 200);
        new SceneObject("Greeting", scene).AddComponent<Greeting>();
    }

    static SceneObject Figure(Scene scene, string name, string body, string? hair, string? weapon, string clip)
    {
        var figure = Add(scene, body);
        figure.Name = name;
        figure.SetLayerDeep(Layers.CharacterMesh);
        if (hair is not null && figure.FindDeep("Bip001 Head") is { } head)
        {
            foreach (var renderer in Get(hair).Instantiate(figure).AllInChildren<SkinnedRenderer>())
                renderer.RootBone = head.Transform;
        }
        if (weapon is not null && figure.FindDeep("Weapon_Bone_R") is { } hand)
            Get(weapon).Instantiate(hand);
        var player = figure.AddComponent<ClipPlayer>();
        player.clips = [.. Get(body).Clips];
        player.Play(clip);
        return figure;
    }

    static void AddVillage(Scene scene)
    {
        Stand(Add(scene, "house"), -7.5f, 9, 150);
        Stand(Add(scene, "house"), 8.5f, 13, 215);
        Stand(Add(scene, "tower"), 1.5f, 24, 180);
        Stand(Add(scene, "well"), 4.6f, 6.4f, 20);
        Stand(Add(scene, "stall"), -3.6f, 7.2f, 175);
        Stand(Add(scene, "signpost"), 3.7f, 0.6f, 160);
        Stand(Add(scene, "campfire"), 0, 0, 0);
        Stand(Add(scene, "barrel"), -4.9f, 5.8f, 0);
        Stand(Add(scene, "crate"), -5.6f, 5.2f, 25);
        var smoke = new SceneObject("Smoke", scene);
        smoke.Transform.LocalPosition = new Vector3(0, 0.35f, 0);
        smoke.Transform.LocalAngles = new Vector3(-90, 0, 0);
        smoke.AddComponent(new Light { Kind = LightKind.Point, Color = new Color(1, 0.6f, 0.25f), Intensity = 1.1f, Range = 3.2f });
        smoke.AddComponent(new ParticleSystem
        {
            Loops = true, Rate = 26, Duration = 5, StartLifetime = new(0.7f, 1.3f), StartSpeed = new(0.5f, 1.1f), StartSize = new(0.16f, 0.34f), EndSize = 0.3f,
            Shape = ParticleShape.Cone, ShapeSize = new(0.12f), ShapeAngle = 9, StartColor = new Color(1, 0.62f, 0.22f, 0.75f), EndColor = new Color(0.9f, 0.25f, 0.1f, 0),
        });
    }

    static void AddWoods(Scene scene)
    {
        Scatter(scene, ["tree_pine", "tree_oak", "tree_birch", "tree_pine"], 110, 15, 60, 0.06f);
        Scatter(scene, ["rock_small", "bush", "bush_flowers", "rock_large", "stump"], 46, 6.5f, 30, 0);
        Scatter(scene, ["grass", "flowers", "grass", "mushrooms", "grass"], 260, 3.4f, 18, 0.12f);
    }

    static void Scatter(Scene scene, string[] models, int count, float near, float far, float sway)
    {
        for (var i = 0; i < count; i++)
        {
            var around = Random.NextSingle() * MathF.Tau;
            var away = near + MathF.Sqrt(Random.NextSingle()) * (far - near);
            var thing = Add(scene, models[i % models.Length]);
            Stand(thing, MathF.Sin(around) * away, MathF.Cos(around) * away, Random.Next(360));
            thing.Transform.LocalScale = new Vector3(0.8f + Random.NextSingle() * 0.45f);
            if (sway > 0)
                foreach (var renderer in thing.AllInChildren<Renderer>(true))
                    renderer.Material!.Properties.Set(Material.Sway, sway / 3);
        }
    }

    static void Stand(SceneObject thing, float x, float z, float turn)
    {
        thing.Transform.LocalPosition = new Vector3(x, Height(x, z), z);
        thing.Transform.LocalAngles = new Vector3(0, turn, 0);
    }

    static void AddGround(Scene scene)
    {
        const int cells = 140;
        const float size = 1.1f;
        var mesh = new Mesh("Ground") { Vertices = new Vector3[(cells + 1) * (cells + 1)], Colors = new Color[(cells + 1) * (cells + 1)], Triangles = new int[cells * cells * 6] };
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            var x = (i % (cells + 1) - cells / 2) * size;
            var z = (i / (cells + 1) - cells / 2) * size;
            mesh.Vertices[i] = new Vector3(x, Height(x, z), z);
            var shade = 0.93f + 0.07f * MathF.Sin(x * 0.9f + MathF.Sin(z * 0.7f) * 2) * MathF.Cos(z * 1.1f);
            var grass = new Color(0.50f * shade, 0.62f * shade, 0.30f * shade);
            var path = Math.Clamp(1.7f - MathF.Abs(x - MathF.Sin(z * 0.22f) * 1.6f) * 0.75f, 0, 1) * Math.Clamp((z + 6) / 6, 0, 1);
            mesh.Colors[i] = Color.Lerp(grass, new Color(0.70f * shade, 0.60f * shade, 0.43f * shade), path * 0.8f);
        }
        for (int cell = 0, at = 0; cell < cells * cells; cell++)
        {
            var v = cell / cells * (cells + 1) + cell % cells;
            foreach (var corner in (ReadOnlySpan<int>)[v, v + cells + 1, v + 1, v + 1, v + cells + 1, v + cells + 2])
                mesh.Triangles[at++] = corner;
        }
        mesh.RecalculateNormals();
        mesh.RecalculateBounds();
        var ground = new SceneObject("Ground", scene).AddComponent<MeshRenderer>();
        ground.Mesh = mesh;
        ground.Material = new Material("Grass");
        ground.Material.Properties.Set(Material.Gloss, 0);
        ground.Material.Properties.Set(Material.Detail, 0.22f);
    }

    static float Height(float x, float z)
    {
        var far = Math.Clamp((MathF.Sqrt(x * x + z * z) - 9) / 25, 0, 1);
        return far * (MathF.Sin(x * 0.13f) * MathF.Cos(z * 0.11f) * 1.6f + MathF.Sin(x * 0.31f + z * 0.2f) * 0.3f);
    }

    static SceneObject Add(Scene scene, string model)
    {
        var top = new SceneObject(model, scene);
        Get(model).AddTo(top);
        return top;
    }

    static Model Get(string name)
    {
        if (Models.TryGetValue(name, out var model))
            return model;
        model = ModelReader.Read(name, File.ReadAllBytes(Path.Combine(ContentFolder(), "models", name + ".glb")));
        Models[name] = model;
        return model;
    }

    /// <summary>Finds the built content, which is in the same artifacts folder as the running build.</summary>
    static string ContentFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (folder is not null && !Directory.Exists(Path.Combine(folder, "content", "models")))
            folder = Path.GetDirectoryName(folder);
        return folder is null ? throw new DirectoryNotFoundException("The built content is missing: ./play builds it") : Path.Combine(folder, "content");
    }
}
