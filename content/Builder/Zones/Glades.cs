using System.Numerics;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Where somebody arrives, fights, talks or gathers. What grows tall keeps away, or it would stand between the camera and the hero.</summary>
sealed class Glades(string recipeFile)
{
    const float Clear = 6, Widest = 16, Tall = 2;

    readonly (Vector2 Middle, float Radius)[] glades = File.Exists(SourceOf(recipeFile))
        ? [.. ClassToCSV.ReadFile<SpawnData>(ClassToCSV.SplitLines(File.ReadAllText(SourceOf(recipeFile))))!
            .Select(spawner => (new Vector2(spawner.pos.X, spawner.pos.Z), MathF.Min(spawner.spawnRadius + Clear, Widest)))]
        : [];

    /// <summary>The spawners of the zone.</summary>
    public static string SourceOf(string recipeFile) =>
        Path.Combine(Path.GetDirectoryName(recipeFile)!, "../tables/ZoneSpawnData", Path.GetFileNameWithoutExtension(recipeFile) + "_spawn.csv");

    public bool Hold(Placement placement, Footprints models) =>
        placement.IsWild && !placement.IsSoft && models.Load(placement.Model).Bounds.Size.Y * placement.Size > Tall
        && Array.Exists(glades, glade => Vector2.Distance(glade.Middle, new Vector2(placement.Place.X, placement.Place.Z)) < glade.Radius);
}
