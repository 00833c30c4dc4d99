namespace Game;

/// <summary>What the command line asks for.</summary>
sealed record Options(string? Server, string? Account, int Queue, bool IsHeadless, string? Script, string Shots)
{
    public static Options? Read(string[] words, TextWriter errors)
    {
        var options = new Options(null, null, 0, false, null, "shots");
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            if (word == "--headless") { options = options with { IsHeadless = true }; continue; }
            var takesValue = word is "--server" or "--account" or "--queue" or "--run" or "--shots";
            if (!takesValue) return Refuse(errors, $"Unknown option {word}");
            if (i + 1 == words.Length) return Refuse(errors, $"{word} needs a value");
            var value = words[++i];
            var queue = 0;
            if (word == "--queue" && !(int.TryParse(value, out queue) && queue >= 0)) return Refuse(errors, "--queue needs a number");
            options = word switch
            {
                "--server" => options with { Server = value },
                "--account" => options with { Account = value },
                "--queue" => options with { Queue = queue },
                "--run" => options with { Script = value },
                _ => options with { Shots = value },
            };
        }
        return options;
    }

    static Options? Refuse(TextWriter errors, string mistake)
    {
        errors.WriteLine(mistake);
        errors.WriteLine("Options: --server ADDRESS  --account NAME  --queue COUNT  --headless  --run FILE  --shots DIR");
        return null;
    }
}
