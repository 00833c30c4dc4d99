/*
 * Lets UnionFormatter handle the classes of a union alike: it picks an entry by key, and the entry
 * deals with the concrete class.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>One concrete class of a union.</summary>
public abstract class UnionMember<TBase> where TBase : class
{
    public abstract TBase Create();
    public abstract bool Holds(TBase value);
    public abstract int Serialize(ref byte[] bytes, int offset, TBase value);
    public abstract TBase? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent);
    public abstract TBase? ReadJson(JsonElement json);
}
