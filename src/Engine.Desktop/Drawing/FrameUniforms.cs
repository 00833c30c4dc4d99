using System.Numerics;

namespace Engine.Desktop;

/// <summary>Camera, light and fog for all shaders of one pass.</summary>
struct FrameUniforms
{
    public Matrix4x4 ViewProjection, ShadowMatrix;
    public Vector3 Eye, Right, Up, SunColor, SkyLight, GroundLight, RimLight;
    /// <summary>Points towards the sun; <see cref="RenderSettings.SunDirection"/> points away from it.</summary>
    public Vector3 SunDirection;
    /// <summary>Reciprocals of the distances to the near and the far plane. The depth buffer is linear between these two values.</summary>
    public Vector2 Planes;
    public bool HasShadows;
    public float MetresPerShadowPixel;
    /// <summary>Pixels that a metre covers from a metre away; 0 for an orthographic camera.</summary>
    public float PixelsPerMetre;
    public int LampCount;
    public bool IsFoggy, IsUI;
    /// <summary>Whether the sun is weak enough for lamps to show in the water.</summary>
    public readonly bool IsDim => SunColor.Y < 0.5f;

    public static FrameUniforms For(Camera camera)
    {
        const float sunBoost = 1.1f, ambientFactor = 0.75f;
        var sun = Light.Sun;
        var color = sun != null ? sun.Color : RenderSettings.SunColor;
        var frame = new FrameUniforms
        {
            ViewProjection = camera.ViewProjection,
            Eye = camera.Transform.Position,
            Right = camera.Transform.Right,
            Up = camera.Transform.Up,
            SunDirection = -(sun != null ? sun.Transform.Forward : RenderSettings.SunDirection),
            SunColor = ToLinear(color) * (sunBoost * (sun != null ? sun.Intensity : 1)),
            SkyLight = ToLinear(RenderSettings.AmbientSky) * ambientFactor,
            GroundLight = ToLinear(RenderSettings.AmbientGround) * ambientFactor,
            RimLight = ToLinear(RenderSettings.Rim),
            Planes = new Vector2(1 / camera.Near, 1 / camera.Far),
            IsFoggy = RenderSettings.Fog,
            PixelsPerMetre = camera.IsOrthographic ? 0 : camera.Projection.M22 / 2 * Screen.Height * GraphicsQuality.RenderScale,
        };
        // Lamps shine only when the sun is weak. Its green value stands for its brightness.
        var dusk = Math.Clamp((BrightSun - frame.SunColor.Y) / Dusk, 0, 1);
        frame.LampCount = GatherLamps(camera.Transform.Position + camera.Transform.Forward * LampsAhead, dusk);
        return frame;
    }

    /// <summary>
    /// Returns the uniforms for figures within the UI: one unit is half the screen's height, and depths from -20 to 20 are visible.
    /// The light is always that of a mild morning, so that armour and pets show their colours by night and in tombs too.
    /// </summary>
    public static FrameUniforms ForUI() => new()
    {
        ViewProjection = new Matrix4x4 { M11 = 1 / Screen.Aspect, M22 = 1, M33 = 0.05f, M44 = 1 },
        IsUI = true,
        // Only for effects that depend on the direction of view: the projection ignores it.
        Eye = new Vector3(0, 0, -10),
        Right = Vector3.UnitX,
        Up = Vector3.UnitY,
        SunDirection = Vector3.Normalize(new Vector3(-0.45f, 0.75f, -0.8f)),
        SunColor = new Vector3(1.45f, 1.14f, 0.62f),
        SkyLight = new Vector3(0.23f, 0.29f, 0.6f),
        GroundLight = new Vector3(0.24f, 0.18f, 0.16f),
        RimLight = new Vector3(0.83f, 0.74f, 0.62f),
    };

    const int MostLamps = 6;
    const float LampsAhead = 16;

    /// <summary>
    /// Green value of <see cref="SunColor"/> from which lamps are off, because their light would be invisible, but still cost
    /// time.
    /// </summary>
    const float BrightSun = 1.12f;
    /// <summary>Lamps have their full power when the sun's green value is this far below <see cref="BrightSun"/>.</summary>
    const float Dusk = 0.125f;

    /// <summary>Metres over which a lamp fades in or out as another takes its place among the nearest.</summary>
    const float LampFade = 5;

    /// <summary>The nearest lamps, and one more, whose distance fades the others. Each has two vectors: position and range, then colour.</summary>
    static readonly Vector4[] Lamps = new Vector4[(MostLamps + 1) * 2];
    static readonly float[] LampDistances = new float[MostLamps + 1];

    /// <summary>Height of a flash's light above its particle, as a fraction of its range.</summary>
    const float FlashHeight = 0.15f;
    /// <summary>Power of a flash, where a lamp has 1: it must be seen in sunlight.</summary>
    const float FlashPower = 8;

