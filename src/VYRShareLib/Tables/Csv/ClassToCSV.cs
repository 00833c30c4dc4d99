using System.Text;

namespace VYRShareLib;

/// <summary>
/// Reads and writes tables as CSV: a header of member names, then a line for each record. Nothing is escaped: texts must not contain
/// quotes, commas or parentheses, and lose their spaces when they are read.
/// </summary>
public static partial class ClassToCSV
{
    const string NewLine = "\r\n";

    /// <summary>Reads the records of a file. Null if the file is missing.</summary>
    [PublicAPI]
    public static T[]? ReadFile<T>(string path)
    {
        if (File.Exists(path))
            return ReadFile<T>(SplitLines(File.ReadAllText(path)));
        VYRLog.Debug("file not exist:" + path);
        return null;
    }

    /// <summary>Splits a text into lines, which end with CR LF or, from some editors, with LF alone.</summary>
    public static string[] SplitLines(string text) => text.Split(text.Contains(NewLine, StringComparison.Ordinal) ? NewLine : "\n");

    /// <summary>Reads the records of a file's lines. All values lose their spaces. Null without a header.</summary>
    public static T[]? ReadFile<T>(string[] data)
    {
        if (data.Length == 0)
            return null;
        var titles = new List<CsvField?>();
        var subTitles = new Dictionary<Type, List<CsvField>>();
        StringToClassField(typeof(T), WithoutSpaces(data[0]), titles, subTitles);

        var result = new List<T>();
        foreach (var line in data.Skip(1).Select(WithoutSpaces).Where(line => line.Length > 0))
        {
            var target = (T)CsvClass.Of(typeof(T)).Create();
            StringToClass(line, titles, subTitles, ref target);
            result.Add(target);
        }
        return [.. result];
    }

    /// <summary>Returns the line number of each record, counted from 1 as in editors.</summary>
    public static IEnumerable<string> PlacesOf(string[] data) =>
        data.Index().Skip(1).Where(static line => WithoutSpaces(line.Item).Length > 0).Select(static line => $"line {line.Index + 1}");

    /// <summary>Writes records to a file. False if the class cannot be written; the file is empty then.</summary>
    [PublicAPI]
    public static bool WriteFile<T>(T[] targets, string path)
    {
        var isWritten = ClassFieldsToString(typeof(T), out var header);
        var text = new StringBuilder();
        if (isWritten)
        {
            text.Append(header).Append(NewLine);
            foreach (var target in targets)
                text.Append(ClassToString(target)).Append(NewLine);
        }
        File.WriteAllText(path, text.ToString());
        return isWritten;
    }

    /// <summary>Writes records to a text, not to bytes, with LF between the lines. False if the class cannot be written.</summary>
    [PublicAPI]
    public static bool ToBinary<T>(T[] targets, ref string data)
    {
        if (!ClassFieldsToString(typeof(T), out var header))
            return false;
        data = string.Join('\n', targets.Select(ClassToString).Prepend(header));
        return true;
    }

    [PublicAPI] public static bool IsLiteral(CsvField field) => field.IsLiteral;

    public static bool IsPrimitiveType(CsvField field) => field.ValueType.IsPrimitive || field.ValueType.IsEnum || field.ValueType == typeof(string);

    [PublicAPI] public static string GetFieldName(CsvField field) => field.Name;

    public static CsvField? GetField(IEnumerable<CsvField> fields, string title) => fields.FirstOrDefault(field => field.Name == title);

    [PublicAPI] public static string RemoveLastComma(string text) => text.TrimEnd(',', ' ');

    /// <summary>Removes spaces, the CR that remains after a split at LF, and the byte order mark with which some files begin.</summary>
    static string WithoutSpaces(string line) => line.Replace(" ", "").TrimEnd('\r').TrimStart('\uFEFF');
}
