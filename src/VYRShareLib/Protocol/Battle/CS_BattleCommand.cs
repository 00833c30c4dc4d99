namespace VYRShareLib;

/// <summary>What the player wants to do in battle.</summary>
[Message(5000, 140)]
public partial class CS_BattleCommand : ActorPacket<CS_BattleCommand>
{
    [Wire(1)] public UserCommand command = new();
}
