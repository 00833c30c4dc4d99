/*
 * Checks what surrounds the player in a zone: wind, snow, sky, fog, lights, post-processing,
 * shadows, water and material effects. Most tests enter a zone, set the clock, the quality level
 * or a volume, run a few frames and compare the global RenderSettings or the found scene
 * components with what is expected. AssertAir and AssertGoes hold the two recurring comparisons,
 * one for an exact atmosphere and one for a value that swings. On serves the tests that need only
 * a renderer with one component and no zone.
 */
using System.Numerics;
using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.GameConfig;

namespace ClientTests;

public sealed class SceneryTests : ZoneGame
{
    const int Lair = 5;

    /// <summary>
    /// The renderer gets its material before T is added, so that T finds it from the start. The
    /// renderer is handed out because the results show there.
    /// </summary>
    static T On<T>(Engine.Material material, out MeshRenderer renderer) where T : Component, new()
    {
        renderer = new SceneObject().AddComponent<MeshRenderer>();
        renderer.Material = material;
        return renderer.Object.AddComponent<T>();
    }

    [Fact]
    public void Wind_sound_of_a_zone_loops_and_ends_when_leaving_the_zone()
    {
        Enter();
        Seconds(3.5f, 0.1f);
        Assert.Equal(0.25f, ShaderProperties.Global.GetVector(Engine.Material.WindInfo).W);
        var wind = Assert.Single(AudioSource.Playing, source => source.Clip!.Name.EndsWith("wind"));
        Assert.True(wind.Group == EffectManager.GetMixerGroup(eSoundMixerType.Environment));
        // The count of starts tells a clip that keeps running from one that was started again,
        // which IsPlaying alone cannot show.
        var starts = wind.Starts;
        SoundEnvController.SetVolume(0, 0.8f);
        Assert.Equal((starts, 0.8f), (wind.Starts, wind.Volume));
        Seconds(17, 0.2f);
        // The clip loops without a new start.
        Assert.Equal((starts, true), (wind.Starts, wind.IsPlaying));
        // Only zero stops the source. Raising the volume from zero starts it once more, while a
        // change between two audible volumes leaves it running.
        SoundEnvController.SetVolume(0, 0);
        Assert.False(wind.IsPlaying);
        SoundEnvController.SetVolume(0, 0.3f);
        Assert.Equal(starts + 1, wind.Starts);
        Play(Stage.Travel(Meadow));
        Assert.False(wind.IsPlaying);
        // The volume is above zero in the new zone too, so the old source fell silent because its
        // zone was left, not because the wind is off.
        Assert.True(SoundEnvController.Instance.GetVolume(0) > 0);
    }

    [Fact]
    public void Snow_falls_around_the_camera_only_within_its_area()
    {
        Enter();
        var land = ResourceManager.GetAsset<Template>("effects/scenery/snowfall")!.Instantiate();
        var snow = land.Transform.Children[0].Object.GetComponent<ParticleSystem>()!;
        var eye = Camera.Main!.Transform.Position;
        // Moves the snow area instead of the camera. Every flake must be near the eye even when
        // the area's centre is farther away; with no flakes that check passes, and the count
        // decides.
        int FlakesAt(float metres)
        {
            land.Transform.Position = eye + new Vector3(metres, 0, 0);
            Frames(2);
            Assert.All(snow.Particles.ToArray(), flake => Assert.InRange(Vector3.Distance(eye, flake.Position), 0, 40));
            return snow.Count;
        }
        Assert.InRange(FlakesAt(50), 100, 200);
        Assert.Equal(0, FlakesAt(100));
        Assert.InRange(FlakesAt(-50), 100, 200);
    }

    [Theory]
    [InlineData(Village)]
    [InlineData(Meadow)]
    public void Sky_and_fog_change_at_night_only_in_zones_with_a_night_atmosphere(int land)
    {
        Enter(new Hero { ZoneId = land, Level = 10 });
        // A Reach of zero marks the daytime air, a greater one the air for the night. Both must
        // exist exactly once in these zones.
        var day = Assert.Single(Scenes.FindAll<Atmosphere>(), air => air.Reach == 0);
        var night = Assert.Single(Scenes.FindAll<Atmosphere>(), air => air.Reach > 0);
        AssertAir(day);
        // 22.4 hours is 22:24, when the night air applies in full.
        DayChanger.Now = () => DateTime.Today.AddHours(22.4);
        Frames(2);
        AssertAir(night);
        DayChanger.Now = () => DateTime.Today.AddHours(21.3);
        Frames(2);
        // At 21:18 the change is under way. The blue of the sky must keep at least 0.05 away from
        // both ends, so neither air may apply alone.
        Assert.InRange(RenderSettings.SkyTop.B, night.SkyTop.B + 0.05f, day.SkyTop.B - 0.05f);
        // 24 hours is midnight of the next day, by which time the daytime air is back.
        DayChanger.Now = () => DateTime.Today.AddHours(24);
        Frames(2);
        AssertAir(day);
        // Makes it night again before the journey, so that the single air of Tombs is checked at
        // an hour when other zones change theirs.
        DayChanger.Now = () => DateTime.Today.AddHours(22.4);
        Frames(2);
        Play(Stage.Travel(Tombs));
        AssertAir(Assert.Single(Scenes.FindAll<Atmosphere>()));
    }

