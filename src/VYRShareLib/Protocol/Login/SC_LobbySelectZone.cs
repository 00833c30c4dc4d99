namespace VYRShareLib;

/// <summary>Whether the character may enter the zone.</summary>
[Message(1061, 353)]
public partial class SC_LobbySelectZone : IPacket
{
    [Wire(1)] public eCommonResult result;
}
