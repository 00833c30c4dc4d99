namespace VYRShareLib;

/// <summary>Requests a battle action, such as an attack or a skill.</summary>
[Message(5000, 140)]
public partial class CS_BattleCommand : ActorPacket<CS_BattleCommand>
{
    [Wire(1)] public UserCommand command = new();
}
