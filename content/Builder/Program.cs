using System.Globalization;
using Builder;
using Builder.Art;
using Builder.Art.Scenery;
using Builder.Bundles;
using Builder.Effects;
using Builder.Models;
using Builder.Pages;
using Builder.Series;
using Builder.Sound;
using Builder.Tables;
using Builder.Zones;
using Engine;
using VYRShareLib;

// Builds artifacts/content and artifacts/data from content/. Long steps skip what has not changed.

// Numbers are written in the same way in all regions.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
// Hides debug messages without this prefix, such as those of the table loaders.
VYRLog.filters.Add("Builder");

var root = Repository.FindRoot();
var pictures = new PictureStep(root);
switch (args)
{
    case ["art-sheet", var file]:
        pictures.WriteSheet(file);
        return 0;
    case ["art-picture", var name, var file]:
        var isLand = new LandPictures(root).Write(name, file);
        if (!isLand)
            LargePictures.Write(name, file);
        return 0;
    case ["series"]:
        AllSeries.Write(root);
        return 0;
    case ["manifest", var file, var age, var product]:
        return PlatformManagerBuildTime.Run(file, age, product, Environment.GetEnvironmentVariable, Console.Out) ? 0 : 1;
    case ["model-sheet", .. var rest]:
        ContactSheet.Draw(rest);
        return 0;
    case ["portraits", var folder]:
        Portraits.Write(folder, Path.Combine(root, "content", "tables"));
        return 0;
    case ["zone-sheet", var file, var zone, .. var way]:
        ZoneSheet.Draw(new ZoneStep(root).Grow(zone), file, way.FirstOrDefault());
        return 0;
    case ["sound-sheet", var file, .. var names]:
        SoundSheet.Draw(file, names);
        return 0;
}

// Waits for another build of the same tree, for example by an IDE.
using var turn = FileLock.Await(Path.Combine(AppContext.BaseDirectory, "running.lock"));
try
{
    SharedBuildCache.Tidy(root);
    // The longest steps begin first. They do not need the tables.
    var models = Start(new ModelStep(root).Run);
    // During the first build, tools/setup.sh holds this lock while it installs fonts and ffmpeg, which models do not need.
    FileLock.Await(Path.Combine(root, "artifacts", "packages.lock")).Dispose();
    var sounds = Start(new SoundStep(root).Run);
    var lands = Start(new LandPictures(root).Run, models);
    // Builds the tables before the steps below, to report mistakes at once.
    new TableStep(Path.Combine(root, "content", "tables"), Path.Combine(root, "content", "texts"), Path.Combine(root, "artifacts", "content")).Run();
    await Task.WhenAll(
        Start(pictures.Run),
        // Zones need only the models, but start after the land pictures, for which the films wait.
        Start(new ZoneStep(root).Run, lands),
        Start(new ModelPictures(root).Run, models),
        Start(new FoePictures(root).Run, lands),
        Start(new Builder.Films.FilmStep(root).Run, lands, sounds),
        Start(new ChancePages(root).Run),
        Start(new EffectPictures(root).Run),
        Start(new NameCheck(root).Run));
    // Packs the results of the steps above into artifacts/data.
    var game = Path.Combine(root, "artifacts", "data");
    new ServerFiles(root, Path.Combine(game, "table")).Write();
    new BundleStep(root, Path.Combine(game, "patch")).Run();
    new ResourceStep(root, Path.Combine(game, "resources")).Run();
    return 0;
}
catch (Exception mistake) when (mistake is TableSourceException or BundleSourceException or ZoneSourceException or ModelSourceException)
{
    Progress.Say(Console.Error, mistake.Message);
    return 1;
}

// Runs a step on another thread once the needed ones have ended.
static async Task Start(Action step, params Task[] needed)
{
    await Task.WhenAll(needed);
    await Task.Run(step);
}
