namespace VYRShareLib;

/// <summary>Requests to close the account after a waiting period.</summary>
[Message(2000, 640)]
public partial class CS_AccountWithdraw : ZonePacket<CS_AccountWithdraw>
{
    [Wire(1)] public string? loginId;
}
