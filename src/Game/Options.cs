namespace Game;

/// <summary>What the command line asks for.</summary>
sealed record Options(string? Server, bool IsHeadless, string? Script, string Shots)
{
    public static Options? Read(string[] words, TextWriter errors)
    {
        var options = new Options(null, false, null, "shots");
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            if (word == "--headless") { options = options with { IsHeadless = true }; continue; }
            if (word is not ("--server" or "--run" or "--shots") || i + 1 == words.Length)
            {
                errors.WriteLine(word is "--server" or "--run" or "--shots" ? $"{word} needs a value" : $"Unknown option {word}");
                errors.WriteLine("Options: --server ADDRESS  --headless  --run FILE  --shots DIR");
                return null;
            }
            var value = words[++i];
            options = word switch
            {
                "--server" => options with { Server = value },
                "--run" => options with { Script = value },
                _ => options with { Shots = value },
            };
        }
        return options;
    }
}
