using System.Numerics;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Where somebody arrives, fights, talks or gathers. What grows tall keeps away, or it would stand between the camera and the hero.</summary>
sealed class Glades
{
    const float Clear = 6, Widest = 16, Tall = 2;

    readonly (Vector2 Middle, float Radius)[] glades = [];

    /// <exception cref="ZoneSourceException">nobody would ever meet one of them</exception>
    public Glades(string recipeFile, Terrain terrain)
    {
        var file = SourceOf(recipeFile);
        if (!File.Exists(file))
            return;
        glades = [.. ClassToCSV.ReadFile<SpawnData>(ClassToCSV.SplitLines(File.ReadAllText(file)))!
            .Select(spawner => (new Vector2(spawner.pos.X, spawner.pos.Z), MathF.Min(spawner.spawnRadius + Clear, Widest)))];
        foreach (var (at, _) in glades)
        {
            if (at.X < 0 || at.Y < 0 || at.X > terrain.Width || at.Y > terrain.Depth)
                throw new ZoneSourceException(FormattableString.Invariant($"{Path.GetFileName(file)}: a spawner stands at {at.X:0.#} {at.Y:0.#}, outside of the land of {terrain.Width} by {terrain.Depth}"));
        }
    }

    /// <summary>The spawners of the zone.</summary>
    public static string SourceOf(string recipeFile) =>
        Path.Combine(Path.GetDirectoryName(recipeFile)!, "../tables/ZoneSpawnData", Path.GetFileNameWithoutExtension(recipeFile) + "_spawn.csv");

    public bool Hold(Placement placement, WalkObstacles models) =>
        placement.IsWild && !placement.IsSoft && models.Load(placement.Model).Bounds.Size.Y * placement.Size > Tall
        && Array.Exists(glades, glade => Vector2.Distance(glade.Middle, new Vector2(placement.Place.X, placement.Place.Z)) < glade.Radius);
}
