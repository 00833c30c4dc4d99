namespace VYRShareLib;

/// <summary>Whether the name is free.</summary>
[Message(13305, 399)]
public partial class SC_MigrationNameCheck : IPacket
{
    [Wire(1)] public eCommonResult result;
}
