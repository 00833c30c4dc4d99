/*
 * Holds the material colours of seven equipment tiers and picks the row that an entry asks for.
 * Entries of the same tier share one immutable record.
 */
using SkiaSharp;
using static Builder.Art.Shades;

namespace Builder.Art.Items;

/// <summary>Colours of an item's materials, by tier.</summary>
sealed record Style(int Tier, SKColor Metal, SKColor Trim, SKColor Cloth, SKColor Gem, SKColor Glow)
{
    /// <summary>
    /// Of finds a row by its position, not by its Tier value, so the rows must stay in order
    /// without gaps.
    /// </summary>
    static readonly Style[] Tiers =
    [
        new(1, Hex("#8F949A"), Hex("#7A5A3A"), Hex("#7B6248"), SKColor.Empty, SKColor.Empty),
        new(2, Hex("#B4BFC9"), Hex("#B08A4A"), Hex("#5E7A46"), SKColor.Empty, SKColor.Empty),
        new(3, Hex("#BED2EA"), Hex("#D2B05E"), Hex("#3F6FA8"), Hex("#4FA8F0"), SKColor.Empty),
        new(4, Hex("#B9AEDA"), Hex("#DDB55A"), Hex("#6A4296"), Hex("#C46CF0"), SKColor.Empty),
        new(5, Hex("#A8A3A8"), Hex("#E0A94A"), Hex("#9A2A2A"), Hex("#F04A3A"), Hex("#F0503A")),
        new(6, Hex("#F4EDD6"), Hex("#F0C860"), Hex("#E8DFC6"), Hex("#7DF0C8"), Hex("#FFF0A8")),
        new(7, Hex("#5A5262"), Hex("#F2A03C"), Hex("#3A3038"), Hex("#FFA030"), Hex("#FF8A20")),
    ];

    /// <summary>
    /// The empty colour means that a tier has no gem: tiers 1 and 2 have none.
    /// </summary>
    public bool HasGem => Gem != SKColor.Empty;
    public bool Glows => Glow != SKColor.Empty;

    public static Style Of(SpriteEntry entry)
    {
        // Without the option the tier is 2. The cast drops a fraction before the check, so 7.9
        // passes as 7.
        var tier = (int)entry.Number("tier", 2);
        if (tier < 1 || tier > Tiers.Length)
            throw entry.Mistake("a tier is 1 to 7");
        return Tiers[tier - 1];
    }
}
