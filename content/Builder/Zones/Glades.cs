using System.Numerics;
using VYRShareLib;

namespace Builder.Zones;

/// <summary>Keeps scattered models from blocking the camera's view near spawners.</summary>
sealed class Glades
{
    /// <summary>Metres kept free beyond a spawner's radius, and the maximum of both together.</summary>
    const float Margin = 6, MaxRadius = 16;

    /// <summary>Models up to this height, in metres, do not block the view.</summary>
    const float LowHeight = 2;

    readonly (Vector2 Middle, float Radius)[] glades = [];

    /// <exception cref="ZoneSourceException">A spawner stands outside of the zone.</exception>
    public Glades(string recipeFile, Terrain terrain)
    {
        var file = SourceOf(recipeFile);
        if (!File.Exists(file))
            return;
        var spawners = ClassToCSV.ReadFile<SpawnData>(ClassToCSV.SplitLines(File.ReadAllText(file)))!;
        glades = [.. spawners.Select(spawner => (new Vector2(spawner.pos.X, spawner.pos.Z), MathF.Min(spawner.spawnRadius + Margin, MaxRadius)))];
        foreach (var (at, _) in glades)
        {
            var isInside = at.X >= 0 && at.Y >= 0 && at.X <= terrain.Width && at.Y <= terrain.Depth;
            if (!isInside)
                throw new ZoneSourceException(FormattableString.Invariant($"{Path.GetFileName(file)}: a spawner stands at {at.X:0.#} {at.Y:0.#}, outside of the land of {terrain.Width} by {terrain.Depth}"));
        }
    }

    /// <summary>Returns the path of the zone's spawner table.</summary>
    public static string SourceOf(string recipeFile) =>
        Path.Combine(Path.GetDirectoryName(recipeFile)!, "../tables/ZoneSpawnData", Path.GetFileNameWithoutExtension(recipeFile) + "_spawn.csv");

    /// <summary>Whether a scattered model would block the view near a spawner.</summary>
    public bool Excludes(Placement placement, WalkObstacles models)
    {
        if (!placement.IsScattered || placement.IsSoft)
            return false;
        if (models.Load(placement.Model).Bounds.Size.Y * placement.Size <= LowHeight)
            return false;
        var at = new Vector2(placement.Place.X, placement.Place.Z);
        return Array.Exists(glades, glade => Vector2.Distance(glade.Middle, at) < glade.Radius);
    }
}