    /// <summary>Gathers the nearest lamps and flashes of effects into <see cref="Lamps"/>, and returns their number.</summary>
    /// <param name="focus">The position that the camera looks at.</param>
    /// <param name="dusk">Power of the lamps, from 0 under a bright sun to 1. Flashes keep theirs.</param>
    static int GatherLamps(Vector3 focus, float dusk)
    {
        var count = 0;
        if (dusk > 0)
        {
            var lights = Light.Shining;
            for (var i = 0; i < lights.Count; i++)
            {
                var light = lights[i];
                if (light.Kind == LightKind.Point && light.Intensity > 0)
                    AddLamp(focus, light.Transform.Position, light.Range, ToLinear(light.Color) * (light.Intensity * dusk), ref count);
            }
        }
        var flashes = ParticleSystem.Shining;
        for (var i = 0; i < flashes.Count; i++)
        {
            var system = flashes[i];
            if (system.Count == 0 || system.Object.Layer == Layers.UI)
                continue;
            // An effect has one light, at its first particle.
            ref readonly var particle = ref system.Particles[0];
            var position = system.StaysInWorld ? particle.Position : system.Transform.TransformPoint(particle.Position);
            var color = system.ColorOf(particle);
            position.Y += system.LightRange * FlashHeight;
            AddLamp(focus, position, system.LightRange, ToLinear(color) * (color.A * FlashPower), ref count);
        }
        if (count <= MostLamps)
            return count;
        // Dims lamps that are hardly nearer than the first one left out: otherwise lamps would go on and off suddenly as the camera moves.
        for (var i = 0; i < MostLamps; i++)
        {
            ref var color = ref Lamps[i * 2 + 1];
            color *= Math.Clamp((LampDistances[MostLamps] - LampDistances[i]) / LampFade, 0, 1);
        }
        return MostLamps;
    }

    /// <summary>Inserts a lamp in the order of distance. Keeps <see cref="MostLamps"/> and one more, whose distance dims the others.</summary>
    static void AddLamp(Vector3 focus, Vector3 position, float range, Vector3 color, ref int count)
    {
        var distance = Vector3.Distance(position, focus) - range;
        var index = count;
        while (index > 0 && LampDistances[index - 1] > distance)
            index--;
        if (index > MostLamps)
            return;
        count = Math.Min(count + 1, MostLamps + 1);
        for (var k = count - 1; k > index; k--)
        {
            LampDistances[k] = LampDistances[k - 1];
            Lamps[k * 2] = Lamps[k * 2 - 2];
            Lamps[k * 2 + 1] = Lamps[k * 2 - 1];
        }
        LampDistances[index] = distance;
        Lamps[index * 2] = new Vector4(position, range);
        Lamps[index * 2 + 1] = new Vector4(color, 0);
    }

    /// <summary>Returns about how many pixels a box covers; infinity for an orthographic camera.</summary>
    public readonly float PixelsOf(in Bounds box)
    {
        if (PixelsPerMetre == 0)
            return float.PositiveInfinity;
        var width = box.Extents.Length() * PixelsPerMetre / Math.Max(box.DistanceTo(Eye), 0.1f);
        return width * width;
    }

    public readonly bool LampsReach(in Bounds box)
    {
        for (var i = 0; i < LampCount; i++)
        {
            // Each lamp has two vectors: position and range, then colour.
            if (box.DistanceTo(Lamps[i * 2].AsVector3()) < Lamps[i * 2].W)
                return true;
        }
        return false;
    }

    public readonly bool ShadowsReach(in Bounds box) => HasShadows && box.Transform(ShadowMatrix).Intersects(new Bounds(Vector3.Zero, Vector3.One));

    public readonly void SetOn(ShaderProgram program)
    {
        program.Set("lampCount", LampCount);
        if (LampCount > 0)
            program.Set("lamps", Lamps.AsSpan(0, LampCount * 2));
        program.Set("viewProjection", ViewProjection);
        program.Set("textureBias", IsUI ? 0f : GraphicsQuality.SkippedTextureLevels);
        program.Set("shadowMatrix", ShadowMatrix);
        program.Set("shadowPixel", MetresPerShadowPixel);
        program.Set("shadowTexel", 1f / GraphicsQuality.ShadowMapSize);
        program.Set("eye", Eye);
        program.Set("sunDirection", SunDirection);
        program.Set("sunColor", SunColor);
        program.Set("skyLight", SkyLight);
        program.Set("groundLight", GroundLight);
        program.Set("rimLight", RimLight);
        program.Set("fogColor", ToVector(RenderSettings.FogColor));
        program.Set("fog", new Vector2(RenderSettings.FogStart, IsFoggy ? RenderSettings.FogDensity : 0));
        program.Set("time", Time);
        // The wind's direction (x, y, z) and strength (w). Defaults to a light wind.
        var wind = ShaderProperties.Global.GetVector(Material.WindInfo);
        program.Set("wind", wind == default ? new Vector4(0.8f, 0, 0.6f, 0.25f) : wind);
    }

    /// <summary>Seconds for animations in shaders. Restarts each hour, because shaders lose the fractions of large numbers.</summary>
    public static float Time => Clock.Time % 3600;

    /// <summary>Converts a screen colour to linear light, with a gamma of 2.</summary>
    public static Vector3 ToLinear(Color c) => new(c.R * c.R, c.G * c.G, c.B * c.B);
    public static Vector3 ToVector(Color c) => new(c.R, c.G, c.B);
}
