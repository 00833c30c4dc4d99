namespace VYRShareLib;

/// <summary>A message about the session itself. The base names the kind and adds nothing.</summary>
public abstract class SessionPacket<T> : IPacket where T : SessionPacket<T>;
