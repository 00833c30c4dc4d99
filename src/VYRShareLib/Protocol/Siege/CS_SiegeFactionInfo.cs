namespace VYRShareLib;

/// <summary>Requests the guilds that the player's guild treats as friends in the siege.</summary>
[Message(11058, 480)]
public partial class CS_SiegeFactionInfo : ActorEventPacket<CS_SiegeFactionInfo>;
