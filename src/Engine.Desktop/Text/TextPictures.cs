using SkiaSharp;

namespace Engine.Desktop;

/// <summary>Renders whole lines of text into textures for the immediate-mode pass, and destroys those that are no longer shown.</summary>
sealed class TextPictures
{
    const int KeepFrames = 300;

    sealed class Line(Texture texture)
    {
        public readonly Texture Texture = texture;
        public int UsedInFrame;
    }

    readonly Dictionary<(string, float), Line> _lines = [];
    readonly List<(string, float)> _old = [];
    readonly Dictionary<int, SKTypeface> _others = [];
    readonly SKTypeface _main = SKFontManager.Default.MatchFamily("NanumBarunGothic") ?? SKTypeface.Default;
    readonly SKFont _mainFont;

    public TextPictures() => _mainFont = new SKFont(_main);

    /// <summary>Returns white letters with a soft dark edge; null for an empty text.</summary>
    public Texture? Get(string text, float size)
    {
        if (text.Length == 0)
            return null;
        if (!_lines.TryGetValue((text, size), out var line))
        {
            line = new Line(Paint(text, size));
            _lines[(text, size)] = line;
        }
        line.UsedInFrame = Clock.FrameCount;
        return line.Texture;
    }

    public void EvictUnused()
    {
        if (Clock.FrameCount % KeepFrames != 0)
            return;
        foreach (var (key, line) in _lines)
        {
            if (line.UsedInFrame < Clock.FrameCount - KeepFrames)
                _old.Add(key);
        }
        foreach (var key in _old)
        {
            EngineObject.DestroyNow(_lines[key].Texture);
            _lines.Remove(key);
        }
        _old.Clear();
    }

    Texture Paint(string text, float size)
    {
        var runs = SplitByFont(text);
        // Multiples of the font size.
        const float lineHeight = 1.4f, baseLine = 1.05f;
        // Room for the blurred dark edge.
        var edge = MathF.Ceiling(size / 8) + 1;
        var width = 0f;
        foreach (var (run, face) in runs)
        {
            using var font = Font(face, size);
            width += font.MeasureText(run);
        }
        var info = new SKImageInfo((int)MathF.Ceiling(width + edge * 2), (int)MathF.Ceiling(size * lineHeight + edge * 2), SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info.WithAlphaType(SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var dark = new SKPaint { Color = new SKColor(0, 0, 0, 200), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, edge / 3) };
        using var light = new SKPaint { Color = SKColors.White, IsAntialias = true };
        foreach (var paint in (ReadOnlySpan<SKPaint>)[dark, light])
        {
            var x = edge;
            foreach (var (run, face) in runs)
            {
                using var font = Font(face, size);
                canvas.DrawText(run, x, edge + size * baseLine, SKTextAlign.Left, font, paint);
                x += font.MeasureText(run);
            }
        }
        canvas.Flush();
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = pixels) bitmap.PeekPixels().ReadPixels(info, (nint)to, info.RowBytes, 0, 0);
        }
        return new Texture("Text", info.Width, info.Height, pixels);
    }

    static SKFont Font(SKTypeface face, float size) => new(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias };

    /// <summary>Splits the text into parts that one font can draw.</summary>
    List<(string Text, SKTypeface Face)> SplitByFont(string text)
    {
        var runs = new List<(string, SKTypeface)>();
        var from = 0;
        var index = 0;
        SKTypeface? current = null;
        foreach (var rune in text.EnumerateRunes())
        {
            var face = FaceFor(rune.Value);
            if (current is not null && face != current)
            {
                runs.Add((text[from..index], current));
                from = index;
            }
            current = face;
            index += rune.Utf16SequenceLength;
        }
        if (current is not null)
            runs.Add((text[from..], current));
        return runs;
    }

    SKTypeface FaceFor(int character)
    {
        if (_mainFont.ContainsGlyph(character))
            return _main;
        if (!_others.TryGetValue(character, out var face))
        {
            face = SKFontManager.Default.MatchCharacter(character) ?? _main;
            _others[character] = face;
        }
        return face;
    }
}
