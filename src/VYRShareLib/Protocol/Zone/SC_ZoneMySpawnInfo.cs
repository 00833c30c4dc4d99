namespace VYRShareLib;

/// <summary>The position at which the character will spawn.</summary>
[Message(4015, 580)]
public partial class SC_ZoneMySpawnInfo : ZonePacket<SC_ZoneMySpawnInfo>
{
    [Wire(1)] public VYRVector myPosition;
    [Wire(2)] public eCommonResult result;
}
