/*
 * Stores a bool as one byte, 1 or 0, and reads any byte but 0 as true, while JSON has to hold a
 * real true or false, since GetBoolean throws on numbers and strings.
 */
using System.Text.Json;

namespace VYRShareLib;

public sealed class BoolFormatter : TableFormatter<bool>
{
    public override int? GetLength() => 1;

    public override int Serialize(ref byte[] bytes, int offset, bool value) => TableBytes.WriteRaw(ref bytes, offset, value ? (byte)1 : (byte)0);

    public override bool Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        size = 1;
        return TableBytes.ReadRaw<byte>(bytes, 0) != 0;
    }

    public override bool ReadJson(JsonElement json) => json.GetBoolean();
}
