/*
 * Fills each page from left to right in rows, and starts a new page when the next row would pass
 * the bottom. The position lives in fields between calls to Place, which never returns to an
 * earlier row or page, so space left there stays empty.
 */
using SkiaSharp;

namespace Builder.Art;

/// <summary>Packs rectangles into pages, in rows. Expects the tallest first.</summary>
sealed class AtlasPacker(int pageSize, int gap)
{
    int _page, _x, _y, _rowHeight;

    public List<SKSizeI> Pages { get; } = [];

    public (int Page, int X, int Y) Place(int width, int height)
    {
        int needsWidth = Align(width + gap), needsHeight = Align(height + gap);
        if (needsWidth > pageSize || needsHeight > pageSize)
            throw new InvalidOperationException($"a sprite of {width} x {height} pixels does not fit a page");
        if (Pages.Count == 0)
            Pages.Add(default);
        if (_x + needsWidth > pageSize)
        {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        if (_y + needsHeight > pageSize)
        {
            _x = 0;
            _y = 0;
            _rowHeight = 0;
            _page++;
            Pages.Add(default);
        }

        // Puts half of the gap before the rectangle and the rest after it. With a gap of 8, a
        // width of 10 takes up 20 pixels and starts 4 pixels in.
        var place = (_page, _x + gap / 2, _y + gap / 2);
        _x += needsWidth;
        _rowHeight = Math.Max(_rowHeight, needsHeight);
        Pages[_page] = new SKSizeI(Math.Max(Pages[_page].Width, _x), Math.Max(Pages[_page].Height, _y + _rowHeight));
        return place;
    }

    /// <summary>Rounds up to a multiple of 4, which separates sprites in the first two mipmaps.</summary>
    static int Align(int length) => (length + 3) & ~3;
}
