/*
 * Turns zone recipes into scenes, navmeshes and chart pictures, and skips zones whose sources have
 * not changed. Run first removes the output of zones that are gone, then renews the shared ground
 * texture, then calls Renew for the zones in parallel. Renew compares a stamp of the sources with
 * the one saved in the scene folder, and if they differ it deletes the old files and has Grow and
 * Write make new ones. FoldersOf, GroundFilesOf and ChartFilesOf say which paths belong to a zone,
 * for cleaning as well as for the cache, so the paths used in Write and WriteCells must match
 * them.
 */
using Builder.Models;

namespace Builder.Zones;

/// <summary>Builds the game's files for each changed zone in content/zones, and deletes those of removed zones.</summary>
sealed class ZoneStep(string root)
{
    /// <summary>Source files and folders that affect the zone files.</summary>
    static readonly string[] Code =
    [
        "content/Builder/Zones", "content/Builder/Art/Scenery/Noise.cs", "content/Builder/Art/PictureFiles.cs", "content/Builder/Models/Shapes/PartMaterial.cs",
        "content/Builder/Models/Output/GlbWriter.cs", "src/Engine/Models/ModelReader.cs",
        "src/Engine/Scenes/CellGrid.cs", "src/VYRShareLib/Paths/Mesh", "src/VYRShareLib/Paths/Files",
    ];

    readonly string recipes = Path.Combine(root, "content/zones");
    /// <summary>
    /// This step only reads the models, for obstacles and as sources of the stamp, so they should
    /// be built before it runs.
    /// </summary>
    readonly string models = Path.Combine(root, "artifacts/content/models");
    readonly string scenes = Path.Combine(root, "artifacts/content/map");

    /// <summary>Folder of the ground texture that all zones share.</summary>
    readonly string common = Path.Combine(root, "artifacts/content/map/ground");

    readonly string charts = Path.Combine(root, "artifacts/content/ui/map");

    /// <summary>Folder of the navmeshes, in lower case like the paths in bundles.</summary>
    readonly string grounds = Path.Combine(root, "artifacts/content/data/table/pathnodedata");

    public void Run()
    {
        var names = Directory.GetFiles(recipes, "*.xml").Select(file => Path.GetFileNameWithoutExtension(file)).ToArray();
        // Must come before any zone is built, because it also creates the folders for navmeshes
        // and charts that Write expects to exist.
        DeleteOthers(names);
        Stamp.Renew(common, root, new[] { "Zones/GroundGrain.cs", "Art/Scenery/Noise.cs", "Art/PictureFiles.cs" }.Select(file => Path.Combine(root, "content/Builder", file)),
            () => SoilMaps.WritePicture(Path.Combine(common, "grain.png"), GroundGrain.Size, GroundGrain.Size, GroundGrain.Pixels));
        // Parallel.ForEach wraps errors in an AggregateException. If the first one inside is a
        // mistake in a zone's source, it is thrown by itself, so callers can catch it by its type.
        // Other errors leave in their wrapper.
        try
        {
            var progress = Progress.Of("lands", names.Length);
            Parallel.ForEach(names, name =>
            {
                Renew(name);
                progress.Step();
            });
        }
        catch (AggregateException all) when (all.InnerException is ZoneSourceException mistake)
        {
            throw mistake;
        }
    }

    /// <summary>Deletes all scene folders, navmesh files and charts that belong to no current zone.</summary>
    void DeleteOthers(string[] names)
    {
        Array.ForEach([scenes, grounds, charts], folder => Directory.CreateDirectory(folder));
        // Paths are compared as exact text. A zone named Harbour keeps the folders harbour and
        // harbour_cells, and the shared texture folder is kept by name because it belongs to no
        // zone.
        foreach (var old in Directory.GetDirectories(scenes).Except([.. names.SelectMany(FoldersOf), common]))
            Directory.Delete(old, recursive: true);
        foreach (var old in Directory.GetFiles(grounds).Except(names.SelectMany(GroundFilesOf)))
            File.Delete(old);
        // Also removes the picture of a chart that was taken out of a recipe that still exists,
        // since ChartFilesOf reads the recipe as it is now. FilesOf no longer lists such a
        // picture, so Renew would leave it.
        foreach (var old in Directory.GetFiles(charts).Except(names.SelectMany(ChartFilesOf)))
            File.Delete(old);
    }

    /// <summary>Returns the files whose changes require the zone to be built again.</summary>
    public IEnumerable<string> SourcesOf(string name)
    {
        var recipe = Path.Combine(recipes, name + ".xml");
        // A model without a file is left out here, and joins the sources once its file exists.
        var placed = Placements.ModelsOf(ZoneElement.Read(recipe)).Select(model => Path.Combine(models, model + ".glb")).Where(File.Exists);
        // An entry of Code is a file or a folder. Folders give only the files directly in them, so
        // a subfolder that matters needs an entry of its own.
        var code = Code.Select(path => Path.Combine(root, path)).SelectMany(path => File.Exists(path) ? [path] : Directory.GetFiles(path, "*.cs"));
        // ZoneSheet.cs only draws zones for developers, and does not affect the zone files.
        return code.Where(file => Path.GetFileName(file) != "ZoneSheet.cs").Concat(placed).Append(recipe)
            .Concat(new[] { Glades.SourceOf(recipe) }.Where(File.Exists));
    }

