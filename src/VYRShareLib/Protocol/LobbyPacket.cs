namespace VYRShareLib;

/// <summary>A message of the lobby. The base names the kind and adds nothing.</summary>
public abstract class LobbyPacket<T> : IPacket where T : LobbyPacket<T>;
