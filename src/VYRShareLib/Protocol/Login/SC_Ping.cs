namespace VYRShareLib;

[Message(1003, 379)]
public partial class SC_Ping : IPacket
{
    [Wire(1)] public long sendTime; // copied from the ping
}
