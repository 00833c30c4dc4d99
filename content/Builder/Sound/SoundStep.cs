using System.ComponentModel;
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
            () => Parallel.ForEach(Recipes, recipe => Write(recipe, Path.Combine(folder, recipe.Path + ".wav"))));
    }

    /// <summary>Music becomes Ogg Vorbis, a sixth of the size; without ffmpeg it stays as it is.</summary>
    static void Write(Recipe recipe, string file)
    {
        recipe.Make().Write(file, stereo: recipe.IsMusic);
        if (!recipe.IsMusic)
            return;
        try
        {
            Ffmpeg.Make(Path.ChangeExtension(file, ".ogg"), "-i", file, "-c:a", "libvorbis", "-q:a", "7");
            File.Delete(file);
        }
        catch (Win32Exception)
        {
            Console.WriteLine($"There is no ffmpeg: {recipe.Path} is not compressed.");
        }
    }
}
