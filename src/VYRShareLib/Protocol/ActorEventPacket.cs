namespace VYRShareLib;

/// <summary>A message about an event that a character takes part in. The base names the kind and adds nothing.</summary>
public abstract class ActorEventPacket<T> : IPacket where T : ActorEventPacket<T>;
