namespace VYRShareLib;

/// <summary>Whether the character name is free on the other server group.</summary>
[Message(13305, 399)]
public partial class SC_MigrationNameCheck : IPacket
{
    [Wire(1)] public eCommonResult result;
}
