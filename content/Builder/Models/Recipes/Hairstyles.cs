namespace Builder.Models;

/// <summary>Hair that a player chooses. Plain light grey: the game colours it.</summary>
public static class Hairstyles
{
    private static readonly Dictionary<string, Action<Sculpture, Tone>> Styles = new()
    {
        ["hair_swept"] = Hair.Swept,
        ["hair_spiky"] = Hair.Spiky,
        ["hair_ponytail"] = Hair.Ponytail,
        ["hair_long"] = Hair.Long,
        ["hair_bun"] = Hair.Bun,
    };

    public static IEnumerable<Recipe> All() =>
        Styles.Select(style => new Recipe(style.Key, 0.0105f, 2500, () => Hair.Alone(style.Value, 0xD8D4CE)));
}
