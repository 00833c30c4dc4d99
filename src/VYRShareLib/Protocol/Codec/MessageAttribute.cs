namespace VYRShareLib;

/// <summary>A message class: its id on the wire and the codec's key for it.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MessageAttribute(ushort id, int key = -1) : Attribute
{
    public ushort Id { get; } = id;
    public int Key { get; } = key;

    /// <summary>A request that may not be sent again before its reply came.</summary>
    public bool Locks { get; set; }

    /// <summary>On a reply: the id of the request whose lock it frees.</summary>
    public ushort Releases { get; set; }
}
