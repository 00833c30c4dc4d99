namespace VYRShareLib;

/// <summary>The server groups as they are now.</summary>
[Message(1016, 370)]
public partial class SC_ServerGroupList : IPacket
{
    [Wire(1)] public List<ServerGroupInfo> serverGroupList = [];
}