    [Fact]
    public void Scenery_lights_and_fog_pulse_between_their_limits()
    {
        Enter(new Hero { Level = 40 });
        var beacon = Assert.Single(Scenes.FindAll<LightClamp>()).GetComponent<Light>()!;
        var star = Assert.Single(Scenes.FindAll<TextureClamp>()).GetComponent<Renderer>()!;
        AssertGoes(0.1f, 3, 7, () => beacon.Intensity);
        AssertGoes(0.2f, 0.9f, 5, () => star.Material!.Properties.GetColor(Engine.Material.TintColor).A);

        Play(Stage.Travel(Lair));
        AssertGoes(0.5f, 0.8f, 14, () => RenderSettings.FogColor.R);

        // Set before the journey to Tombs, whose ten fires are counted as soon as the hero
        // arrives.
        HasScenery = true;
        Play(Stage.Travel(Tombs));
        AssertAir(Assert.Single(Scenes.FindAll<Atmosphere>()));
        var fires = Scenes.FindAll<LightClamp>().ConvertAll(fire => fire.GetComponent<Light>()!);
        Assert.Equal(10, fires.Count);
        AssertGoes(0.1f, 2.5f, 6, () => fires[0].Intensity);
    }

    /// <summary>Fails unless the value falls below <paramref name="low"/> and rises above <paramref name="high"/> within the given seconds.</summary>
    void AssertGoes(float low, float high, float seconds, Func<float> value)
    {
        var values = new List<float>();
        // Runs the frames itself, so each call moves the game on by the given seconds. It takes a
        // sample every 0.1 s, and a peak between two samples goes unseen.
        for (var passed = 0f; passed < seconds; passed += 0.1f)
        {
            Frames(1, 0.1f);
            values.Add(value());
        }
        Assert.True(values.Min() < low && values.Max() > high, $"From {values.Min()} to {values.Max()}");
    }

    /// <summary>
    /// Colours are compared by their distance as vectors. The three plain numbers are packed into a
    /// colour to share this comparison; the fog density is multiplied by 100, so that a difference
    /// of 0.0001 counts as 0.01 and exceeds the tolerance.
    /// </summary>
    static void AssertAir(Atmosphere air) => Assert.All(
        new (Color Expected, Color Actual)[]
        {
            (air.SkyTop, RenderSettings.SkyTop), (air.SkyHorizon, RenderSettings.SkyHorizon),
            (air.AmbientSky, RenderSettings.AmbientSky), (air.AmbientGround, RenderSettings.AmbientGround), (air.FogColor, RenderSettings.FogColor),
            (new Color(air.Stars, air.FogStart, air.FogDensity * 100), new Color(RenderSettings.Stars, RenderSettings.FogStart, RenderSettings.FogDensity * 100)),
        },
        pair => Assert.Equal(0, Vector4.Distance(pair.Expected, pair.Actual), 0.001f));

    [Fact]
    public void Post_processing_depends_on_the_quality_level_and_the_zone_theme()
    {
        Enter();
        // Writes the state as one digit each for colour grading, vignette, bloom and ambient
        // occlusion, so "1100" means that only the first two are on.
        string Active()
        {
            if (PostProcessLayer.ProfileFor(Camera.Main!) is not { } profile)
                return "off";
            PostProcessProfile.Setting?[] settings = [profile.ColorGrading, profile.Vignette, profile.Bloom, profile.AmbientOcclusion];
            return string.Concat(settings.Select(setting => setting!.Active ? 1 : 0));
        }
        Assert.Equal("1110", Active());
        // The position in the list is the quality level: 0 and 1 have no profile, and each level
        // from 2 to 5 adds one setting.
        foreach (var (level, expected) in new[] { "off", "off", "1000", "1100", "1110", "1111" }.Index())
        {
            GameManager.Instance.ApplyPostEffectQuality((eGameQuality)level);
            Assert.Equal(expected, Active());
        }
        foreach (var (theme, vignette) in new[] { (ZoneSettingData.eZoneTheme.Type2, 0.48f), (ZoneSettingData.eZoneTheme.Type9, 0.22f) })
        {
            // The theme must be set before the profiles are instantiated, and one frame lets the
            // choice take effect. Level 5 was applied last, yet the theme's profile is expected
            // without ambient occlusion.
            SceneLoader.zoneThemeProfile = theme;
            ResourceManager.GetAsset<Template>("effects/moods/profiles")!.Instantiate();
            Frames(1);
            var profile = PostProcessLayer.ProfileFor(Camera.Main!)!;
            Assert.Equal(("1110", vignette, true), (Active(), profile.Vignette!.Strength, profile.Bloom!.FastMode));
        }
    }

