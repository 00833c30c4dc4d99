/*
 * Splits an entry into a message and stack entries, by one of two patterns. Exceptions keep their
 * whole condition as message and get one entry per matching stack line; errors and warnings must
 * start with a file position, which becomes their only entry.
 */
using System.Text.RegularExpressions;

namespace Dowlit;

/// <summary>Parses engine log entries with exceptions or file positions. For others, <see cref="message"/> is null.</summary>
public partial class MEngineLogData
{
    public enum LogType { Error, Assert, Warning, Log, Exception }

    public readonly string? message;
    public readonly LogType type;
    public readonly List<MLogStackData> stackDataList = [];

    public MEngineLogData(string condition, string stackTrace, LogType type)
    {
        this.type = type;
        if (type == LogType.Exception)
        {
            message = condition;
            // In multiline mode, $ matches before "\n" but not before "\r\n", so the line endings
            // are unified first.
            foreach (Match frame in Frame().Matches(stackTrace.ReplaceLineEndings("\n")))
                stackDataList.Add(EntryOf(frame, frame.Groups["method"].Value));
        }
        else if (type is LogType.Error or LogType.Warning && Complaint().Match(condition) is { Success: true } complaint)
        {
            message = condition[complaint.Length..];
            stackDataList.Add(EntryOf(complaint, "Engine Compiler"));
        }
    }

    static MLogStackData EntryOf(Match match, string method) =>
        new(match.Groups["file"].Value, method, int.TryParse(match.Groups["line"].ValueSpan, out var line) ? line : 0);

    [GeneratedRegex(@"^   at (?<method>.+?\))(?: in (?<file>.+):line (?<line>\d+))?$", RegexOptions.Multiline)]
    private static partial Regex Frame();

    [GeneratedRegex(@"^(?<file>[^:\s]+)\((?<line>\d+),\d+\):")]
    private static partial Regex Complaint();
}
