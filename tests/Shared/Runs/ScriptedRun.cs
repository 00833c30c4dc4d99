using System.Diagnostics;
using System.Text;
using Engine;

namespace TestSupport;

/// <summary>Plays a text file of steps, one a line, against the running game. Lines that begin with # are comments.</summary>
public sealed class ScriptedRun
{
    const float Frame = 1f / 60;

    /// <summary>Timeout of a step in seconds of game time. A third of it must also have passed in real time, because slow machines load for longer.</summary>
    const double LongestStep = 60;

    readonly List<(RunStep Step, Func<RunStep, Func<bool>> Begin)> _steps = [];

    /// <summary>Whether a download, the reading of an asset or a reply is pending.</summary>
    public Func<bool> IsAwaitingOthers { get; init; } = static () => WebRequest.AreUnderWay || AssetReading.IsUnderWay;

    /// <exception cref="RunException">when a line has an unknown command</exception>
    public ScriptedRun(string text)
    {
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.Trim();
            if (line.Length == 0 || line[0] == '#')
                continue;
            _steps.Add(Read(number, line));
        }
    }

    /// <summary>Runs all steps. False if one failed or an error was logged.</summary>
    /// <param name="advance">advances the game by one frame of the given seconds</param>
    public bool Play(Action<float> advance)
    {
        var errors = 0;
        void Count(LogLevel level, string text) => errors += level == LogLevel.Error ? 1 : 0;
        Log.Written += Count;
        try
        {
            foreach (var (step, begin) in _steps)
            {
                Log.Info($"> {step.Text}");
                var started = Stopwatch.GetTimestamp();
                var frames = 0;
                var isDone = begin(step);
                do
                {
                    if (frames * Frame > LongestStep && Stopwatch.GetElapsedTime(started).TotalSeconds > LongestStep / 3)
                        throw step.Wrong($"not within {LongestStep} s; to be seen: {string.Join(" | ", ScreenQuery.Texts())}");
                    frames++;
                    if (FrameLoop.IsQuitting)
                        throw step.Wrong("the game has ended");
                    var began = Stopwatch.GetTimestamp();
                    advance(Frame);
                    if (IsAwaitingOthers())
                        KeepPace(began);
                } while (!isDone());
            }
        }
        catch (RunException problem)
        {
            Log.Error(problem.Message);
        }
        finally
        {
            Log.Written -= Count;
        }
        return errors == 0;
    }

    /// <summary>Sleeps for the rest of a frame. Otherwise a step would reach its timeout before a pending download or reply arrives.</summary>
    static void KeepPace(long began)
    {
        var left = Frame - Stopwatch.GetElapsedTime(began).TotalSeconds;
        if (left > 0)
            Thread.Sleep(TimeSpan.FromSeconds(left));
    }

    static (RunStep, Func<RunStep, Func<bool>>) Read(int number, string line)
    {
        var words = Split(line);
        // Finds the longest command that the line begins with.
        for (var count = Math.Min(3, words.Count); count > 0; count--)
        {
            var begin = RunCommands.Find(string.Join(' ', words.Take(count)));
            if (begin is not null)
                return (new RunStep(number, line, words[count..]), begin);
        }
        throw new RunException($"line {number}: {line}: no such command");
    }

    /// <summary>Splits a line at its spaces, except within quotes.</summary>
    static List<string> Split(string line)
    {
        var words = new List<string>();
        var word = new StringBuilder();
        var isQuoted = false;
        var hasWord = false;
        foreach (var c in line)
        {
            if (c == '"')
            {
                isQuoted = !isQuoted;
                hasWord = true;
            }
            else if (c != ' ' || isQuoted)
            {
                word.Append(c);
                hasWord = true;
            }
            else if (hasWord)
            {
                words.Add(word.ToString());
                word.Clear();
                hasWord = false;
            }
        }
        if (hasWord)
            words.Add(word.ToString());
        return words;
    }
}
