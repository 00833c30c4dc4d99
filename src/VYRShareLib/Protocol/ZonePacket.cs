namespace VYRShareLib;

/// <summary>A message about the zone. The base names the kind and adds nothing.</summary>
public abstract class ZonePacket<T> : IPacket where T : ZonePacket<T>;
