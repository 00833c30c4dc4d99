using System.Collections.Concurrent;
using Builder.Bundles;
using Builder.Sound.Music;
using Builder.Sound.Recipes;

namespace Builder.Sound;

/// <summary>Renders sounds and music into artifacts/content, and copies the recordings there.</summary>
sealed class SoundStep(string root)
{
    /// <summary>Number of short sounds for each run of ffmpeg, which starts slowly.</summary>
    const int Together = 24;

    public readonly record struct Recipe(string Path, Func<Wave> Make);

    public static IEnumerable<Recipe> Recipes =>
    [
        // Music comes first, because it takes longest to render.
        // Each piece has its own bundle, because few are needed at once.
        .. Pieces.All.Select(piece => new Recipe($"music/{piece.Name}/{piece.Name}", piece.Make)),
        .. In("ambience", PlaceSounds.All), .. In("interface", InterfaceSounds.All), .. In("fight", FightSounds.All),
        .. In("people", PeopleSounds.All), .. In("cries", Cries.All), .. In("steps", StepSounds.All),
    ];

    static IEnumerable<Recipe> In(string folder, (string Name, Func<Wave> Make)[] sounds) =>
        sounds.Select(sound => new Recipe($"{folder}/{sound.Name}", sound.Make));

    public void Run()
    {
        var sources = Directory.GetFiles(Path.Combine(root, "content", "Builder", "Sound"), "*.cs", SearchOption.AllDirectories);
        Renew("sounds", sources, Make);
        PackRecordings();
    }

    public void PackRecordings()
    {
        var from = Path.Combine(root, "content", "sounds");
        var files = Directory.Exists(from) ? Directory.GetFiles(from, "*", SearchOption.AllDirectories) : [];
        Array.ForEach(files, file => HandmadeFile.Check(root, file));
        Renew("recordings", [.. files, Path.Combine(root, "content", "Builder", "Sound", "SoundStep.cs")], (folder, canCompress) => Parallel.ForEach(files, file =>
        {
            var copy = Path.Combine(folder, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
            if (canCompress && HandmadeFile.KindOf(file) == ".wav")
                Compress([copy]);
        }));
    }

    /// <summary>Fills a folder again if the sources have changed.</summary>
    /// <param name="make">gets the folder, and whether ffmpeg can compress the sounds</param>
    void Renew(string name, string[] sources, Action<string, bool> make)
    {
        var folder = Path.Combine(root, "artifacts", "content", name);
        var canCompress = Ffmpeg.IsInstalled;
        try
        {
            // Makes all sounds again once ffmpeg is installed.
            Stamp.Renew(folder, root, sources, () => make(folder, canCompress), alsoDependsOn: canCompress ? "" : "not compressed");
        }
        catch (AggregateException all) when (all.InnerException is FfmpegException trouble)
        {
            Progress.Say(Console.Out, $"{trouble.Message}: not all sounds are compressed.");
        }
    }

    static void Make(string folder, bool canCompress)
    {
        var recipes = Recipes.ToArray();
        string[] files = [.. recipes.Select(recipe => Path.Combine(folder, recipe.Path + ".wav"))];
        var progress = Progress.Of("sounds", recipes.Length);
        // Without NoBuffering, one thread could get several long pieces of music.
        Parallel.ForEach(Partitioner.Create(recipes.Index(), EnumerablePartitionerOptions.NoBuffering), recipe =>
        {
            recipe.Item.Make().Write(files[recipe.Index]);
            progress.Step();
        });
        if (!canCompress)
            return;
        // Music comes first, and each piece has its own run of ffmpeg.
        var pieces = Pieces.All.Length;
        Parallel.ForEach(files.Take(pieces).Select(file => new[] { file }).Concat(files.Skip(pieces).Chunk(Together)), Compress);
    }

    /// <summary>Replaces WAV files by Ogg Vorbis files of a tenth of the size.</summary>
    static void Compress(string[] files)
    {
        Ffmpeg.Make([.. files.SelectMany(file => new[] { "-i", file })],
            [.. files.Select((file, i) => (Path.ChangeExtension(file, ".ogg"), new[] { "-map", $"{i}", "-c:a", "libvorbis", "-q:a", "3" }))]);
        Array.ForEach(files, File.Delete);
    }
}
