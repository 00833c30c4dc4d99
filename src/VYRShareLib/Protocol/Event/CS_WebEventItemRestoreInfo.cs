namespace VYRShareLib;

/// <summary>Asks for broken items that can be had back.</summary>
[Message(14030, 563, Locks = true)]
public partial class CS_WebEventItemRestoreInfo : ActorPacket<CS_WebEventItemRestoreInfo>;
