/*
 * Loads the effect tables from the repository's JSON files and compares the paths in them with the
 * sound recipes and the content folder. It fills its own LoaderEffect instead of using the tables
 * of DataManager.
 */
using Builder.Sound;
using VYRShareLib;

namespace Builder.Tests;

/// <summary>Never runs in parallel with a table build, which would also check the rows that this test loads.</summary>
[Collection(nameof(DataManager))]
public sealed class EffectTests
{
    [Fact]
    public void Effects_refer_only_to_existing_sounds_and_objects()
    {
        TableFormatterRegistry.Register();
        string root = Repository.FindRoot(), tables = Path.Combine(root, "content", "tables");
        // Sounds are checked against the recipes, not against files, so the test needs no sound
        // build.
        var made = SoundStep.Recipes.Select(recipe => "sounds/" + recipe.Path).ToHashSet();
        var effects = new LoaderEffect();
        string Text(string name) => File.ReadAllText(Path.Combine(tables, "GameData", name));
        effects.Read(Text("EffectData.json"), Text("EffectData_Camera.json"), Text("EffectData_Sound.json"));
        var rows = effects.GetEffectDataDict()!.Values;
        Assert.Empty(rows.OfType<EffectSoundData>().SelectMany(row => row.dataPaths!).Except(made));
        // A preload path has no extension; one existing file of any of the three kinds is enough.
        Assert.All(rows.OfType<EffectPreloadData>(),
            row => Assert.True(new[] { ".xml", ".mat", ".clip" }.Any(kind => File.Exists(Path.Combine(root, "content", row.dataPath + kind))), row.dataPath));
    }
}
