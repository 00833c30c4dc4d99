namespace VYRShareLib;

/// <summary>Takes back the account's withdrawal while it is pending.</summary>
[Message(2002, 104)]
public partial class CS_AccountRestore : SessionPacket<CS_AccountRestore>
{
    [Wire(1)] public string? loginId;
}
