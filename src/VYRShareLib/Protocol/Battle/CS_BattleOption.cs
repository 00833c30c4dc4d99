namespace VYRShareLib;

/// <summary>Chooses who is attacked by accident.</summary>
[Message(5008, 148)]
public partial class CS_BattleOption : ActorPacket<CS_BattleOption>
{
    [Wire(1)] public ePKOption pkOption;
}
