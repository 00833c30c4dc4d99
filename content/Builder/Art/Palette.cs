/*
 * Gives the drawing code its colours by name, by grade or from a sprite's option, and turns each
 * from the engine's format into Skia's.
 */
using Engine;
using SkiaSharp;

namespace Builder.Art;

/// <summary>The theme's colours, converted to SkiaSharp colours.</summary>
sealed class Palette(Theme theme)
{
    public Theme Theme { get; } = theme;

    public SKColor this[string name] => Convert(Theme.Color(name));

    /// <summary>Parses an option of an entry: "#RRGGBB" or the name of a theme colour.</summary>
    public SKColor Of(SpriteEntry entry, string key, string otherwise)
    {
        var text = entry.Option(key, otherwise);
        // The default takes the same path, so it may be a theme name too.
        if (!text.StartsWith('#'))
            return this[text];
        return Color.TryParse(text, out var color) ? Convert(color) : throw entry.Mistake($"\"{text}\" is no colour");
    }

    public SKColor Grade(int grade) => this[$"grade{grade}"];

    /// <summary>
    /// These are read once, on creation; the indexer asks the theme each time.
    /// </summary>
    public SKColor Gold { get; } = Convert(theme.Color("gold"));
    public SKColor Pale { get; } = Convert(theme.Color("pale"));
    public SKColor Amber { get; } = Convert(theme.Color("amber"));
    public SKColor Line { get; } = Convert(theme.Color("line"));
    public SKColor Well { get; } = Convert(theme.Color("well"));

    public static SKColor Convert(Color color)
    {
        // Expects 0 to 1: .5 becomes 127.5 and rounds to 128.
        static byte Channel(float value) => (byte)MathF.Round(value * 255);
        return new SKColor(Channel(color.R), Channel(color.G), Channel(color.B), Channel(color.A));
    }
}