    /// <summary>Builds a zone again if its sources have changed since the last time.</summary>
    void Renew(string name)
    {
        // The stamp lies among the zone's output files, so the deletion below removes it too. A
        // build that fails halfway therefore leaves no stamp, and the zone is built again next
        // time.
        var file = Path.Combine(FoldersOf(name)[0], "stamp");
        var stamp = Stamp.Of(root, SourcesOf(name));
        // The navmesh is checked separately because it lies outside the scene folder, where its
        // loss would not affect the stamp.
        if (File.Exists(file) && File.ReadAllText(file) == stamp && File.Exists(GroundFilesOf(name)[0]))
            return;
        foreach (var old in FilesOf(name).ToArray())
            File.Delete(old);
        SharedBuildCache.Make(root, stamp, () =>
        {
            Write(Grow(name));
            // Listed after Write, so it finds the files just made. The stamp is not among them, as
            // it is written only afterwards.
            return [.. FilesOf(name)];
        });
        // Comes last, because a matching stamp means that the zone is complete.
        File.WriteAllText(file, stamp);
    }

    /// <summary>Returns the folders of the zone's scene and cells. Only streamed zones have cells.</summary>
    string[] FoldersOf(string name) => [Path.Combine(scenes, name.ToLowerInvariant()), Path.Combine(scenes, name.ToLowerInvariant() + "_cells")];

    /// <summary>
    /// The first entry must stay the navmesh itself, because Renew checks for it by index. An
    /// ending that Zone.GroundFiles uses but this list lacks would have its file deleted on the
    /// next run.
    /// </summary>
    string[] GroundFilesOf(string name) => Array.ConvertAll(["", "_pathLine", "_flightPath"], ending => Path.Combine(grounds, name + ending + ".bytes"));

    /// <summary>
    /// Reads the recipe anew on each call, without growing the zone, so it can be used before a
    /// build.
    /// </summary>
    IEnumerable<string> ChartFilesOf(string name) => ZoneElement.Read(Path.Combine(recipes, name + ".xml")).Children.Where(element => element.Kind == "chart")
        .Select(chart => Path.Combine(charts, name + ZoneChart.EndingOf(chart) + ".png"));

    /// <summary>Returns the existing output files of a zone.</summary>
    IEnumerable<string> FilesOf(string name) =>
        FoldersOf(name).Where(Directory.Exists).SelectMany(Directory.GetFiles).Concat(GroundFilesOf(name).Concat(ChartFilesOf(name)).Where(File.Exists));

    public Zone Grow(string name) => new(Path.Combine(recipes, name + ".xml"), new WalkObstacles(models));

    void Write(Zone zone)
    {
        foreach (var (ending, bytes) in zone.GroundFiles())
            File.WriteAllBytes(Path.Combine(grounds, zone.Name + ending + ".bytes"), bytes);
        var folder = Directory.CreateDirectory(Path.Combine(scenes, zone.Name.ToLowerInvariant())).FullName;
        var shapes = new WalkObstacles(models);
        // Baked once and used for both the soil maps and the ground models, so that their shadows
        // agree.
        var shade = new BakedShadows(zone, shapes);
        SoilMaps.Write(zone, shapes, shade, folder);
        foreach (var chart in zone.Charts)
        {
            // Landmarks are left out of the placements that a chart gets.
            var pixels = chart.Pixels(zone.Placements.Where(placement => !placement.IsLandmark), shapes);
            SoilMaps.WritePicture(Path.Combine(charts, zone.Name + chart.Ending + ".png"), ZoneChart.Size, ZoneChart.Size, pixels);
        }
        var tiles = GroundModels.Of(zone.Terrain, shade).ToArray();
        foreach (var tile in tiles)
            File.WriteAllBytes(Path.Combine(folder, tile.Name + ".glb"), GlbWriter.Write(tile));
        File.WriteAllText(Path.Combine(folder, zone.Name + ".xml"), ZoneScene.Write(zone, [.. tiles.Select(tile => tile.Name)]));
        if (zone.Cells is { } cells)
            WriteCells(cells);
    }

    /// <summary>
    /// The last part of the bundle's path names the folder. It must equal the second folder of
    /// FoldersOf, or DeleteOthers would take the cells for those of a removed zone.
    /// </summary>
    void WriteCells(ZoneCells cells)
    {
        var folder = Directory.CreateDirectory(Path.Combine(scenes, Path.GetFileName(cells.Bundle))).FullName;
        foreach (var (name, text) in cells.Files())
            File.WriteAllText(Path.Combine(folder, name + ".xml"), text);
    }
}
