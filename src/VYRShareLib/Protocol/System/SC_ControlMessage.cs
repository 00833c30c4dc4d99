namespace VYRShareLib;

/// <summary>An order to the client itself.</summary>
[Message(2502, 523)]
public partial class SC_ControlMessage : IPacket
{
    /// <summary>The one code that there is: start over.</summary>
    public const ushort Restart = 0xFFFF;

    [Wire(1)] public ushort controlCode { get; set; }
}
