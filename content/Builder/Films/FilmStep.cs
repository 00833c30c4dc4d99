namespace Builder.Films;

/// <summary>Makes films of landscapes with music. If ffmpeg is missing or fails, the build continues, but films may be missing.</summary>
sealed class FilmStep(string root)
{
    const int PictureSeconds = 3, FadeSeconds = 1;

    static readonly (string Name, string Music, string[] Paintings)[] All =
    [
        ("lobby_intro.mp4", "lobby", ["harbour", "ruins", "dragon"]),
        ("trailer01.mp4", "login", ["forest", "pass", "siege"]),
        ("homecoming.mp4", "village", ["dragon", "pass", "harbour"]),
    ];

    public void Run()
    {
        var folder = Path.Combine(root, "artifacts", "movies");
        var sources = All.SelectMany(film => film.Paintings.Select(PaintingFile).Append(MusicFile(film.Music))).Where(File.Exists);
        try
        {
            Stamp.Renew(folder, root, sources.Append(Path.Combine(root, "content", "Builder", "Films", "FilmStep.cs")), () =>
            {
                Parallel.ForEach(All, film => Encode(Path.Combine(folder, film.Name), film.Music, film.Paintings));
            });
        }
        catch (AggregateException all) when (all.InnerException is FfmpegException trouble)
        {
            Progress.Say(Console.Out, $"{trouble.Message}: the game has no films.");
        }
    }

    string PaintingFile(string name) => Path.Combine(root, "artifacts", "content", "pictures", "lands", "loading", $"loading_{name}.png");

    /// <summary>Returns the file of a piece of music. A recording in content/ replaces the generated file.</summary>
    string MusicFile(string name)
    {
        string[] files =
        [
            .. from folder in new[] { "content", "artifacts/content" }
               from kind in new[] { "ogg", "wav" }
               select Path.Combine(root, folder, "sounds", "music", name, $"{name}.{kind}"),
        ];
        return Array.Find(files, File.Exists) ?? files[^1];
    }

    /// <summary>Makes a film from pictures, each of which fades into the next one.</summary>
    void Encode(string file, string music, string[] paintings)
    {
        const int StepSeconds = PictureSeconds - FadeSeconds;
        var count = paintings.Length;
        var length = count * StepSeconds + FadeSeconds;
        // Creates a stream for each picture: "p0", "p1" and so on.
        var pans = paintings.Select((_, i) =>
        {
            // Pans by whole pixels, because fractions would judder.
            var left = i % 2 == 0 ? "2*n" : "160-2*n";
            // The 160 spare pixels of width are enough for 3.2 seconds.
            return $"[{i}]scale=1440:810,loop=-1:1,setpts=N/25/TB,fps=25,trim=0:{PictureSeconds},crop=1280:720:{left}:44,format=yuv420p[p{i}]";
        });
        // Appends each picture with a fade. Stream "m1" ends with picture "p1".
        var fades = Enumerable.Range(1, count - 1).Select(i =>
        {
            var before = i == 1 ? "p0" : $"m{i - 1}";
            return $"[{before}][p{i}]xfade=duration={FadeSeconds}:offset={i * StepSeconds}[m{i}]";
        });
        var ends = $"[m{count - 1}]fade=in:d=0.6,fade=out:st={length - 1}:d=1,format=yuvj420p[v];[{count}]atrim=0:{length},afade=out:st={length - 2}:d=2[a]";
        string[] arguments =
        [
            .. paintings.SelectMany(name => new[] { "-i", PaintingFile(name) }), "-i", MusicFile(music),
            "-filter_complex", string.Join(';', pans.Concat(fades).Append(ends)), "-map", "[v]", "-map", "[a]",
            // The game plays this format without ffmpeg, which few players have.
            .. "-c:v mjpeg -q:v 8 -threads 1 -c:a pcm_s16le -ar 44100 -ac 2 -f avi".Split(' '),
        ];
        Ffmpeg.Make(file, arguments);
    }
}
