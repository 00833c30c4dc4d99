/*
 * Turns a table of hairstyles into recipes, each of which calls `Hair.Alone` with its row's style,
 * colour and brow settings when it is built.
 */
namespace Builder.Models;

/// <summary>The hairstyles that players can choose, each with its default colour.</summary>
public static class Hairstyles
{
    /// <summary>
    /// `Garbs` refers to some of these names as text, so renaming one here breaks the outfit that
    /// carries it.
    /// </summary>
    static readonly (string Name, Action<SdfModel, PartMaterial> Style, PartMaterial Colour, float Brow, float Arch, bool IsHers)[] Styles =
    [
        ("hair_spiky", Hair.Spiky, 0x3B302E, Brow: 1.15f, Arch: 0.000f, IsHers: false),
        ("hair_swept", Hair.Swept, 0x70432C, 1.05f, 0.001f, false),
        ("hair_fringe", Hair.Fringe, 0xE3BB5C, 0.95f, 0.001f, false),
        ("hair_sleek", Hair.Sleek, 0xE9E6E0, 1.10f, 0.002f, false),
        ("hair_ponytail", Hair.Ponytail, 0xB5502F, 1.05f, 0.002f, true),
        ("hair_bun", Hair.Bun, 0x5A3426, 1.00f, 0.001f, true),
        ("hair_long", Hair.Long, 0xD9CCE8, 0.95f, 0.002f, true),
        ("hair_braid", Hair.Braid, 0xE8C468, 1.05f, 0.000f, true),
    ];

    /// <summary>
    /// `Select` is lazy, so every enumeration makes new recipes.
    /// </summary>
    public static IEnumerable<Recipe> All() =>
        Styles.Select(style => new Recipe(style.Name, 0.0100f, 4800, () => Hair.Alone(style.Style, style.Colour, style.Brow, style.Arch, style.IsHers)));
}
