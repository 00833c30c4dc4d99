using System.Text;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Generates the column lists of the CSV records.</summary>
static class CsvSource
{
    public static string Write(IEnumerable<CsvModel> classes, bool isLibrary)
    {
        var code = new StringBuilder(RecordSource.Header + "namespace VYRShareLib;\n\n");
        code.Append(isLibrary
            ? "partial class CsvClass\n{\n    static partial void AddDescribed()\n    {\n"
            : "internal static class CsvClassInstaller\n{\n    [System.Runtime.CompilerServices.ModuleInitializer]\n    internal static void Install()\n    {\n");
        // The list has several models of a record that several classes contain. Writes only the first.
        foreach (var type in classes.Where(c => c.Mistakes.Count == 0).GroupBy(c => c.Type).Select(g => g.First()).OrderBy(c => c.Type, System.StringComparer.Ordinal))
        {
            code.Append($"        CsvClass.Add<{type.Type}>(() => new {type.Type}()");
            foreach (var field in type.Fields)
                code.Append($",\n            {WriteField(type, field)}");
            code.Append(");\n");
        }
        return code.Append("    }\n}\n").ToString();
    }

    static string WriteField(CsvModel type, CsvFieldModel field)
    {
        var head = $"new CsvField(\"{field.Name}\", typeof({field.Type})";
        if (field.IsLiteral || field.IsNotSerialized)
            return $"{head}, {(field.IsLiteral ? "isLiteral" : "isNotSerialized")}: true)";
        // The setters return the record, because a struct is changed in a copy.
        if (field.IsStatic)
            return $"{head}, o => {type.Type}.{field.Name}, (o, v) => {{ {type.Type}.{field.Name} = ({field.Type})v; return o; }})";
        return $"{head}, o => (({type.Type})o).{field.Name}, (o, v) => {{ var r = ({type.Type})o; r.{field.Name} = ({field.Type})v; return r; }})";
    }
}
