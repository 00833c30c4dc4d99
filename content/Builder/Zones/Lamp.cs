using System.Numerics;

namespace Builder.Zones;

/// <summary>A point light of a zone.</summary>
/// <param name="Colour">RRGGBB</param>
/// <param name="Reach">in metres</param>
sealed record Lamp(Vector3 Place, int Colour, float Power, float Reach)
{
    /// <summary>Distance in metres within which a lamp in the recipe replaces a model's default lamp.</summary>
    const float ReplacedWithinMetres = 2;

    /// <summary>Default lamps of models with a flame, by model name. Positions are relative to the model.</summary>
    static readonly Dictionary<string, Lamp> burning = new()
    {
        ["lantern"] = new(new(0.4f, 2.1f, 0), 0xFFB868, 3.6f, 11),
        ["campfire"] = new(new(0, 1, 0), 0xFF9440, 3.6f, 12),
        // brazier_cold has no lamp here, because its effect template contains a light.
        ["brazier"] = new(new(0, 1.8f, 0), 0xFFA850, 3, 12),
        [HallWalls.Torch] = new(new(2.75f, 3.4f, 2), 0xFFA850, 2.6f, 14),
    };

    /// <summary>Returns the recipe's lamps, and the default lamps of models without a recipe lamp nearby.</summary>
    public static List<Lamp> Of(ZoneElement recipe, Terrain terrain, IEnumerable<Placement> scenery)
    {
        var placed = Of(recipe, terrain);
        var lamps = new List<Lamp>(placed);
        foreach (var placement in scenery)
        {
            if (!burning.TryGetValue(placement.Model, out var own))
                continue;
            var place = Vector3.Transform(own.Place, placement.Matrix);
            if (!placed.Exists(lamp => Vector3.Distance(lamp.Place, place) < ReplacedWithinMetres))
                lamps.Add(own with { Place = place });
        }
        return lamps;
    }

    static List<Lamp> Of(ZoneElement recipe, Terrain terrain)
    {
        var lamps = new List<Lamp>();
        foreach (var element in recipe.Children.Where(element => element.Kind == "lamp"))
        {
            var colour = element.Colour("colour", 0xFFA850);
            var power = element.Number("power", 1.5f);
            var reach = element.Number("reach", 12);
            foreach (var at in element.Places("at"))
                lamps.Add(new Lamp(new Vector3(at.X, terrain.Height(at) + element.Number("height", 2), at.Y), colour, power, reach));
        }
        return lamps;
    }
}
