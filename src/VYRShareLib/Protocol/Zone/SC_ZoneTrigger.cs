namespace VYRShareLib;

/// <summary>Whether the trigger fired.</summary>
[Message(4013, 520)]
public partial class SC_ZoneTrigger : IPacket
{
    [Wire(1)] public eCommonResult result;
}
