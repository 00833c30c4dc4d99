namespace Builder.Models;

/// <summary>Hair that a player chooses, each with the colour it has until the player takes another.</summary>
public static class Hairstyles
{
    private static readonly (string Name, Action<Sculpture, Tone> Style, Tone Colour, float Brow, float Arch)[] Styles =
    [
        ("hair_spiky", Hair.Spiky, 0x3B302E, 1.20f, 0.005f),
        ("hair_swept", Hair.Swept, 0x70432C, 1.10f, 0.006f),
        ("hair_fringe", Hair.Fringe, 0xE3BB5C, 1.00f, 0.006f),
        ("hair_sleek", Hair.Sleek, 0xE9E6E0, 1.20f, 0.007f),
        ("hair_ponytail", Hair.Ponytail, 0xB5502F, 0.80f, 0.007f),
        ("hair_bun", Hair.Bun, 0x5A3426, 0.78f, 0.006f),
        ("hair_long", Hair.Long, 0xD9CCE8, 0.78f, 0.007f),
        ("hair_braid", Hair.Braid, 0xE8C468, 0.78f, 0.005f),
    ];

    public static IEnumerable<Recipe> All() =>
        Styles.Select(style => new Recipe(style.Name, 0.0100f, 4800, () => Hair.Alone(style.Style, style.Colour, style.Brow, style.Arch)));
}
