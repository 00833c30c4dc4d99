namespace Builder.Models;

/// <summary>Hair that a player chooses, each with the colour it has until the player takes another.</summary>
public static class Hairstyles
{
    private static readonly (string Name, Action<Sculpture, Tone> Style, Tone Colour)[] Styles =
    [
        ("hair_spiky", Hair.Spiky, 0x3B302E),
        ("hair_swept", Hair.Swept, 0x70432C),
        ("hair_fringe", Hair.Fringe, 0xE3BB5C),
        ("hair_sleek", Hair.Sleek, 0xE9E6E0),
        ("hair_ponytail", Hair.Ponytail, 0xB5502F),
        ("hair_bun", Hair.Bun, 0x5A3426),
        ("hair_long", Hair.Long, 0xD9CCE8),
        ("hair_braid", Hair.Braid, 0xE8C468),
    ];

    public static IEnumerable<Recipe> All() =>
        Styles.Select(style => new Recipe(style.Name, 0.0100f, 3000, () => Hair.Alone(style.Style, style.Colour)));
}
