namespace VYRShareLib;

/// <summary>A notice to the player, named by its code.</summary>
[Message(2500, 521)]
public partial class SC_SystemMessage : IPacket
{
    [Wire(1)] public eCommonResult resultCode { get; set; }
}
