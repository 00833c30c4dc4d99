using VYRClient;

namespace Game;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public string? Server { get; init; }
    public string? Account { get; init; }
    public string? Language { get; init; }
    public int Queue { get; init; }
    public eEdition Edition { get; init; } = eEdition.Age18;
    public bool IsHeadless { get; init; }

    /// <summary>The developers' keys and log are there, and the own account is a game master on the own servers.</summary>
    public bool IsDev { get; init; }

    /// <summary>What opens in place of the login.</summary>
    public Tool? Tool { get; init; }

    /// <summary>A script plays: the servers are its own, and only the pictures that it asks for are drawn.</summary>
    public bool IsScripted { get; init; }

    /// <summary>The script's pictures are kept.</summary>
    public bool IsForPictures { get; init; }

    const string Help = """
        --account NAME: plays as someone else
        --server ADDRESS: plays on other servers; the address of the folder with their VersionInfo.txt
        --edition 15 or 18: the younger edition, or the one for adults, which opens by itself
        --language ko, en or zh: in place of the system's
        --queue COUNT: so many wait before the server group
        --headless: opens no window
        --dev: adds the developers' log, keys and cheats
        --tool NAME: a developers' tool in place of the login; without a name, their list
        """;

    /// <summary>The game's name for a language, from its two letters.</summary>
    public static string? LanguageOf(string? code) => code switch { "ko" => "한국어", "en" => "English", "zh" => "中文", _ => null };

    /// <summary>None when there is nothing to play: then the answer says why, or what there is to ask for.</summary>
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
            // All others have a value, which is the next word.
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
