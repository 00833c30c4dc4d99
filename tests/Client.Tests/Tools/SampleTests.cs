/*
 * Checks separate tools by properties of their results: walkers keep their distance, triangle
 * areas add up, merged meshes stay in place, searches and sound loading survive bad input, and a
 * manifest can be converted there and back. Each test builds its own input and the class has no
 * fields, so the tests do not depend on each other. Random input comes from fixed seeds and is the
 * same in every run.
 */
using System.Numerics;
using Builder;
using Engine;
using VYRClient;

namespace ClientTests;

public sealed class SampleTests : UIGame
{
    [Fact]
    public void Two_walkers_swap_places_without_touching()
    {
        // With a radius of 2 the walkers touch at a distance of 4; the limit of 3.99 below leaves
        // a little room for rounding.
        var crowd = new CrowdSimulator(15, 10, 5, radius: 2, topSpeed: 20) { TimeStep = 0.2f };
        // The offset of 0.1 keeps the two from meeting exactly head-on.
        Vector2[] starts = [new(-10, 0.1f), new(10, 0)];
        Array.ForEach(starts, crowd.Add);
        for (var step = 0; step < 300; step++)
        {
            // Each walker heads for the other's start. Clamping limits each component to 1, and
            // within the last unit the velocity equals the remaining distance, so the walker slows
            // down instead of overshooting. Both wishes are set before Step moves anyone.
            foreach (var (i, walker) in crowd.Walkers.Index())
                walker.PreferredVelocity = Vector2.Clamp(starts[1 - i] - walker.Position, -Vector2.One, Vector2.One);
            crowd.Step();
            Assert.True(Vector2.Distance(crowd.Walkers[0].Position, crowd.Walkers[1].Position) > 3.99f);
        }
        // Adding the two distances lets one range check cover both walkers.
        Assert.InRange(Vector2.Distance(crowd.Walkers[0].Position, starts[1]) + Vector2.Distance(crowd.Walkers[1].Position, starts[0]), 0, 0.1f);
    }

    [Fact]
    public void Triangulation_covers_a_polygon_without_its_hole_but_with_the_island_inside()
    {
        for (var seed = 0; seed < 10; seed++)
        {
            var geometry = new InputGeometry();
            var random = new Random(seed);
            // The squares nest: the outer one spans -5 to 5 (area 100), the hole -3 to 3 (area 36)
            // and the island 1 to 2 (area 1). The extra points reach from -6 to 6, so some may lie
            // outside or in the hole, where they must not add area.
            geometry.AddRing(Square(-5, 10), 0);
            geometry.AddRingAsHole(Square(-3, 6), 0);
            geometry.AddRing(Square(1, 1), 0);
            // Every other seed has whole coordinates, so that points also coincide or lie on segments.
            for (var i = 0; i < 30; i++)
                geometry.Points.Add(seed % 2 == 0 ? new(random.Next(-6, 7), random.Next(-6, 7)) : new Vector2(random.NextSingle(), random.NextSingle()) * 12 - new Vector2(6));
            var mesh = new Triangulation(geometry);
            var at = mesh.Vertices;
            // Half the cross product is a signed area, so a triangle wound the wrong way would
            // lower the sum. Expected are 100 - 36 + 1 = 65.
            Assert.Equal(100 - 36 + 1, mesh.Triangles.Sum(t => Vector2.Cross(at[t.B] - at[t.A], at[t.C] - at[t.A]) / 2), 0.001f);
        }

        static Vector2[] Square(float low, float size) => [new(low, low), new(low + size, low), new(low + size, low + size), new(low, low + size)];
    }

