namespace VYRShareLib;

/// <summary>A command to the client program, such as a restart.</summary>
[Message(2502, 523)]
public partial class SC_ControlMessage : IPacket
{
    /// <summary>Restarts the client. There are no other codes.</summary>
    public const ushort Restart = 0xFFFF;

    [Wire(1)] public ushort controlCode { get; set; }
}
