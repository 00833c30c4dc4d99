namespace Engine;

/// <summary>A rendered glyph: its rectangle on a page, and its offset from the pen, in pixels.</summary>
readonly record struct GlyphSpot(Texture? Page, int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>Keeps the glyphs that the window has rendered, side by side on shared textures.</summary>
static class GlyphAtlas
{
    const int PageSize = 1024, MostPages = 12, Gap = 1, WhiteSize = 4;

    static readonly Dictionary<GlyphRequest, GlyphSpot> Spots = [];
    static readonly List<Texture> Pages = [];
    static int _x, _y, _rowHeight;

    /// <summary>Grows when the pages were full and have been replaced: every glyph must then be requested again.</summary>
    public static int Generation { get; private set; }

    public static GlyphSpot Find(in GlyphRequest request)
    {
        if (Spots.TryGetValue(request, out var spot))
            return spot;
        var painter = UIDrawing.GlyphPainter;
        if (painter is null || request.Face is null)
            return default;
        var picture = painter.Paint(request);
        var fitsPage = picture.Width is > 0 and < PageSize && picture.Height is > 0 and < PageSize;
        spot = fitsPage ? Place(picture) : default;
        Spots[request] = spot;
        return spot;
    }

    /// <summary>Texture coordinate, for u and v, within a white block on each page. Lines under and through text use it, so that they need no other texture.</summary>
    public const float White = WhiteSize / 2f / PageSize;

    static GlyphSpot Place(in GlyphPicture picture)
    {
        if (_x + picture.Width + Gap > PageSize)
        {
            _x = 0;
            _y += _rowHeight + Gap;
            _rowHeight = 0;
        }
        if (Pages.Count == 0 || _y + picture.Height + Gap > PageSize)
            StartPage();
        var page = Pages[^1];
        for (var row = 0; row < picture.Height; row++)
        {
            var to = ((_y + row) * PageSize + _x) * 4;
            for (var column = 0; column < picture.Width; column++, to += 4)
                page.Pixels.AsSpan(to, 4).Fill(picture.Coverage[row * picture.Width + column]);
        }
        page.Changed(_y, _y + picture.Height);
        var spot = new GlyphSpot(page, _x, _y, picture.Width, picture.Height, picture.Left, picture.Top);
        _x += picture.Width + Gap;
        _rowHeight = Math.Max(_rowHeight, picture.Height);
        return spot;
    }

    static void StartPage()
    {
        if (Pages.Count == MostPages)
        {
            foreach (var old in Pages)
                EngineObject.Destroy(old);
            Pages.Clear();
            Spots.Clear();
            Generation++;
        }
        var page = new Texture($"glyphs {Pages.Count}", PageSize, PageSize, new byte[PageSize * PageSize * 4]) { IsPremultiplied = true };
        // Fills a white square, from which lines through and under a text are drawn.
        for (var row = 0; row < WhiteSize; row++)
            page.Pixels.AsSpan(row * PageSize * 4, WhiteSize * 4).Fill(255);
        page.Changed(0, WhiteSize);
        Pages.Add(page);
        _x = WhiteSize + Gap;
        _y = 0;
        _rowHeight = WhiteSize;
    }
}
