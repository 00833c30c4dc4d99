using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Builder.Models;

/// <summary>
/// Writes every model as NAME.glb. A model is made again when its own recipe file has changed, another that this one borrows from,
/// or anything beside the recipes.
/// </summary>
public sealed class ModelStep(string root)
{
    /// <summary>These list models or draw pictures of them, and change none.</summary>
    static readonly string[] OnlyLook = ["ModelPictures.cs", "FoePictures.cs", "Portraits.cs", "FountainPictures.cs", "Mood.cs", "ContactSheet.cs", "SoftwarePainter.cs", "Recipes.cs"];

    readonly string _sources = Path.Combine(root, "content/Builder/Models");
    readonly string _output = Path.Combine(root, "artifacts/content/models");

    public void Run()
    {
        Directory.CreateDirectory(_output);
        foreach (var old in Directory.GetFiles(_output, "*.glb").Except(Recipes.All.Select(FileOf)))
        {
            File.Delete(old);
        }
        var stampFile = Path.Combine(_output, "stamp");
        var known = File.Exists(stampFile) ? File.ReadAllLines(stampFile) : [];
        var stamps = Stamps();
        var changed = Recipes.All.Where(recipe => !File.Exists(FileOf(recipe)) || !known.Contains(stamps[recipe.Source])).ToArray();
        if (changed.Length > 0)
        {
            File.Delete(stampFile);
            var progress = Progress.Of("models", changed.Length);
            // One at a time and the finest first: no long one is left for the end.
            var finestFirst = Partitioner.Create(changed.OrderByDescending(recipe => recipe.Triangles), EnumerablePartitionerOptions.NoBuffering);
            // No more at once: each works on several cores itself.
            var all = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
            try
            {
                Parallel.ForEach(finestFirst, all, recipe =>
                {
                    Shelf.Make(root, Stamp.Of(root, [], recipe.Name + stamps[recipe.Source]), () => [Write(recipe)]);
                    progress.Step();
                });
            }
            catch (AggregateException mistakes) when (mistakes.InnerException is ModelSourceException mistake)
            {
                throw mistake;
            }
            File.WriteAllLines(stampFile, stamps.Values);
        }
    }

    string Write(Recipe recipe)
    {
        var model = Model.Build(recipe);
        LevelCheck.Check(model);
        File.WriteAllBytes(FileOf(recipe), GlbWriter.Write(model));
        return FileOf(recipe);
    }

    string FileOf(Recipe recipe) => Path.Combine(_output, recipe.Name + ".glb");

    /// <summary>For each recipe file its name and a hash of it, of what it borrows, and of all that recipes build on.</summary>
    Dictionary<string, string> Stamps()
    {
        var recipes = Recipes.All.Select(recipe => recipe.Source).ToHashSet();
        var files = Directory.GetFiles(_sources, "*.cs", SearchOption.AllDirectories).Where(file => !OnlyLook.Contains(Path.GetFileName(file)))
            .Order(StringComparer.Ordinal).ToLookup(file => recipes.Contains(Path.GetFileName(file)));
        var shared = string.Concat(files[false].Select(File.ReadAllText));
        var texts = files[true].ToDictionary(file => Path.GetFileName(file), File.ReadAllText);
        return texts.Keys.ToDictionary(name => name,
            name => $"{name} {Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(shared + string.Concat(WithBorrowed(name, texts).Select(file => texts[file])))))}");
    }

    /// <summary>A recipe file, those whose members it names, and what these name in turn.</summary>
    /// <param name="texts">all recipe files by name</param>
    public static IReadOnlyCollection<string> WithBorrowed(string name, IReadOnlyDictionary<string, string> texts)
    {
        var all = new SortedSet<string>(StringComparer.Ordinal) { name };
        for (var known = 0; known < all.Count;)
        {
            known = all.Count;
            all.UnionWith(texts.Keys.Where(other => all.Any(file => texts[file].Contains(Path.GetFileNameWithoutExtension(other) + '.', StringComparison.Ordinal))).ToArray());
        }
        return all;
    }
}
