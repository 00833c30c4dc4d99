namespace VYRShareLib;

/// <summary>State of the account after the request to cancel its closure.</summary>
[Message(2003, 105)]
public partial class SC_AccountRestore : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eAccountState accountState;
    [Wire(3)] public DateTime remainDateTime; // end of accountState
}
