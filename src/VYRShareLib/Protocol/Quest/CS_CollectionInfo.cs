namespace VYRShareLib;

/// <summary>Asks for the collection book.</summary>
[Message(7300, 185)]
public partial class CS_CollectionInfo : ActorPacket<CS_CollectionInfo>;
