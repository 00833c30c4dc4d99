/*
 * Stores an object of an abstract class together with a key, so that reading can pick the concrete
 * class again. The constructor learns the key of each class, and Serialize and Find search these
 * keys to choose the UnionMember that does the work on the record itself. In JSON, the member
 * called KeyName plays the part of the stored key.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>Writes values of an abstract class: the size, the key of the concrete class, then the record of that class.</summary>
public abstract class UnionFormatter<TBase, TKey> : TableFormatter<TBase> where TBase : class where TKey : unmanaged, Enum
{
    readonly IEqualityComparer<TKey> keyComparer;
    readonly Func<TBase, TKey> keyOf;
    readonly UnionMember<TBase>[] members;
    readonly TKey[] unionKeys;

    protected UnionFormatter(IEqualityComparer<TKey> keyComparer, Func<TBase, TKey> keyOf, UnionMember<TBase>[] members)
    {
        this.keyComparer = keyComparer;
        this.keyOf = keyOf;
        this.members = members;
        // Creates one object of each class just to ask for its key, so keyOf must work on a new
        // object. Both arrays share their order: unionKeys[i] belongs to members[i].
        unionKeys = Array.ConvertAll(members, member => keyOf(member.Create()));
    }

    /// <summary>The member of a JSON object that names its class.</summary>
    protected abstract string KeyName { get; }

    public override int Serialize(ref byte[] bytes, int offset, TBase? value)
    {
        if (value == null)
        {
            TableBytes.WriteInt32(ref bytes, offset, -1);
            return 4;
        }
        // A class of the union may derive from another one, so the key decides, not the type.
        var index = Array.FindIndex(unionKeys, key => keyComparer.Equals(key, keyOf(value)));
        // A matching key does not prove the class, and the member casts the value, so Holds is
        // asked before anything is written.
        if (index < 0 || !members[index].Holds(value))
            throw new InvalidOperationException("Unknown subtype of Union:" + value.GetType().FullName);
        // With a key of 4 bytes, the record starts at offset + 8; if it takes 20 bytes, the total
        // is 28.
        var size = 4 + TableFormatter<TKey>.Instance.Serialize(ref bytes, offset + 4, unionKeys[index]);
        size += members[index].Serialize(ref bytes, offset + size, value);
        // The size goes in last, as it is known only after the record is written. It counts its
        // own 4 bytes and the key.
        TableBytes.WriteInt32(ref bytes, offset, size);
        return size;
    }

    public override TBase? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size)
    {
        const int bytesOfSize = 4; // every record begins with its size
        if (!TableBytes.ReadRecord(bytes, out var union))
        {
            size = bytesOfSize;
            return null;
        }
        size = union.Count;
        var key = TableFormatter<TKey>.Instance.Deserialize(union[bytesOfSize..], parent, out var keyLength);
        return Find(key).Deserialize(union[(bytesOfSize + keyLength)..], parent);
    }

    public override TBase? ReadJson(JsonElement json)
    {
        if (json.ValueKind == JsonValueKind.Null)
            return null;
        TableJson.Require(json, JsonValueKind.Object);
        if (!json.TryGetProperty(KeyName, out var key))
            throw new TableSourceException($"{KeyName} must tell which {typeof(TBase).Name} this is");
        // Passes on the whole object, including the key. If a RecordFormatter reads it, the class
        // must therefore have KeyName as a member, or it is rejected as unknown.
        return Find(TableFormatter<TKey>.Instance.ReadJson(key)).ReadJson(json);
    }

    UnionMember<TBase> Find(TKey key)
    {
        // The first match wins if two classes share a key, just as in Serialize.
        for (var i = 0; i < unionKeys.Length; i++)
        {
            if (keyComparer.Equals(unionKeys[i], key))
                return members[i];
        }
        throw new InvalidDataException("Unknown unionKey type of Union: " + key);
    }
}
