namespace VYRShareLib;

/// <summary>Base class of messages about the session itself. It has no members of its own.</summary>
public abstract class SessionPacket<T> : IPacket where T : SessionPacket<T>;
