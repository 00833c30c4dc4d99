namespace VYRShareLib;

/// <summary>A castle's new tax rate in percent.</summary>
[Message(11091, 489)]
public partial class SC_CastleChangeTax : IPacket
{
    [Wire(1)] public int castleId;
    [Wire(2)] public int preRate;
    [Wire(3)] public int rate;
    [Wire(4)] public eCommonResult result;
}
