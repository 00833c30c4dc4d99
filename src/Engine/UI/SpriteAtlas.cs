using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// The index of an atlas: the page and rectangle of each sprite by name. Pages are PNG files beside it whose colours are
/// premultiplied with their alpha: draw them with the blend "one, one minus source alpha".
/// </summary>
public sealed class SpriteAtlas
{
    readonly Dictionary<string, AtlasSprite> _sprites = [];

    public SpriteAtlas(IEnumerable<AtlasPage> pages, IEnumerable<AtlasSprite> sprites)
    {
        Pages = [.. pages];
        foreach (var sprite in sprites)
            _sprites.Add(sprite.Name, sprite);
    }

    public IReadOnlyList<AtlasPage> Pages { get; }
    public IReadOnlyDictionary<string, AtlasSprite> Sprites => _sprites;

    public AtlasSprite? Find(string name) => _sprites.GetValueOrDefault(name);

    /// <param name="text">
    /// one line for each page: "page FILE WIDTH HEIGHT", then one for each sprite: "NAME PAGE X Y WIDTH HEIGHT SCALE". A sprite with
    /// a border or a part outside the widget has eight more lengths: border and beyond, each left, top, right, bottom
    /// </param>
    /// <param name="file">the file name for error messages</param>
    /// <exception cref="FormatException">with file and line of the error</exception>
    public static SpriteAtlas Parse(string text, string file)
    {
        var pages = new List<AtlasPage>();
        var sprites = new Dictionary<string, AtlasSprite>();
        var line = 0;
        foreach (var row in text.Split('\n'))
        {
            line++;
            var word = row.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            if (word.Length == 0)
                continue;
            try
            {
                if (word[0] == "page")
                    pages.Add(new AtlasPage(word[1], Whole(word[2]), Whole(word[3])));
                else
                {
                    var sprite = ReadSprite(word);
                    if (!FitsPage(sprite, pages[sprite.Page]))
                        throw new FormatException("the rectangle reaches beyond its page");
                    if (!sprites.TryAdd(sprite.Name, sprite))
                        throw new FormatException("the sprite is defined twice");
                }
            }
            catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                throw new FormatException($"{file}({line}): \"{row.Trim()}\" cannot be read: {e.Message}", e);
            }
        }
        return new SpriteAtlas(pages, sprites.Values);
    }

    /// <summary>The text that <see cref="Parse"/> reads, sorted by name.</summary>
    public string ToText()
    {
        var text = new StringBuilder();
        foreach (var page in Pages)
            text.Append($"page {page.File} {page.Width} {page.Height}\n");
        foreach (var s in _sprites.Values.OrderBy(s => s.Name, StringComparer.Ordinal))
        {
            text.Append(CultureInfo.InvariantCulture, $"{s.Name} {s.Page} {s.X} {s.Y} {s.Width} {s.Height} {s.Scale}");
            if (!s.Border.IsZero || !s.Beyond.IsZero)
                text.Append(' ').Append(Words(s.Border)).Append(' ').Append(Words(s.Beyond));
            text.Append('\n');
        }
        return text.ToString();
    }

    static bool FitsPage(AtlasSprite sprite, AtlasPage page)
    {
        if (sprite.X < 0 || sprite.Y < 0 || sprite.Width <= 0 || sprite.Height <= 0 || !(sprite.Scale > 0))
            return false;
        return sprite.Width <= page.Width - sprite.X && sprite.Height <= page.Height - sprite.Y;
    }

    /// <summary>Reads the words of a line in the order that <see cref="Parse"/> describes.</summary>
    static AtlasSprite ReadSprite(string[] word) => new(
        Name: word[0], Page: Whole(word[1]), X: Whole(word[2]), Y: Whole(word[3]), Width: Whole(word[4]), Height: Whole(word[5]), Scale: Number(word[6]),
        Border: word.Length > 7 ? ReadEdges(word, 7) : Edges.Zero,
        Beyond: word.Length > 7 ? ReadEdges(word, 11) : Edges.Zero);

    static Edges ReadEdges(string[] word, int at) => new(Number(word[at]), Number(word[at + 1]), Number(word[at + 2]), Number(word[at + 3]));
    static string Words(Edges e) => string.Create(CultureInfo.InvariantCulture, $"{e.Left} {e.Top} {e.Right} {e.Bottom}");
    static int Whole(string word) => int.Parse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
    static float Number(string word) => float.Parse(word, NumberStyles.Float, CultureInfo.InvariantCulture);
}
