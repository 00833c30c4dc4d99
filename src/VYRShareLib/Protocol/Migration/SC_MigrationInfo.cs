namespace VYRShareLib;

/// <summary>The server groups that the character can move to, and the conditions that it does not meet.</summary>
[Message(13301, 395)]
public partial class SC_MigrationInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int myServerGroupId;
    [Wire(3)] public List<MigrationServerInfo> serverInfoList = [];
    [Wire(4)] public HashSet<eMigrationCondition> disableConditionList = [];
}