    [Theory]
    [InlineData(4, 5, true, true)]
    [InlineData(4, 4, false, false)]
    [InlineData(7, 2, false, true)]
    [InlineData(11, 1, false, false)]
    [InlineData(12, 5, false, false)]
    public void Shadows_depend_on_the_object_type_and_quality_level(int type, int quality, bool casts, bool receives)
    {
        // One renderer gets its type before the quality changes and one after it. Both must end
        // alike, so the order of the two calls must not matter.
        On<ShadowController>(new Engine.Material(), out var earlier).SetShadowType(type);
        ShadowController.UpdateQuality((eGameQuality)quality);
        On<ShadowController>(new Engine.Material(), out var later).SetShadowType(type);
        Assert.All([earlier, later], renderer => Assert.Equal((casts, receives), (renderer.CastsShadows, renderer.ReceivesShadows)));
    }

    [Fact]
    public void Water_is_built_from_tiles_of_a_grid_mesh()
    {
        // Two cells in one row have the vertices 0 to 2 on one edge and 3 to 5 on the other. Each
        // cell gives two triangles, the first cell (0, 3, 1) and (1, 3, 4).
        Assert.Equal([0, 3, 1, 1, 3, 4, 1, 4, 2, 2, 4, 5], MeshGrid.Generate(2, 1, 1).Triangles);
        Assert.Equal(Vector3.UnitY, WaterPlane.CreateMesh(1, 1).Normals[0]);
        var water = new SceneObject().AddComponent<WaterPlane>();
        water.Reflesh();
        water.width = 25;
        water.UpdatePlane();
        // The tiles are 10 apart, so a width of 25 needs three columns, repeated here for two
        // rows. The exact list also rules out surplus tiles after the update.
        Assert.Equal([-5, 5, 15, -5, 5, 15], water.Transform.Children.Select(tile => tile.LocalPosition.X));
    }

    [Fact]
    public void Material_effects_do_not_change_a_shared_material()
    {
        Engine.Material shared = new(), added = new();
        shared.Properties.Set(Engine.Material.TintColor, Color.White);
        On<TextureClamp>(shared, out var pulsing);
        On<BGFX_textScroll>(shared, out var scrolling).USpeed = -0.25f;
        Frames(15, 0.1f);
        Assert.InRange(pulsing.Material!.Properties.GetColor(Engine.Material.TintColor).A, 0.45f, 0.75f);
        // The texture has scrolled for 1.5 s at -0.25, which is about -0.375.
        Assert.InRange(scrolling.Material!.Properties.GetVector(Engine.Material.MainTexture).X, -1, -0.01f);

        var plain = On<MaterialController>(shared, out var first);
        var key = plain.AddMaterial(added);
        // The key leads to the renderer's own copy of the added material, so Damage shows in the
        // second slot only.
        plain.SetPropertyData(key, Engine.Material.Damage, 1);
        Assert.Equal([0, 1], first.Materials.Select(material => material.Properties.GetFloat(Engine.Material.Damage)));
        plain.RemoveMaterial(key);
        Assert.Equal([shared], first.Materials);

        var levels = On<MaterialController_LOD>(shared, out var second);
        var earlier = levels.AddMaterial(added);
        levels.SetPropertyData(earlier, Engine.Material.Damage, 1);
        // The tuple is evaluated from left to right: replacing with null gives key 0, replacing
        // with a material gives a new key, and by then the earlier key has become invalid.
        Assert.Equal((0, 2, false), (levels.ReplaceMaterial(null), levels.ReplaceMaterial(added), levels.IsValidKey(earlier)));
        levels.ResetMaterial();
        Assert.Equal([shared], second.Materials);
        // After all the effects above, both source materials must still have their first values.
        // Otherwise each object that shares them would change too.
        Assert.Equal(1, shared.Properties.GetColor(Engine.Material.TintColor).A);
        Assert.Equal(0, shared.Properties.GetVector(Engine.Material.MainTexture).X);
        Assert.Equal(0, shared.Properties.GetFloat(Engine.Material.Damage));
        Assert.Equal(0, added.Properties.GetFloat(Engine.Material.Damage));
    }
}
