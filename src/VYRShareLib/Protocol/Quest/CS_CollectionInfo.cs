namespace VYRShareLib;

/// <summary>Requests the character's collection book.</summary>
[Message(7300, 185)]
public partial class CS_CollectionInfo : ActorPacket<CS_CollectionInfo>;
