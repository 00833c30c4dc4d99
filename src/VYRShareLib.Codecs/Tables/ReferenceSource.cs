/*
 * Resolves the "Record.member" texts of the records against the whole set of records, which is why
 * it needs all of them at once and cannot run per record. A reference that resolves becomes a line
 * of generated code with delegates for both ends, and one that names a wrong member is passed to
 * the report callback instead.
 */
using System.Text;
using Microsoft.CodeAnalysis;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Generates the list of references between tables, which the content builder checks.</summary>
static class ReferenceSource
{
    /// <summary>
    /// Spelled as MemberTypes.NameOf writes them, with C# keywords. The comparison is exact, so
    /// int? and int[] do not match.
    /// </summary>
    static readonly string[] wholeNumbers = ["byte", "short", "int", "long"];

    public static string Write(IEnumerable<RecordModel> records, Action<Diagnostic> report)
    {
        var byName = records.GroupBy(r => r.FlatName).ToDictionary(g => g.Key, g => g.First());
        var code = new StringBuilder(RecordSource.Header + "namespace VYRShareLib;\n\npartial record TableReference\n{\n");
        code.Append("    static partial void AddDescribed(System.Collections.Generic.List<TableReference> references)\n    {\n");
        // Structs are skipped as the source of references, but stay in byName as possible targets.
        foreach (var record in byName.Values.Where(r => !r.IsStruct).OrderBy(r => r.Type, StringComparer.Ordinal))
        {
            foreach (var reference in record.References)
            {
                // Splits at the last dot: "Outer.Item.Id" gives the key "Id" and the name
                // "Outer_Item", which matches FlatName of a nested type. Without a dot, point is
                // -1, no target is found and the mistake is reported.
                var point = reference.Target.LastIndexOf('.');
                var key = reference.Target.Substring(point + 1);
                var targetName = reference.Target.Substring(0, System.Math.Max(0, point)).Replace('.', '_');
                byName.TryGetValue(targetName, out var target);
                // A reference to a record class that does not exist yet is not an error.
                if (target == null && point > 0)
                    continue;
                if (target == null || !target.Members.Any(m => m.Name == key && wholeNumbers.Contains(m.Type)))
                    report(reference.Place.ToDiagnostic());
                else
                    code.Append($"        references.Add(new TableReference(typeof({record.Type}), \"{reference.Name}\", r => Ids((({record.Type})r).{reference.Name}), ")
                        .Append($"typeof({target.Type}), \"{key}\", r => (({target.Type})r).{key}));\n");
            }
        }
        return code.Append("    }\n}\n").ToString();
    }
}
