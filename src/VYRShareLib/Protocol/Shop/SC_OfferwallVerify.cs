namespace VYRShareLib;

/// <summary>The finished tasks of the offer wall.</summary>
[Message(3701, 401)]
public partial class SC_OfferwallVerify : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int errorCode;
    [Wire(3)] public string? errorText;
    [Wire(4)] public string? errorDetail;
    [Wire(5)] public List<finishInfos> finishInfoList = [];
}
