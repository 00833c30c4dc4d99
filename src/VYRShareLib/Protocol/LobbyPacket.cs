namespace VYRShareLib;

/// <summary>Base class of messages of the lobby. It has no members of its own.</summary>
public abstract class LobbyPacket<T> : IPacket where T : LobbyPacket<T>;
