namespace VYRShareLib;

/// <summary>Requests the broken items that the player can restore.</summary>
[Message(14030, 563, Locks = true)]
public partial class CS_WebEventItemRestoreInfo : ActorPacket<CS_WebEventItemRestoreInfo>;
