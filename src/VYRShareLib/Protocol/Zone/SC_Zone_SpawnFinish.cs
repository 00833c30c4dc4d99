namespace VYRShareLib;

/// <summary>Everyone in the zone has been told of.</summary>
[Message(4081, 623)]
public partial class SC_Zone_SpawnFinish : IPacket;
