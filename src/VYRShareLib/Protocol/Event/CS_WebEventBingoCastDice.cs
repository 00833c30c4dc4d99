namespace VYRShareLib;

/// <summary>Throws a dice at the board.</summary>
[Message(14026, 559, Locks = true)]
public partial class CS_WebEventBingoCastDice : ActorPacket<CS_WebEventBingoCastDice>
{
    [Wire(1)] public bool isRandomDice;
    [Wire(2)] public int acquireIndex;
}
