namespace VYRShareLib;

/// <summary>Asks who is friend and foe in the siege.</summary>
[Message(11058, 480)]
public partial class CS_SiegeFactionInfo : ActorEventPacket<CS_SiegeFactionInfo>;
