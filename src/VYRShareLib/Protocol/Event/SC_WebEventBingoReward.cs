namespace VYRShareLib;

/// <summary>The bingo reward that was taken.</summary>
[Message(14029, 562, Releases = 14028)]
public partial class SC_WebEventBingoReward : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int reqStep;
}
