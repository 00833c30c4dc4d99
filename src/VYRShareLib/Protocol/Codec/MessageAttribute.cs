namespace VYRShareLib;

/// <summary>Marks a message class, with its id in the frame's header and its key in the codec.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class MessageAttribute(ushort id, int key = -1) : Attribute
{
    public ushort Id { get; } = id;
    public int Key { get; } = key;

    /// <summary>Whether the request can be sent again only after its reply has come.</summary>
    public bool Locks { get; set; }

    /// <summary>On a reply: the id of the request that it unlocks.</summary>
    public ushort Releases { get; set; }
}
