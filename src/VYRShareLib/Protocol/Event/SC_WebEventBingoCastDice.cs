namespace VYRShareLib;

/// <summary>The bingo cell that a throw of the dice picked.</summary>
[Message(14027, 560, Releases = 14026)]
public partial class SC_WebEventBingoCastDice : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int diceCount;
    [Wire(3)] public int decordingPoint;
    [Wire(4)] public int acquireIndex;
    [Wire(5)] public bool isRandomDice;
    [Wire(6)] public int rewardCanOpenValue;
}
