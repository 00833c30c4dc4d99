/*
 * Puts a flag byte before the value of a nullable struct and leaves the value itself to the
 * formatter of T.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes a nullable struct: one byte says whether the value follows.</summary>
public sealed class OptionalFormatter<T> : TableFormatter<T?> where T : struct
{
    internal override int MinLength => 1;

    public override int Serialize(ref byte[] bytes, int offset, T? value)
    {
        TableBytes.WriteRaw(ref bytes, offset, value.HasValue ? (byte)1 : (byte)0);
        // An int? of 7 takes 1 + 4 = 5 bytes and a null only 1, so the length depends on the
        // value.
        return 1 + (value.HasValue ? TableFormatter<T>.Instance.Serialize(ref bytes, offset + 1, value.Value) : 0);
    }

    public override T? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = 1;
        if (TableBytes.ReadRaw<byte>(bytes, 0) == 0)
            return null;
        // The value starts after the flag, and its length is added so that size covers both.
        var value = TableFormatter<T>.Instance.Deserialize(bytes[1..], parent, out var length);
        size += length;
        return value;
    }

    public override T? ReadJson(JsonElement json) => json.ValueKind == JsonValueKind.Null ? null : TableFormatter<T>.Instance.ReadJson(json);
}
