namespace VYRShareLib;

/// <summary>All characters in the zone have been sent.</summary>
[Message(4081, 623)]
public partial class SC_Zone_SpawnFinish : IPacket;
