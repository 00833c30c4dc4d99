/*
 * Stores text as a four-byte count followed by its UTF-8 bytes. A count of -1 stands for null, so
 * null and empty text, whose count is 0, stay distinct.
 */
using System.Text;
using System.Text.Json;

namespace VYRShareLib;

public sealed class StringFormatter : TableFormatter<string>
{
    public override int Serialize(ref byte[] bytes, int offset, string? value)
    {
        if (value == null)
        {
            TableBytes.WriteInt32(ref bytes, offset, -1);
            return 4;
        }
        // Counts bytes, not characters: "é" has a count of 2 and takes 6 bytes in all.
        var length = Encoding.UTF8.GetByteCount(value);
        TableBytes.WriteInt32(ref bytes, offset, length);
        TableBytes.Grow(ref bytes, offset + 4, length);
        Encoding.UTF8.GetBytes(value, bytes.AsSpan(offset + 4));
        return 4 + length;
    }

    public override string? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        var length = TableBytes.ReadInt32(bytes, 0);
        size = 4;
        if (length == -1)
            return null;
        // Subtracts 4 from the available bytes instead of adding it to the claimed length, which
        // could overflow near the largest int.
        if (length < 0 || length > bytes.Count - 4)
            throw new InvalidDataException($"A text claims {length} of {bytes.Count} bytes.");
        size += length;
        return Encoding.UTF8.GetString(bytes.AsSpan(4, length));
    }

    public override string? ReadJson(JsonElement json) => json.GetString();

    internal override string ReadKey(string text) => text;
}
