namespace VYRShareLib;

/// <summary>Base class of messages about a character in a zone. It has no members of its own.</summary>
public abstract class ActorPacket<T> : IPacket where T : ActorPacket<T>;
