namespace VYRShareLib;

/// <summary>Whether the special movement is allowed.</summary>
[Message(4101, 625)]
public partial class SC_Zone_Move : IPacket
{
    [Wire(1)] public eCommonResult result;
}
