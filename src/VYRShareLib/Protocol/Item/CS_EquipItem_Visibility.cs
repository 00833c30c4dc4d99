namespace VYRShareLib;

/// <summary>Shows or hides helmet and costume.</summary>
[Message(3048, 330)]
public partial class CS_EquipItem_Visibility : ActorPacket<CS_EquipItem_Visibility>
{
    [Wire(1)] public short equipVisibility; // eEquipVisibilityFlag bits
}
