namespace VYRShareLib;

/// <summary>Base class of messages about the zone. It has no members of its own.</summary>
public abstract class ZonePacket<T> : IPacket where T : ZonePacket<T>;
