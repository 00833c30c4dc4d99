using System.Text;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Generates the registration of all formatters of an assembly, and the formatters of its enumerations.</summary>
static class RegistrySource
{
    /// <param name="isLibrary">Whether this is the shared library, which fills its own registry. Other assemblies, such as the tests, register their records when they are loaded.</param>
    public static string Write(IEnumerable<RecordModel> records, bool isLibrary)
    {
        var sorted = records.Where(r => r.Mistakes.Count == 0).OrderBy(r => r.Type, System.StringComparer.Ordinal).ToList();
        var formatters = new SortedDictionary<string, FormatterModel>(System.StringComparer.Ordinal);
        // Several records may need the same formatter. Keeps the one with IsKey, which adds the comparer.
        foreach (var formatter in sorted.SelectMany(r => r.Formatters))
        {
            if (!formatters.TryGetValue(formatter.Type, out var known) || !known.IsKey)
                formatters[formatter.Type] = formatter;
        }

        var code = new StringBuilder(RecordSource.Header + "namespace VYRShareLib;\n\n");
        var visibility = isLibrary ? "public" : "file";
        foreach (var formatter in formatters.Values.Where(f => f.EnumName != ""))
        {
            code.Append($"{visibility} sealed class {formatter.EnumName}Formatter : EnumFormatter<{formatter.Type}>;\n");
            if (formatter.IsKey)
                code.Append($"{visibility} sealed class {formatter.EnumName}EqualityComparer : EnumEqualityComparer<{formatter.Type}>;\n");
        }

        code.Append(isLibrary
            ? "\npartial class TableFormatterRegistry\n{\n    static partial void InstallGenerated()\n    {\n"
            : "\ninternal static class TableFormatterInstaller\n{\n    [System.Runtime.CompilerServices.ModuleInitializer]\n    internal static void Install()\n    {\n");
        foreach (var formatter in formatters.Values)
            code.Append($"        TableFormatter<{formatter.Type}>.Install({formatter.Creation});\n");
        foreach (var record in sorted.Where(r => !r.IsAbstract || r.Union != null))
        {
            var qualifier = record.Namespace == "" ? "global::" : $"global::{record.Namespace}.";
            code.Append($"        TableFormatter<{record.Type}>.Install(new {qualifier}{record.FlatName}Formatter());\n");
        }
        return code.Append("    }\n}\n").ToString();
    }
}
