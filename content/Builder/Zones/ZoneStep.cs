using Builder.Models;

namespace Builder.Zones;

/// <summary>
/// Grows the zones of content/zones: for each its scene with the models of its ground, and the files from which client and servers know
/// where one can walk, which ways the roads lead and what flies.
/// </summary>
sealed class ZoneStep(string root)
{
    readonly string recipes = Path.Combine(root, "content/zones");
    readonly string models = Path.Combine(root, "artifacts/content/models");
    readonly string scenes = Path.Combine(root, "artifacts/content/map");

    /// <summary>In small letters, as the folder is called in bundles.</summary>
    readonly string grounds = Path.Combine(root, "artifacts/content/data/table/pathnodedata");

    public void Run()
    {
        var files = Directory.GetFiles(recipes, "*.xml");
        var sources = files.Concat(Directory.GetFiles(Path.Combine(root, "content/Builder/Zones"), "*.cs")).Append(Path.Combine(models, "stamp"));
        Stamp.Renew(scenes, root, sources, () =>
        {
            foreach (string file in files)
                Write(new Zone(file, new Footprints(models)));
        }, alsoFills: grounds);
    }

    public Zone Grow(string name) => new(Path.Combine(recipes, name + ".xml"), new Footprints(models));

    void Write(Zone zone)
    {
        foreach (var (ending, bytes) in zone.GroundFiles())
            File.WriteAllBytes(Path.Combine(grounds, zone.Name + ending + ".bytes"), bytes);
        string folder = Directory.CreateDirectory(Path.Combine(scenes, zone.Name.ToLowerInvariant())).FullName;
        var tiles = GroundModels.Of(zone.Terrain).ToArray();
        foreach (var tile in tiles)
            File.WriteAllBytes(Path.Combine(folder, tile.Name + ".glb"), GlbWriter.Write(tile));
        File.WriteAllText(Path.Combine(folder, zone.Name + ".xml"), ZoneScene.Write(zone, [.. tiles.Select(tile => tile.Name)]));
        if (zone.Cells is not { } cells)
            return;
        folder = Directory.CreateDirectory(Path.Combine(scenes, Path.GetFileName(cells.Bundle))).FullName;
        foreach (var (name, text) in cells.Files())
            File.WriteAllText(Path.Combine(folder, name + ".xml"), text);
    }
}
