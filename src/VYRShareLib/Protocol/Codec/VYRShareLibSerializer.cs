namespace VYRShareLib;

/// <summary>
/// Encodes and decodes messages and records, with a generated writer and reader for each class. The keys of the classes are never sent.
/// It keeps no state, so one instance serves all threads.
/// </summary>
[WireEntry(650, "eSkillSlot, SkillIdentity")]
[WireEntry(677, "int, int")]
[WireEntry(680, "eStat, int")]
[WireEntry(682, "eEventType, int")]
[WireEntry(687, "string, string")]
[WireEntry(691, "int, List<int>")]
[WireEntry(692, "int, TargetItem")]
[WireEntry(694, "int, ItemIdCountPair")]
[WireEntry(700, "int, float")]
[WireEntry(712, "int, Pet")]
[WireEntry(717, "int, List<BiddingInfo>")]
[WireEntry(718, "int, eSiegeBidType")]
[WireEntry(719, "long, bool")]
[WireEntry(721, "int, List<SiegeWarTeam>")]
[WireEntry(733, "int, MovePath")]
[WireEntry(737, "eZoneContentsNotifyType, int")]
public sealed partial class VYRShareLibSerializer
{
    /// <summary>Returns the key of a class, or -1. A derived record has its root's key.</summary>
    public int GetKeyImpl(Type type) => knownTypes.TryGetValue(type, out var key) ? key : -1;

    /// <summary>Writes the body at the stream's position.</summary>
    public void Serialize(ByteStream stream, object value)
    {
        var key = KeyOf(value.GetType());
        var writer = new WireWriter(stream);
        Serialize(key, value, ref writer);
        writer.Finish();
    }

    /// <summary>Reads a body as an object of the class.</summary>
    public object Deserialize(ReadOnlySpan<byte> body, Type type)
    {
        var key = KeyOf(type);
        var reader = new WireReader(body);
        // The reader of an enumeration expects its field header to be read already.
        if (type.IsEnum && reader.Next() != 1)
            throw reader.Malformed($"no {type.Name}");
        return Deserialize(key, null, ref reader)!;
    }

    int KeyOf(Type type)
    {
        var key = GetKeyImpl(type);
        return key >= 0 ? key : throw new WireFormatException($"Unexpected type: {type} is not registered with the codec");
    }
}
