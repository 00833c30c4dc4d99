namespace VYRShareLib;

/// <summary>Requests a new PK option, which decides whether attacks spare the player's guild.</summary>
[Message(5008, 148)]
public partial class CS_BattleOption : ActorPacket<CS_BattleOption>
{
    [Wire(1)] public ePKOption pkOption;
}
