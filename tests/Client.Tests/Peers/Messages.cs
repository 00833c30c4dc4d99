using System.Globalization;
using System.Reflection;
using VYRShareLib;

namespace ClientTests;

/// <summary>All message classes in the order of their ids, which groups them by feature.</summary>
static class Messages
{
    static readonly IPacket[] All = [.. Enumerable.Range(0, ushort.MaxValue).Select(id => VYRShareLibSerializer.NewMessage((ushort)id)).OfType<IPacket>()];
    static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    public static readonly IPacket[] Requests = Array.FindAll(All, message => message.GetType().Name.StartsWith("CS_"));
    public static readonly IPacket[] FromServer = Array.FindAll(All, message => message.GetType().Name.StartsWith("SC_"));

    /// <summary>The serialized fields of a message or record; for a property, its backing field.</summary>
    public static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        return Fields[type] = [.. type.GetMembers().Where(member => member.IsDefined(typeof(WireAttribute))).OrderBy(member => member.Name, StringComparer.Ordinal)
            .Select(member => member as FieldInfo ?? member.DeclaringType!.GetField($"<{member.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic))
            .OfType<FieldInfo>()];
    }

    /// <summary>Formats a message or value for the text of a failure.</summary>
    public static string Describe(object? value) => value switch
    {
        null => "null",
        string text => text.Length > 40 ? $"\"{text[..40]}...\"" : $"\"{text}\"",
        System.Collections.IEnumerable items => $"[{string.Join(", ", items.Cast<object>().Take(8).Select(Describe))}]",
        _ when FieldsOf(value.GetType()) is { Length: > 0 } fields => $"{value.GetType().Name} {{ {string.Join(", ",
            fields.Select(field => (Name: field.Name.Split('>')[0].TrimStart('<'), Text: Describe(field.GetValue(value)))).Where(field => field.Text is not ("0" or "null" or "[]" or "False"))
                .Select(field => $"{field.Name} {field.Text}"))} }}",
        _ => string.Create(CultureInfo.InvariantCulture, $"{value}"),
    };
}
