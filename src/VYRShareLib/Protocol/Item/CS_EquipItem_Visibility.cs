namespace VYRShareLib;

/// <summary>Requests to show or hide the character's helmet and costume.</summary>
[Message(3048, 330)]
public partial class CS_EquipItem_Visibility : ActorPacket<CS_EquipItem_Visibility>
{
    [Wire(1)] public short equipVisibility; // eEquipVisibilityFlag bits
}
