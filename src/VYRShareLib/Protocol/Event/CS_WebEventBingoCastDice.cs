namespace VYRShareLib;

/// <summary>Requests a throw of the bingo dice, which picks a random or a chosen cell of the board.</summary>
[Message(14026, 559, Locks = true)]
public partial class CS_WebEventBingoCastDice : ActorPacket<CS_WebEventBingoCastDice>
{
    [Wire(1)] public bool isRandomDice;
    [Wire(2)] public int acquireIndex; // the chosen cell, from 0
}
