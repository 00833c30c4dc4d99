using System.Security.Cryptography;
using System.Text;

namespace Builder.Models;

/// <summary>Writes every model as NAME.glb, unless the code that makes them is still the same.</summary>
public sealed class ModelStep(string root)
{
    private readonly string _sources = Path.Combine(root, "content/Builder/Models");
    private readonly string _output = Path.Combine(root, "artifacts/content/models");

    public void Run()
    {
        Directory.CreateDirectory(_output);
        var stampFile = Path.Combine(_output, "stamp");
        var stamp = Stamp();
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp && Recipes.All.All(recipe => File.Exists(FileOf(recipe))))
        {
            return;
        }
        File.Delete(stampFile);
        foreach (var old in Directory.GetFiles(_output, "*.glb").Except(Recipes.All.Select(FileOf)))
        {
            File.Delete(old);
        }
        Parallel.ForEach(Recipes.All, recipe => File.WriteAllBytes(FileOf(recipe), GlbWriter.Write(Model.Build(recipe))));
        File.WriteAllText(stampFile, stamp);
    }

    private string FileOf(Recipe recipe) => Path.Combine(_output, recipe.Name + ".glb");

    private string Stamp()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in Directory.GetFiles(_sources, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
