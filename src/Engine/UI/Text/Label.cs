using System.Numerics;

namespace Engine;

/// <summary>Shows a text with mark-up: colours, styles and links.</summary>
public sealed partial class Label : Widget
{
    const float SmallestSize = 8, ShadowAlpha = 0.8f;
    /// <summary>Largest font size of a single line, as a multiple of the label's height. Above 1, because the top and bottom of a line are empty.</summary>
    const float LargestSizeForHeight = 1.1f;

    readonly TextLayout _layout = new();
    string _text = "";
    float _fontSize = 24, _shownSize, _maxWidth, _lineGap, _outline;
    Pivot _align = Pivot.Center;
    Overflow _overflow = Overflow.Shrink;
    Color _outlineColor = Color.Black;
    Vector2 _shadow;
    bool _readsMarkup = true, _breaksWords, _isMasked, _isLaidOut;
    int _maxLines;

    /// <summary>Number of characters that a typewriter shows so far; the last <see cref="RevealFade"/> of them fade in.</summary>
    internal float Revealed = float.MaxValue;
    internal float RevealFade;

    public string Text { get => _text; set { if (_text == value) return; _text = value ?? ""; ContentChanged(); } }

    public Font Font
    {
        get
        {
            if (field == null)
                field = UISkin.Font("body");
            return field;
        }
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            ContentChanged();
        }
    }

    public float FontSize { get => _fontSize; set { if (_fontSize == value) return; _fontSize = Math.Max(value, 1); ContentChanged(); } }
    /// <summary>The text's alignment in the label's rectangle.</summary>
    public Pivot Align { get => _align; set { _align = value; Changed(); } }
    public Overflow Overflow { get => _overflow; set { _overflow = value; ContentChanged(); } }
    public float MaxWidth { get => _maxWidth; set { _maxWidth = value; ContentChanged(); } }
    /// <summary>0 for any number.</summary>
    public int MaxLines { get => _maxLines; set { _maxLines = value; ContentChanged(); } }
    public float LineGap { get => _lineGap; set { _lineGap = value; ContentChanged(); } }
    public bool ReadsMarkup { get => _readsMarkup; set { _readsMarkup = value; ContentChanged(); } }
    /// <summary>Whether <see cref="Overflow.Shrink"/> breaks words that are wider than the label, instead of shrinking the text until they fit.</summary>
    public bool BreaksWords { get => _breaksWords; set { _breaksWords = value; ContentChanged(); } }
    /// <summary>Whether dots are shown in place of the letters; <see cref="Text"/> stays as it is.</summary>
    public bool IsMasked { get => _isMasked; set { _isMasked = value; ContentChanged(); } }
    /// <summary>Width of the outline in canvas units, 0 for none.</summary>
    public float Outline { get => _outline; set { _outline = value; Changed(); } }
    public Color OutlineColor { get => _outlineColor; set { _outlineColor = value; Changed(); } }
    /// <summary>Offset of the shadow in canvas units, y upward; zero for none.</summary>
    public Vector2 Shadow { get => _shadow; set { _shadow = value; Changed(); } }

    /// <summary>Whether part of the text does not fit.</summary>
    public bool IsCut { get { LayOut(); return _layout.IsCut; } }

    public int LineCount { get { LayOut(); return _layout.Lines.Count; } }
    /// <summary>The font size after shrinking.</summary>
    public float ShownSize { get { LayOut(); return _shownSize; } }
    /// <summary>Width and height of the text itself.</summary>
    public override Vector2 OwnSize { get { LayOut(); return new Vector2(_layout.Width, _layout.Height); } }
    internal TextLayout Layout { get { LayOut(); return _layout; } }

    /// <summary>The rectangle that the letters cover, from the base line of the last line to the capitals of the first.</summary>
    internal Rect Letters
    {
        get
        {
            var width = _overflow == Overflow.Line ? Math.Min(OwnSize.X, RawWidth) : OwnSize.X;
            var rect = LocalRect;
            var bottom = PlaceOf(_layout.Lines.Count - 1).BaseLine;
            return new Rect(rect.X + (rect.Width - width) * _align.Share().X, bottom, width, PlaceOf(0).BaseLine + _shownSize * 0.8f - bottom);
        }
    }

    /// <summary>The width of the text if it is only broken at its own line breaks.</summary>
    public float MeasureWidth()
    {
        var overflow = _overflow;
        _overflow = Overflow.Line;
        _isLaidOut = false;
        // OwnSize lays out the text.
        var width = OwnSize.X;
        _overflow = overflow;
        _isLaidOut = false;
        // Rounded up, so that the same text fits a box of this width.
        return MathF.Ceiling(width);
    }

    /// <summary>The link at a world point, or "".</summary>
    public string LinkAt(Vector3 worldPoint)
    {
        LayOut();
        var point = Transform.InversePoint(worldPoint);
        for (var i = 0; i < _layout.Lines.Count; i++)
        {
            var (left, baseLine) = PlaceOf(i);
            var top = baseLine + Font.Ascent * _shownSize;
            if (point.Y > top || point.Y < top - _layout.LineStep)
                continue;
            var line = _layout.Lines[i];
            for (var g = line.Start; g < line.End; g++)
            {
                var glyph = _layout.Glyphs[g];
                if (glyph.Link >= 0 && point.X >= left + glyph.X && point.X < left + glyph.X + glyph.Advance)
                    return _layout.Links[glyph.Link];
            }
        }
        return "";
    }

    /// <summary>The position in the text that is nearest to a world point.</summary>
    public int PositionAt(Vector3 worldPoint)
    {
        LayOut();
        if (_layout.Lines.Count == 0)
            return 0;
        var point = Transform.InversePoint(worldPoint);
        var top = PlaceOf(0).BaseLine + Font.Ascent * _shownSize;
        var number = Math.Clamp((int)((top - point.Y) / _layout.LineStep), 0, _layout.Lines.Count - 1);
        var line = _layout.Lines[number];
        var left = PlaceOf(number).Left;
        for (var g = line.Start; g < line.End; g++)
        {
            if (point.X < left + _layout.Glyphs[g].X + _layout.Glyphs[g].Advance / 2)
                return _layout.Glyphs[g].At;
        }
        if (number == _layout.Lines.Count - 1)
            return _text.Length;
        // Stays before the line break or the space that ends this line. Behind it, the caret would stand in the next line.
        var next = _layout.Lines[number + 1].At;
        return char.IsWhiteSpace(_text[next - 1]) ? next - 1 : next;
    }

    /// <summary>Returns the caret's point on the base line at a text position, relative to the label's origin.</summary>
    public Vector2 CaretAt(int position)
    {
        LayOut();
        var (x, line) = _layout.CaretAt(position);
        var (left, baseLine) = PlaceOf(line);
        return new Vector2(left + x, baseLine);
    }

    protected override void Measure()
    {
        if (!_isLaidOut && _overflow is Overflow.Grow or Overflow.GrowHeight)
            LayOut();
    }

    void ContentChanged()
    {
        _isLaidOut = false;
        // Updates the size at once if other widgets are anchored to the label.
        if (Followers is { Count: > 0 })
            Measure();
        Changed();
    }

    float _laidWidth, _laidHeight;
    Color _laidColor;

    /// <summary>Whether the last layout is still valid for the label's colour and size.</summary>
    bool IsLayoutCurrent()
    {
        if (!_isLaidOut || _laidColor != Color)
            return false;
        if (_overflow == Overflow.Grow)
            return true;
        if (_laidWidth != RawWidth)
            return false;
        return _overflow == Overflow.GrowHeight || _laidHeight == RawHeight;
    }

    void LayOut()
    {
        if (IsLayoutCurrent())
            return;
        _isLaidOut = true;
        _laidWidth = RawWidth;
        _laidHeight = RawHeight;
        _laidColor = Color;
        _shownSize = _fontSize;
        var width = _overflow switch { Overflow.Grow => _maxWidth, Overflow.Line => 0, _ => RawWidth };
        var rules = new TextRules(Font, _fontSize, Color, _readsMarkup, width, _lineGap, _maxLines, _isMasked ? '●' : '\0');
        switch (_overflow)
        {
            case Overflow.Shrink:
                Shrink(rules);
                break;
            case Overflow.Cut or Overflow.Dots:
                var step = Font.LineHeight * _fontSize + _lineGap;
                // The last line needs no gap. A label that is up to 1 unit too low still shows it.
                var room = Math.Max(1, (int)((RawHeight + _lineGap + 1) / step));
                rules.MostLines = _maxLines == 0 ? room : Math.Min(room, _maxLines);
                _layout.Build(_text, rules);
                if (_overflow == Overflow.Dots && _layout.IsCut)
                    _layout.Ellipsize(rules);
                break;
            case Overflow.Line:
                _layout.Build(_text, rules);
                break;
            // Grow takes the size of the text, GrowHeight only its height.
            default:
                _layout.Build(_text, rules);
                if (_maxLines > 0 && _layout.IsCut)
                    _layout.Ellipsize(rules);
                TakeSize(_overflow == Overflow.Grow ? _layout.Width : RawWidth, _layout.Height);
                _laidWidth = RawWidth;
                _laidHeight = RawHeight;
                break;
        }
    }

    void Shrink(TextRules rules)
    {
        if (TryFitLine(rules) || TryFit(rules))
            return;
        float fits = SmallestSize, tooLarge = _fontSize;
        // Finds the largest size that fits, to within half a unit. At most six steps, because each costs a layout.
        for (var i = 0; i < 6 && tooLarge - fits > 0.5f; i++)
        {
            var middle = (fits + tooLarge) / 2;
            if (TryFit(rules with { Size = middle }))
                fits = middle;
            else
                tooLarge = middle;
        }
        _shownSize = Math.Min(fits, _fontSize);
        _layout.Build(_text, rules with { Size = _shownSize });
    }

    /// <summary>Shrinks the text to one line. False if the label has room for two, the text has line breaks, or the letters would become too small.</summary>
    bool TryFitLine(TextRules rules)
    {
        const float smallest = 0.6f;
        if (RawHeight >= rules.Font.LineHeight * _fontSize * 2 || _text.Contains('\n'))
            return false;
        rules.Width = 0;
        _layout.Build(_text, rules);
        var size = Math.Min(_fontSize, RawHeight * LargestSizeForHeight);
        if (_layout.Width > RawWidth)
            size = Math.Min(size, _fontSize * RawWidth / _layout.Width);
        if (size == _fontSize)
            return true;
        if (size < _fontSize * smallest)
            return false;
        _shownSize = size;
        _layout.Build(_text, rules with { Size = size });
        return true;
    }

    /// <summary>Lays the text out. False if it does not fit the label.</summary>
    bool TryFit(in TextRules rules)
    {
        _layout.Build(_text, rules);
        if (_layout.IsCut || (_layout.HasBrokenWord && !_breaksWords))
            return false;
        // A single line may be a little too high, because its top and bottom are empty.
        return _layout.Height <= RawHeight + 1 || (_layout.Lines.Count == 1 && rules.Size <= RawHeight * LargestSizeForHeight);
    }

    (float Left, float BaseLine) PlaceOf(int line)
    {
        var rect = LocalRect;
        var share = _align.Share();
        var width = line < _layout.Lines.Count ? _layout.Lines[line].Width : 0;
        // Y points up, so Rect.Bottom is the upper edge.
        var top = rect.Bottom - (rect.Height - _layout.Height) * (1 - share.Y);
        var room = rect.Width - width;
        var left = _overflow == Overflow.Line && room < 0 ? -_scrolled : room * share.X;
        return (rect.X + left, top - line * _layout.LineStep - Font.Ascent * _shownSize);
    }

    protected internal override void Fill(UIMesh mesh)
    {
        LayOut();
        if (UIDrawing.GlyphPainter is null)
            return;
        FillSelection(mesh);
        if (_shadow != Vector2.Zero)
            FillText(mesh, _outline, _shadow, UIMesh.Pack(new Color(0, 0, 0, ShadowAlpha * Color.A)));
        if (_outline > 0)
            FillText(mesh, _outline, Vector2.Zero, UIMesh.Pack(_outlineColor with { A = _outlineColor.A * Color.A }));
        FillText(mesh, outline: 0, offset: Vector2.Zero, color: null);
        FillCaret(mesh);
    }

    void FillText(UIMesh mesh, float outline, Vector2 offset, uint? color)
    {
        var pixelsPerUnit = UIRoot.PixelsPerUnit * Enlargement();
        // Rounded to quarters of a pixel, because each size has glyphs of its own in the atlas.
        var size = MathF.Round(_shownSize * pixelsPerUnit * 4) / 4;
        outline = MathF.Round(outline * pixelsPerUnit * 4) / 4;
        for (var l = 0; l < _layout.Lines.Count; l++)
        {
            var line = _layout.Lines[l];
            var (left, baseLine) = PlaceOf(l);
            for (var g = line.Start; g < line.End && g < Revealed; g++)
            {
                var glyph = _layout.Glyphs[g];
                if (_overflow == Overflow.Line && IsOutside(left + glyph.X, glyph.Advance))
                    continue;
                var paint = color ?? glyph.Color;
                if (RevealFade > 0 && Revealed - g < RevealFade)
                    paint = UIMesh.Fade(paint, (Revealed - g) / RevealFade);
                var shape = glyph.Glyph;
                var spot = GlyphAtlas.Find(new GlyphRequest(shape.Face, shape.Glyph, size, outline, shape.IsBolder));
                var pen = new Vector2(left + glyph.X, baseLine) + offset;
                if (spot.Page != null)
                    FillGlyph(mesh, spot, pen, pixelsPerUnit, (glyph.Style & GlyphStyle.Italic) != 0, paint);
                // Draws lines under and through the letter. spot.Page is null for a space, whose lines need no texture.
                if ((glyph.Style & GlyphStyle.Underline) != 0)
                    FillLine(mesh, spot.Page, pen, glyph.Advance, aboveBaseLine: -0.12f, paint);
                if ((glyph.Style & GlyphStyle.Strike) != 0)
                    FillLine(mesh, spot.Page, pen, glyph.Advance, aboveBaseLine: 0.28f, paint);
            }
        }
    }

    /// <summary>The factor by which glyphs are rendered larger to stay sharp: on billboards, and on labels that are scaled up by 1.25 or more, in steps of 0.5.</summary>
    float Enlargement()
    {
        if (DrawGroup is not null && DrawGroup.Panel.IsInWorld)
            return 1.4f;
        var scale = Transform.WorldScale.X / UIRoot.UnitScale;
        return scale < 1.25f ? 1 : MathF.Min(MathF.Ceiling(scale * 2) / 2, 3);
    }

    static void FillGlyph(UIMesh mesh, in GlyphSpot spot, Vector2 pen, float pixelsPerUnit, bool italic, uint color)
    {
        float left = pen.X + spot.Left / pixelsPerUnit, top = pen.Y + spot.Top / pixelsPerUnit;
        float right = left + spot.Width / pixelsPerUnit, bottom = top - spot.Height / pixelsPerUnit;
        float u0 = spot.X / (float)spot.Page!.Width, u1 = (spot.X + spot.Width) / (float)spot.Page.Width;
        float v0 = spot.Y / (float)spot.Page.Height, v1 = (spot.Y + spot.Height) / (float)spot.Page.Height;
        float leanTop = italic ? (top - pen.Y) * 0.2f : 0, leanBottom = italic ? (bottom - pen.Y) * 0.2f : 0;
        var quad = mesh.Quad(spot.Page);
        mesh.Set(ref quad[0], left + leanBottom, bottom, u0, v1, color);
        mesh.Set(ref quad[1], left + leanTop, top, u0, v0, color);
        mesh.Set(ref quad[2], right + leanTop, top, u1, v0, color);
        mesh.Set(ref quad[3], right + leanBottom, bottom, u1, v1, color);
    }

    /// <param name="aboveBaseLine">Height above the base line, as a fraction of the font size.</param>
    void FillLine(UIMesh mesh, Texture? page, Vector2 pen, float width, float aboveBaseLine, uint color)
    {
        var thickness = Math.Max(_shownSize / 14, 1 / UIRoot.PixelsPerUnit);
        var y = pen.Y + aboveBaseLine * _shownSize;
        mesh.Rectangle(page, pen.X, y - thickness, pen.X + width, y, GlyphAtlas.White, GlyphAtlas.White, GlyphAtlas.White, GlyphAtlas.White, color);
    }
}
