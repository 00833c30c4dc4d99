using Engine;

namespace Showcase;

/// <summary>Plays a script in one language on a 4:3 screen, and logs an error for each text that stays unreadable and each empty button.</summary>
/// <param name="textFolder">folder in which "shot" saves the visible texts instead of an image, to compare languages; null leaves "shot" unchanged</param>
public sealed class Proofreading(string language, string? textFolder)
{
    const int FramesBetweenLooks = 3;

    readonly HashSet<string> _told = [];
    List<Proofreader.Flaw> _before = [];

    /// <summary>
    /// Returns the script with this language and a 4:3 screen in place of its own, and replaces the commands for texts and screenshots.
    /// A script that clicks on pixels keeps its screen sizes.
    /// </summary>
    public string Adapt(string script)
    {
        var lines = script.Split('\n').Select(static line => line.Trim()).ToList();
        var hasPixels = lines.Exists(static line => line.Split(' ') is ["click" or "drag", [>= '0' and <= '9', ..], ..]);
        RunCommands.Add("wait text", AwaitKeyOnly);
        RunCommands.Add("expect text", AwaitKeyOnly);
        if (textFolder is not null)
            RunCommands.Add("shot", WriteTexts);
        return string.Join('\n', lines.SelectMany(line => line.Split(' ')[0] switch
        {
            "language" or "hands" => [],
            "size" when !hasPixels => [],
            "start" when hasPixels => [$"language {language}", line],
            "start" => [$"language {language}", "size 1440 1080", line],
            // Waits for the message of a failed screenshot: nothing is drawn, so none can be saved.
            "wait" when line == "wait text UIsystemMsgScreenshotSaved" => ["wait text UIsystemMsgScreenshotNotSaved"],
            // Sets the language once the scene has loaded the texts of its samples, which must exist first.
            "wait" when line == $"wait scene {PopupScene.Name}" => [line, $"language {language}"],
            _ => new[] { line },
        }));
    }

    public void Look()
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        var flaws = Proofreader.Read();
        foreach (var (widget, fault, _) in flaws.Intersect(_before))
        {
            var path = Proofreader.PathOf(widget.Transform);
            var text = widget is Label label ? $"\"{Markup.Strip(label.Text).ReplaceLineEndings(" ")}\" " : "";
            if (_told.Add(path))
                Log.Error($"{path} {text}{fault}");
        }
        _before = flaws;
    }

    Func<bool> WriteTexts(RunStep step)
    {
        Directory.CreateDirectory(textFolder!);
        File.WriteAllLines(Path.Combine(textFolder!, step.Word(0, "the picture's name") + ".txt"), ScreenQuery.Texts());
        return static () => true;
    }

    /// <summary>Waits for the text of a key. Stops waiting for a literal text after five seconds, because it may not exist in this language.</summary>
    static Func<bool> AwaitKeyOnly(RunStep step)
    {
        var text = step.Word(0, "the text");
        var end = Clock.ExactTime + 5;
        return () => ScreenQuery.Labels(text).Count > 0 || (!Localization.Has(text) && Clock.ExactTime > end);
    }
}
