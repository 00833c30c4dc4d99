namespace VYRShareLib;

/// <summary>State of the account after the request to close it.</summary>
[Message(2001, 641)]
public partial class SC_AccountWithdraw : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eAccountState accountState;
    [Wire(3)] public DateTime remainDateTime; // end of accountState
}
