using VYRClient;

namespace Game;

/// <summary>The options of the command line.</summary>
public sealed record Options
{
    public string? Server { get; init; }
    public string? Account { get; init; }
    public string? Language { get; init; }
    public int Queue { get; init; }
    public eEdition Edition { get; init; } = eEdition.Age18;
    public bool IsHeadless { get; init; }

    /// <summary>Whether the developers' keys and log are on, and the player's account is a game master on the servers that come with the game.</summary>
    public bool IsDev { get; init; }

    /// <summary>The tool that opens in place of the login.</summary>
    public Tool? Tool { get; init; }

    /// <summary>Whether a script plays. It has servers of its own, and only its screenshots are drawn.</summary>
    public bool IsScripted { get; init; }

    /// <summary>Whether the script's screenshots are kept.</summary>
    public bool IsForPictures { get; init; }

    const string Help = """
        --account NAME: plays with another account
        --server ADDRESS: plays on other servers; the address is that of the folder with their VersionInfo.txt
        --edition 15 or 18: the edition for 15, or the one for adults, which is the default
        --language ko, en or zh: the game's language, in place of the system's
        --queue COUNT: the number of players who wait for the server group
        --headless: plays without a window
        --dev: adds the developers' log, keys and cheats
        --tool NAME: opens a developers' tool in place of the login; without a name, lists the tools
        """;

    /// <summary>Returns the game's name for a language code of two letters; null for any other language.</summary>
    public static string? LanguageOf(string? code) => code switch { "ko" => "한국어", "en" => "English", "zh" => "中文", _ => null };

    /// <summary>Reads the command line. Returns null if the game is not to start, after it has written the help or an error to <paramref name="answer"/>.</summary>
    public static Options? Read(string[] words, TextWriter answer)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            if (word == "--help")
            {
                answer.WriteLine(Help);
                return null;
            }
            if (word == "--headless")
            {
                options = options with { IsHeadless = true };
                continue;
            }
            if (word == "--dev")
            {
                options = options with { IsDev = true };
                continue;
            }
            // All other options have a value, which is the next word.
            i++;
            var value = i < words.Length ? words[i] : null;
            options = (word, value) switch
            {
                ("--server", not null) => options with { Server = value },
                ("--account", not null) => options with { Account = value },
                ("--language", _) when LanguageOf(value) is { } language => options with { Language = language },
                ("--queue", _) when int.TryParse(value, out var queue) && queue >= 0 => options with { Queue = queue },
                ("--edition", "15" or "18") => options with { Edition = (eEdition)int.Parse(value) },
                ("--tool", _) when DevTools.Find(value) is { } tool => options with { Tool = tool, IsDev = true },
                _ => null,
            };
            if (options is not null)
                continue;
            if (word == "--tool")
            {
                foreach (var tool in DevTools.All)
                    answer.WriteLine($"--tool {tool.Name,-10} {tool.About}");
                return null;
            }
            answer.WriteLine($"Not understood: {word} {value}");
            answer.WriteLine(Help);
            return null;
        }
        return options;
    }
}
