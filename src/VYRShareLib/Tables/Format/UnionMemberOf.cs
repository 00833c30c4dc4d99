/*
 * Passes reading and writing on to the installed formatter of T, so a record inside a union has
 * the same bytes as one outside.
 */
using System.Text.Json;

namespace VYRShareLib;

/// <summary>The class <typeparamref name="T"/> in a union.</summary>
public sealed class UnionMember<TBase, T> : UnionMember<TBase> where TBase : class where T : class, TBase, new()
{
    public override TBase Create() => new T();
    /// <summary>
    /// Also true for classes derived from T, so this alone cannot tell the classes of a union
    /// apart.
    /// </summary>
    public override bool Holds(TBase value) => value is T;
    public override int Serialize(ref byte[] bytes, int offset, TBase value) => TableFormatter<T>.Instance.Serialize(ref bytes, offset, (T)value);
    public override TBase? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent) => TableFormatter<T>.Instance.Deserialize(bytes, parent, out _);
    public override TBase? ReadJson(JsonElement json) => TableFormatter<T>.Instance.ReadJson(json);
}
