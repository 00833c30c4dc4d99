using Builder.Sound.Music;
using Builder.Sound.Recipes;

namespace Builder.Sound;

/// <summary>Plays all sounds and the music into files, artifacts/content/sounds, when a recipe has changed.</summary>
sealed class SoundStep(string root)
{
    public readonly record struct Recipe(string Path, Func<Wave> Make, bool IsMusic = false);

    public static IEnumerable<Recipe> Recipes =>
    [
        // Longest first: they are made side by side. Each piece is a bundle of its own, since few are needed at once.
        .. Pieces.All.Select(piece => new Recipe($"music/{piece.Name}/{piece.Name}", piece.Make, true)),
        .. In("ambience", PlaceSounds.All), .. In("interface", InterfaceSounds.All), .. In("fight", FightSounds.All),
        .. In("people", PeopleSounds.All), .. In("steps", StepSounds.All),
    ];

    static IEnumerable<Recipe> In(string folder, (string Name, Func<Wave> Make)[] sounds) => sounds.Select(sound => new Recipe($"{folder}/{sound.Name}", sound.Make));

    public void Run()
    {
        string folder = Path.Combine(root, "artifacts", "content", "sounds");
        Stamp.Renew(folder, root, Directory.GetFiles(Path.Combine(root, "content", "Builder", "Sound"), "*.cs", SearchOption.AllDirectories),
            () => Parallel.ForEach(Recipes, recipe => recipe.Make().Write(Path.Combine(folder, recipe.Path + ".wav"), stereo: recipe.IsMusic)));
    }
}
