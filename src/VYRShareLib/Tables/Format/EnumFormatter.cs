using System.Runtime.CompilerServices;
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes an enumeration as its underlying integer. Also reads numbers without a name.</summary>
public class EnumFormatter<T> : TableFormatter<T> where T : unmanaged, Enum
{
    public override int? GetLength() => Unsafe.SizeOf<T>();

    public override int Serialize(ref byte[] bytes, int offset, T value) => TableBytes.WriteRaw(ref bytes, offset, value);

    public override T Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = Unsafe.SizeOf<T>();
        return TableBytes.ReadRaw<T>(bytes, 0);
    }

    /// <summary>Reads a name or a number.</summary>
    public override T ReadJson(JsonElement json) => ReadKey(json.ValueKind == JsonValueKind.Number ? json.GetRawText() : json.GetString()!);

    internal override T ReadKey(string text) =>
        Enum.TryParse<T>(text, out var value) ? value : throw new TableSourceException($"{typeof(T).Name} has no value \"{text}\"");
}
