/*
 * Copies the memory of a vector to and from the table, so its length is fixed and no header or
 * null mark is needed. JSON is first turned into the same bytes, then read back as a vector.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes vectors and colours as consecutive floats. JSON sources write them as an object with a member for each axis.</summary>
public sealed class VectorFormatter<T>(params string[] axes) : TableFormatter<T> where T : unmanaged
{
    public override int? GetLength() => Unsafe.SizeOf<T>();

    public override int Serialize(ref byte[] bytes, int offset, T value) => TableBytes.WriteRaw(ref bytes, offset, value);

    public override T Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = Unsafe.SizeOf<T>();
        return TableBytes.ReadRaw<T>(bytes, 0);
    }

    public override T ReadJson(JsonElement json)
    {
        TableJson.Require(json, JsonValueKind.Object);
        // Starts as zeros, so an axis that the JSON leaves out becomes 0.
        var bytes = new byte[Unsafe.SizeOf<T>()];
        foreach (var member in json.EnumerateObject())
        {
            // The position in axes decides the place in memory, so the names must follow the order
            // of T's fields: the second axis goes to byte 4.
            var axis = Array.IndexOf(axes, member.Name);
            if (axis < 0)
                throw new TableSourceException($"{typeof(T).Name} has no axis \"{member.Name}\"");
            TableBytes.WriteRaw(ref bytes, axis * sizeof(float), member.Value.GetSingle());
        }
        return TableBytes.ReadRaw<T>(bytes, 0);
    }
}
