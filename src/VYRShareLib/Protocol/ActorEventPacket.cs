namespace VYRShareLib;

/// <summary>Base class of messages about an event that a character takes part in. It has no members of its own.</summary>
public abstract class ActorEventPacket<T> : IPacket where T : ActorEventPacket<T>;
