namespace VYRShareLib;

/// <summary>A message about a character in a zone. The base names the kind and adds nothing.</summary>
public abstract class ActorPacket<T> : IPacket where T : ActorPacket<T>;
