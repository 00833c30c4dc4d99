namespace VYRShareLib;

/// <summary>The restriction of the account after a refund.</summary>
[Message(16001, 639)]
public partial class SC_Zone_Refund_Info : IPacket
{
    [Wire(1)] public eRefundCashState refundState;
}
