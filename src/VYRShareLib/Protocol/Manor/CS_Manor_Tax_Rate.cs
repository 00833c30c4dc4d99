namespace VYRShareLib;

/// <summary>Requests a new tax rate, in percent, for a manor.</summary>
[Message(11034, 154)]
public partial class CS_Manor_Tax_Rate : ActorPacket<CS_Manor_Tax_Rate>
{
    [Wire(1)] public int manorId;
    [Wire(2)] public int taxRate;
}