    [Fact]
    public void Merged_meshes_keep_their_world_position()
    {
        var baker = new SceneObject().AddComponent<MeshBaker>();
        // The baker is shifted and turned, so the merged corners end up in the right place only if
        // they are converted into its local space.
        baker.Transform.SetLocal(new Vector3(5, 0, 0), Angles.ToRotation(0, 90, 0), Vector3.One);
        Engine.Material a = new("a"), b = new("b");
        MeshRenderer[] parts = [Part(0, a, parent: null), Part(10, b, baker.Object), Part(20, a, parent: null)];
        // The merges run one after another on the same baker. Each must replace the previous
        // result and, from the second on, accept parts that are already inactive. The checks after
        // the loop see the result of AdvancedMerge.
        foreach (var merge in (Action<MeshRenderer[]>[])[baker.Baking2, baker.Baking, baker.AdvancedMerge])
        {
            merge(parts);
            var box = baker.GetComponent<MeshRenderer>()!.Bounds;
            // Unit cubes centred at x = 0, 10 and 20 reach from -0.5 to 20.5 along x and from -0.5
            // to 0.5 along the other axes.
            Assert.InRange(Vector3.Distance(box.Min, new Vector3(-0.5f)) + Vector3.Distance(box.Max, new Vector3(20.5f, 0.5f, 0.5f)), 0, 0.001f);
            Assert.DoesNotContain(parts, part => part.Object.Active);
        }
        Assert.Equal([a, b], baker.GetComponent<MeshRenderer>()!.Materials);
        // A cube has 12 triangles, so 36 corners. Material a is on two cubes (72) and b on one
        // (36).
        Assert.Equal([72, 36], baker.GetMesh()!.Submeshes.Select(corners => corners.Length));
        baker.Clear();
        Assert.True(baker.GetMesh() == null);
        Assert.True(parts[1].Object.Active);

        static MeshRenderer Part(float x, Engine.Material material, SceneObject? parent)
        {
            var part = new SceneObject("Part", parent).AddComponent<MeshRenderer>();
            part.Mesh = ToolScene.Cube();
            part.Material = material;
            part.Transform.Position = new Vector3(x, 0, 0);
            return part;
        }
    }

    /// <summary>
    /// The pattern is matched against the id 1001: "^10" fits its beginning and "^0" does not. A
    /// lone "(" is no valid regular expression and must give no match instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("^10", true)]
    [InlineData("^0", false)]
    [InlineData("(", false)]
    public void The_effect_search_accepts_any_text_as_pattern(string pattern, bool fits) => Assert.Equal(fits, EffectViewerManager.Search(pattern)(1001));

    [Fact]
    public void The_effect_viewer_loads_sound_files_and_ignores_invalid_ones()
    {
        var folder = Directory.CreateTempSubdirectory("viewer-").FullName;
        byte[] sound = [.. "RIFF"u8, 36, 0, 0, 0, .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 64, 31, 0, 0, 128, 62, 0, 0, 2, 0, 16, 0, .. "data"u8, 2, 0, 0, 0, 0, 0];
        File.WriteAllBytes(Path.Combine(folder, "bell.wav"), sound);
        File.WriteAllText(Path.Combine(folder, "text.wav"), "no sound");
        var viewer = new EffectViewerManager { audioSource = new SceneObject().AddComponent<AudioSource>() };
        // The valid file has to come first: the other two must leave its clip in place, so the
        // name stays "bell" in all three rounds.
        foreach (var name in (string[])["bell.wav", "missing.wav", "text.wav"])
        {
            var loading = viewer.CoLoadAudioClip(Path.Combine(folder, name));
            // Nothing else runs this coroutine, so the test steps it by hand and sleeps briefly
            // between the steps.
            while (loading.MoveNext())
                Thread.Sleep(1);
            Assert.Equal("bell", viewer.audioSource.Clip!.Name);
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void An_Android_manifest_is_converted_between_editions_without_logging_keys()
    {
        const string permission = """<uses-permission android:name="adult.permission.C2D_MESSAGE" />""", rest = """<a package="adult" link="market://details?id=adult" id="1292.SECRET.QX"/>""";
        var file = Path.GetTempFileName();
        var log = new StringWriter();
        Dictionary<string, string> settings = new() { ["PACKAGE_ADULT"] = "adult", ["PACKAGE_TEEN"] = "teen", ["SERVICE_KEY_1292"] = "SECRET" };
        File.WriteAllText(file, permission + rest);
        // The first run drops the permission and turns both "adult" values into "teen". The second
        // works on the file the first one left, so it restores the names but not the permission.
        Assert.Equal(rest.Replace("adult", "teen"), Edit("Teenager", "Other"));
        Assert.Equal(rest, Edit("Adult", "Daxor_Public"));
        Assert.Contains("the registration of 1292", $"{log}");
        Assert.DoesNotContain("SECRET", $"{log}");
        File.Delete(file);
        // The file is gone by now, and Run must report that by returning false.
        Assert.False(PlatformManagerBuildTime.Run(file, "Adult", "Other", settings.GetValueOrDefault, log));

        // An empty string stands for a failed run, which then differs from the expected text.
        string Edit(string age, string product) => PlatformManagerBuildTime.Run(file, age, product, settings.GetValueOrDefault, log) ? File.ReadAllText(file) : "";
    }
}
