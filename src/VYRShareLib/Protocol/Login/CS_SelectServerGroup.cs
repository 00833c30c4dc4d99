namespace VYRShareLib;

/// <summary>Requests a session key for a game server of the group.</summary>
[Message(1005, 363)]
public partial class CS_SelectServerGroup : SessionPacket<CS_SelectServerGroup>
{
    [Wire(1)] public int serverGroupId;
    [Wire(2)] public int developIPKey; // a developer's own game server, 0 for none
    [Wire(3)] public int developPortKey;
}
