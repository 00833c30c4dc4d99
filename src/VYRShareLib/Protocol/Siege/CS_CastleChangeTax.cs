namespace VYRShareLib;

/// <summary>Requests a new tax rate, in percent, for a castle.</summary>
[Message(11090, 488)]
public partial class CS_CastleChangeTax : ActorPacket<CS_CastleChangeTax>
{
    [Wire(1)] public long castleId;
    [Wire(2)] public int rate;
}
