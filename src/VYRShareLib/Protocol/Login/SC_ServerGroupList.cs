namespace VYRShareLib;

/// <summary>The current state of the server groups.</summary>
[Message(1016, 370)]
public partial class SC_ServerGroupList : IPacket
{
    [Wire(1)] public List<ServerGroupInfo> serverGroupList = [];
}
