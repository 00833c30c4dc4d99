namespace VYRShareLib.Codecs.Wire;

/// <summary>A type in the registry. A derived record is found by the key of its root.</summary>
public sealed record RegistryEntry(int Key, string Name, string Codec, string? Root = null, int? Id = null);

/// <summary>Generates the registry, which maps classes to keys, keys to writers and readers, and message ids to classes.</summary>
static class RegistrySource
{
    /// <summary>Returns the entries by key. Entries without a key get the next ones, in the order of their names.</summary>
    public static IEnumerable<RegistryEntry> Numbered(List<RegistryEntry> entries)
    {
        var own = entries.Where(e => e.Key >= 0).GroupBy(e => e.Key).Select(g => g.First()).OrderBy(e => e.Key).ToList();
        var next = own.Count == 0 ? 0 : own[own.Count - 1].Key + 1;
        return own.Concat(entries.Where(e => e.Key < 0).OrderBy(e => e.Name, StringComparer.Ordinal).Select((e, i) => e with { Key = next + i }));
    }

    public static string Of(IReadOnlyList<RegistryEntry> entries)
    {
        var text = new SourceText();
        text.Open("partial class VYRShareLibSerializer");

        text.Open($"private static readonly global::System.Collections.Generic.Dictionary<global::System.Type, int> knownTypes = new({entries.Count})");
        foreach (var entry in entries)
        {
            // A derived record is written as a part of its root record.
            var root = entry.Root == null ? null : entries.FirstOrDefault(other => other.Name == entry.Root);
            text.Line($"[typeof({entry.Name})] = {(root ?? entry).Key},");
        }
        text.Close();
        text.Line(";");

        text.Line("/// <summary>Writes the fields of a value whose class has this key. Does nothing if the key is unknown.</summary>");
        text.Open("public void Serialize(int key, object value, ref WireWriter writer)");
        text.Open("switch (key)");
        foreach (var entry in entries)
            text.Line($"case {entry.Key}: {entry.Codec}.Write(({entry.Name})value, ref writer); break;");
        text.Close();
        text.Close();

        text.Line("/// <summary>Reads an object of the class with this key, into the given value if there is one. Returns null if the key is unknown.</summary>");
        text.Open("public object Deserialize(int key, object value, ref WireReader reader)");
        text.Open("switch (key)");
        foreach (var entry in entries)
            text.Line($"case {entry.Key}: return {entry.Codec}.Read(value == null ? default : ({entry.Name})value, ref reader);");
        text.Line("default: return null;");
        text.Close();
        text.Close();

        text.Line("/// <summary>Returns the class with this message id, or null.</summary>");
        text.Open("public static global::System.Type MessageClass(ushort id)");
        text.Open("switch (id)");
        foreach (var entry in entries.Where(e => e.Id != null))
            text.Line($"case {entry.Id}: return typeof({entry.Name});");
        text.Line("default: return null;");
        text.Close();
        text.Close();

        text.Line("/// <summary>Returns a new message with this id, or null.</summary>");
        text.Open("public static global::VYRShareLib.IPacket NewMessage(ushort id)");
        text.Open("switch (id)");
        foreach (var entry in entries.Where(e => e.Id != null))
            text.Line($"case {entry.Id}: return new {entry.Name}();");
        text.Line("default: return null;");
        text.Close();
        text.Close();
        text.Close();
        return text.ToString();
    }
}
