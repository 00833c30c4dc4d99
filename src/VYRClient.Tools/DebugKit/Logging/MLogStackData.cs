/*
 * Describes one call in a stack, from a live StackFrame or from parsed text, and can show the
 * source around it. The file is read only when sourceCode is first needed, and a successful
 * excerpt is kept. ReadExcerpt picks the lines, and Numbered formats each one.
 */
using System.Diagnostics;

namespace Dowlit;

public class MLogStackData
{
    const int Margin = 2;

    public readonly string? filePath;
    public readonly string shortMethodName, fullMethodName;
    public readonly int line;
    public bool isShowSourceCode;

    public MLogStackData(StackFrame frame)
    {
        // Null when the runtime has no file information for the frame, and then there is no
        // excerpt.
        filePath = frame.GetFileName();
        line = frame.GetFileLineNumber();
        shortMethodName = frame.GetMethod()?.Name ?? "";
        fullMethodName = shortMethodName + "()";
    }

    public MLogStackData(string filePath, string methodName, int line)
    {
        this.filePath = filePath;
        fullMethodName = methodName;
        this.line = line;
        // "App.Menu.Open(Int32 id)" is cut to "App.Menu.Open" and then to "Open".
        var name = methodName.Split('(')[0].TrimEnd();
        shortMethodName = name[(name.LastIndexOf('.') + 1)..];
    }

    /// <summary>Source code around <see cref="line"/>, with that line marked. Null if the file cannot be read.</summary>
    public string? sourceCode => field ??= ReadExcerpt();
    public bool isEnableSourceCode => !string.IsNullOrEmpty(sourceCode);

    string? ReadExcerpt()
    {
        if (string.IsNullOrEmpty(filePath))
            return null;
        try
        {
            return string.Concat(File.ReadLines(filePath).Select(Numbered).Take(line + Margin).Skip(line - Margin - 1));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    string Numbered(string text, int index)
    {
        var number = index + 1;
        var numbered = $"{number}: {text}";
        if (number == line)
            numbered = $"<b><size=13><color=white>{numbered}</color></size></b>";
        var isLast = number == line + Margin;
        return isLast ? numbered : numbered + "\n";
    }
}
