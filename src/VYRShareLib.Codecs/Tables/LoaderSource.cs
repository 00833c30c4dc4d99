/*
 * Builds one source text in a StringBuilder that Write and its local function AddMethod share. The
 * order of the appends is the structure of the output: first a partial class for each loader, then
 * DataManager with its properties and switch methods, then BaseLoaderFormatter. AddMethod only
 * adds a method body, so it must be called while the braces of DataManager are still open.
 */
using System.Text;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Generates the table registry's members for each loader class, and the Type property of each loader.</summary>
static class LoaderSource
{
    public static string Write(IEnumerable<LoaderModel> loaders)
    {
        // Loaders with a mistake have no usable Reference. A name is kept once, because a second
        // model of it would repeat a case label and a property. The ordinal order keeps the output
        // independent of the order of the input.
        var known = loaders.Where(l => l.Mistake == null).GroupBy(l => l.Name).Select(g => g.First()).OrderBy(l => l.Name, System.StringComparer.Ordinal).ToList();
        var code = new StringBuilder(RecordSource.Header + "namespace VYRShareLib;\n\n");
        foreach (var loader in known)
            code.Append($"partial class {loader.Name}\n{{\n    public override eLoaderType Type => eLoaderType.{loader.Name};\n}}\n\n");

        code.Append("partial class DataManager\n{\n");
        foreach (var loader in known)
            code.Append($"    public {loader.Type} {loader.Reference} {{ get; set; }}\n");

        // Only loaders with HasFile can be read from and written to table files. The others still
        // get a CreateLoader and a SetReference case.
        var stored = known.Where(l => l.HasFile).ToList();
        AddMethod("CreateLoader(eLoaderType type, int connectPriority)", known, l => $"CreateLoader<{l.Type}>(connectPriority)");
        AddMethod("SetReference(eLoaderType type)", known, l => $"{l.Reference} = GetLoader<{l.Type}>(type)");
        AddMethod("DeserializeLoader(eLoaderType type, string dataFilePath, iDeserializer deserializer)", stored,
            l => $"AddLoader(deserializer.Deserialize<{l.Type}>(dataFilePath, type), connectPriority: 0)");
        AddMethod("SerializeLoader(eLoaderType type, iSerializer serializer)", stored, l => $"serializer.Serialize(GetLoader<{l.Type}>(type))");

        code.Append("}\n\npartial class BaseLoaderFormatter\n{\n    static partial void FindMember(eLoaderType type, ref UnionMember<BaseLoader> member)\n    {\n        switch (type)\n        {\n");
        foreach (var loader in stored)
            code.Append($"            case eLoaderType.{loader.Name}: member = new UnionMember<BaseLoader, {loader.Type}>(); break;\n");
        return code.Append("        }\n    }\n}\n").ToString();

        void AddMethod(string signature, IEnumerable<LoaderModel> cases, System.Func<LoaderModel, string> statement)
        {
            // The signature must name its first parameter "type", because the generated switch
            // refers to it.
            code.Append($"\n    partial void {signature}\n    {{\n        switch (type)\n        {{\n");
            foreach (var loader in cases)
                code.Append($"            case eLoaderType.{loader.Name}: {statement(loader)}; break;\n");
            code.Append("            default: break;\n        }\n    }\n");
        }
    }
}
