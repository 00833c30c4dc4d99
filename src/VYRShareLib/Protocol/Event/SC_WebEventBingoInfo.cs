namespace VYRShareLib;

/// <summary>The player's bingo board. In its bit masks, cell 0 and reward 1 are the lowest bits.</summary>
[Message(14025, 558, Releases = 14024)]
public partial class SC_WebEventBingoInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int diceCount;
    [Wire(3)] public int bingoInfoBitFlag;
    [Wire(4)] public string? bingInfo; // a number of two digits for each cell
    [Wire(5)] public int decordingPoint; // points that pay for throws at a chosen cell
    [Wire(6)] public int rewardValue;
    [Wire(7)] public int rewardCanOpenValue;
}
