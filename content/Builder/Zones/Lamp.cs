using System.Numerics;

namespace Builder.Zones;

/// <summary>A light that hangs over the ground.</summary>
sealed record Lamp(Vector3 Place, int Colour, float Power, float Reach)
{
    public static List<Lamp> Of(ZoneElement recipe, Terrain terrain) => [.. recipe.Children.Where(element => element.Kind == "lamp").SelectMany(element =>
        element.Places("at").Select(at => new Lamp(new Vector3(at.X, terrain.Height(at) + element.Number("height", 2), at.Y),
            element.Colour("colour", 0xFFA850), element.Number("power", 1.5f), element.Number("reach", 12))))];
}
