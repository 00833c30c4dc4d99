using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Builder.Models;

/// <summary>Builds models from recipes. Handmade models in content/models replace recipes of the same name.</summary>
/// <param name="only">Recipes to build, for tests; null for all.</param>
public sealed class ModelStep(string root, IReadOnlyList<Recipe>? only = null)
{
    /// <summary>Source files that can change without a rebuild of the recipes' models.</summary>
    static readonly string[] FilesWithoutEffect = ["ModelPictures.cs", "FoePictures.cs", "Portraits.cs", "FountainPictures.cs", "Mood.cs", "ContactSheet.cs", "SoftwarePainter.cs", "Recipes.cs", "HandmadeModel.cs"];

    readonly IReadOnlyList<Recipe> _recipes = only ?? Recipes.All;

    readonly string _sources = Path.Combine(root, "content/Builder/Models");
    readonly string _output = Path.Combine(root, "artifacts/content/models");
    readonly string _handmade = Path.Combine(root, "content/models");

    /// <summary>Builds the models whose source files have changed, and deletes those that no longer have a source.</summary>
    public void Run()
    {
        Directory.CreateDirectory(_output);
        var handmade = Directory.Exists(_handmade) ? Directory.GetFiles(_handmade, "*.glb").ToDictionary(file => Path.GetFileNameWithoutExtension(file)) : [];
        var sourceStamps = HashSources();
        var stamps = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var recipe in _recipes)
        {
            stamps[recipe.Name] = $"{recipe.Name} {sourceStamps[recipe.Source]}";
        }
        foreach (var (name, file) in handmade)
        {
            stamps[name] = $"{name} {Stamp.Of(root, [file, Path.Combine(_sources, "HandmadeModel.cs")])}";
        }
        foreach (var old in Directory.GetFiles(_output, "*.glb").Except(stamps.Keys.Select(FileOf)))
        {
            File.Delete(old);
        }
        var stampFile = Path.Combine(_output, "stamp");
        var known = File.Exists(stampFile) ? File.ReadAllLines(stampFile).ToHashSet() : [];
        var changed = stamps.Keys.Where(name => !File.Exists(FileOf(name)) || !known.Contains(stamps[name])).ToHashSet();
        if (changed.Count == 0)
            return;
        // Checks handmade models before the stamp file is deleted, because an error after that would cause a full rebuild.
        var copies = new Dictionary<string, byte[]>();
        foreach (var (name, file) in handmade.Where(model => changed.Contains(model.Key)))
        {
            copies.Add(name, HandmadeModel.Copy(file, _recipes.FirstOrDefault(recipe => recipe.Name == name)));
        }
        File.Delete(stampFile);
        foreach (var (name, copy) in copies)
        {
            File.WriteAllBytes(FileOf(name), copy);
        }
        BuildOrTakeFromCache([.. _recipes.Where(recipe => changed.Contains(recipe.Name) && !handmade.ContainsKey(recipe.Name))], stamps);
        File.WriteAllLines(stampFile, stamps.Values);
    }

    void BuildOrTakeFromCache(Recipe[] recipes, IReadOnlyDictionary<string, string> stamps)
    {
        var progress = Progress.Of("models", recipes.Length);
        // The finest models take longest, so they come first, one per thread.
        var finestFirst = Partitioner.Create(recipes.OrderByDescending(recipe => recipe.Triangles), EnumerablePartitionerOptions.NoBuffering);
        // Limits the number of recipes at a time, because each uses several cores.
        var all = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        try
        {
            Parallel.ForEach(finestFirst, all, recipe =>
            {
                SharedBuildCache.Make(root, Stamp.Of(root, sources: [], alsoDependsOn: stamps[recipe.Name]), () => [Write(recipe)]);
                progress.Step();
            });
        }
        catch (AggregateException mistakes) when (mistakes.InnerException is ModelSourceException mistake)
        {
            throw mistake;
        }
    }

    string Write(Recipe recipe)
    {
        var model = Model.Build(recipe);
        LevelCheck.Check(model);
        File.WriteAllBytes(FileOf(recipe.Name), GlbWriter.Write(model));
        return FileOf(recipe.Name);
    }

    string FileOf(string model) => Path.Combine(_output, model + ".glb");

    /// <summary>Returns a hash for each recipe file, which also covers the code that the recipe uses.</summary>
    Dictionary<string, string> HashSources()
    {
        var recipes = _recipes.Select(recipe => recipe.Source).ToHashSet();
        var files = Directory.GetFiles(_sources, "*.cs", SearchOption.AllDirectories).Where(file => !FilesWithoutEffect.Contains(Path.GetFileName(file)))
            .Order(StringComparer.Ordinal).ToLookup(file => recipes.Contains(Path.GetFileName(file)));
        var (recipeFiles, sharedFiles) = (files[true], files[false]);
        var shared = string.Concat(sharedFiles.Select(File.ReadAllText));
        var texts = recipeFiles.ToDictionary(file => Path.GetFileName(file), File.ReadAllText);
        return texts.Keys.ToDictionary(name => name, name =>
        {
            var sources = shared + string.Concat(WithBorrowed(name, texts).Select(file => texts[file]));
            return $"{name} {Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(sources)))}";
        });
    }

    /// <summary>Returns a recipe file and all recipe files that it uses, directly or through others.</summary>
    /// <param name="texts">Source text of all recipe files by file name.</param>
    public static IReadOnlyCollection<string> WithBorrowed(string name, IReadOnlyDictionary<string, string> texts)
    {
        var all = new SortedSet<string>(StringComparer.Ordinal) { name };
        var known = 0;
        while (known < all.Count)
        {
            known = all.Count;
            all.UnionWith(texts.Keys.Where(IsNamed).ToArray());
        }
        return all;

        bool IsNamed(string other)
        {
            var member = Path.GetFileNameWithoutExtension(other) + '.';
            return all.Any(file => texts[file].Contains(member, StringComparison.Ordinal));
        }
    }
}
