using System.Numerics;
using Engine;

namespace Builder.Art.Scenery;

/// <summary>Sky and haze of a landscape.</summary>
/// <param name="Sky">Colours from the horizon to the top of the picture.</param>
/// <param name="Sun">Position in fractions of the picture's width and height.</param>
/// <param name="SunSize">Radius in fractions of the picture's width; 0 if the sun is hidden.</param>
/// <param name="Glow">Brightness of the light around the sun.</param>
/// <param name="Distance">Distance in metres at which haze covers about two thirds of an object's colour.</param>
sealed record Air(Vector3[] Sky, Vector2 Sun, Vector3 SunColor, float SunSize, float Glow, Vector3 Haze, float Distance)
{
    /// <summary>Amount of clouds, 0 to 1.</summary>
    public float Clouds { get; init; }

    public Vector3 CloudLight { get; init; } = new(1, 1, 1);
    public Vector3 CloudShade { get; init; } = new(.5f, .5f, .6f);

    /// <summary>Density of the stars: 1 for about one pixel in 900. Above 0, a visible sun looks like a moon.</summary>
    public float Stars { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>Parses "#RRGGBB".</summary>
    public static Vector3 Tone(string hex) =>
        Color.TryParse(hex, out var color) ? new Vector3(color.R, color.G, color.B) : throw new FormatException($"\"{hex}\" is no colour");

    public static Vector3[] Tones(params string[] hex) => [.. hex.Select(Tone)];

    /// <summary>Returns the colour of the sky.</summary>
    /// <param name="x">Horizontal position in the picture, from 0 (left) to 1 (right).</param>
    /// <param name="height">Height above the horizon, from 0 to 1 (top of the picture).</param>
    /// <param name="y">Vertical position, from 0 (top) to 1 (bottom), for the distance from the sun.</param>
    public Vector3 At(float x, float height, float y)
    {
        // The square root makes the colours change fastest near the horizon.
        var place = Math.Clamp(MathF.Sqrt(Math.Clamp(height, 0, 1)), 0, .9999f) * (Sky.Length - 1);
        var index = (int)place;
        var part = place - index;
        var color = Vector3.Lerp(Sky[index], Sky[index + 1], part * part * (3 - 2 * part));

        var away = Vector2.Distance(new Vector2(x, y * Painting.Aspect), new Vector2(Sun.X, Sun.Y * Painting.Aspect));
        if (Clouds > 0 && height > 0)
            color = WithClouds(color, x, height, fromSun: away);
        color += SunColor * (Glow * (MathF.Exp(-away * 11) * .5f + MathF.Exp(-away * 4.6f) * .3f * (1 - .7f * Math.Clamp(height, 0, 1))));
        if (SunSize > 0)
        {
            // With stars, dark spots turn the sun into a moon.
            var face = 1 - Math.Max(0, Noise.Layers(x * 46, y * 26, octaves: 4, seed: 91)) * Stars * .22f;
            color = Vector3.Lerp(color, Vector3.Min(SunColor * 1.2f, Vector3.One) * face, Smooth(SunSize * 1.04f, SunSize * .96f, away));
        }
        return color;
    }

    /// <param name="fromSun">Distance from the sun, in fractions of the picture's width.</param>
    Vector3 WithClouds(Vector3 color, float x, float height, float fromSun)
    {
        // The clouds are a flat layer, so they look smaller towards the horizon.
        var depth = 1 / (height + .16f);
        float u = (x - .5f) * depth * 2.6f, v = depth * 1.9f;
        // Adds noise to the position, so that the outlines of the clouds curl.
        var warp = Noise.Layers(u * .7f, v * .7f, octaves: 3, Seed + 40);
        var mass = Noise.Layers(u + warp, v + warp * .6f, octaves: 6, Seed) + Clouds - .5f;
        var cover = Smooth(0, .34f, mass);
        if (cover <= 0)
            return color;
        // Density of the clouds towards the sun. Thinner clouds there let more light through.
        var towardsSun = Noise.Layers(u + warp + .16f * Math.Clamp((Sun.X - x) * 5, -1, 1), v + warp * .6f - .1f, octaves: 5, Seed) + Clouds - .5f;
        var light = Math.Clamp(.55f + (mass - towardsSun) * 1.6f + MathF.Exp(-fromSun * 4) * .5f, 0, 1);
        return Vector3.Lerp(color, Vector3.Lerp(CloudShade, CloudLight, light), cover * .88f * Smooth(0, .12f, height));
    }

    /// <summary>Returns a smoothstep: 0 at <paramref name="from"/>, 1 at <paramref name="to"/>. <paramref name="from"/> may be greater.</summary>
    public static float Smooth(float from, float to, float value)
    {
        var part = Math.Clamp((value - from) / (to - from), 0, 1);
        return part * part * (3 - 2 * part);
    }
}
