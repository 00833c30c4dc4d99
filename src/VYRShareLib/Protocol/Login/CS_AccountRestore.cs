namespace VYRShareLib;

/// <summary>Requests to cancel the account's pending closure.</summary>
[Message(2002, 104)]
public partial class CS_AccountRestore : SessionPacket<CS_AccountRestore>
{
    [Wire(1)] public string? loginId;
}
