/*
 * Stores a number in as many bytes as its type has in memory, such as 4 for an int and 8 for a
 * double, and parses both JSON numbers and key texts through ReadKey.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes integers and floating-point numbers as little-endian bytes.</summary>
public sealed class NumberFormatter<T> : TableFormatter<T> where T : unmanaged, INumber<T>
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
        TableJson.Require(json, JsonValueKind.Number);
        return ReadKey(json.GetRawText());
    }

    /// <summary>
    /// The style admits exponents and a decimal point, so an int can be read from 1e3 or 2.0, but
    /// 2.5 throws.
    /// </summary>
    internal override T ReadKey(string text) => T.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
