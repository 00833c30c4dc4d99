using VYRShareLib;

namespace VYRClient;

/// <summary>A server group while the list of servers is built.</summary>
class ServerGroupInfoUI(ServerGroupInfo data)
{
    public readonly ServerGroupInfo _data = data;

    /// <summary>Whether the group has a card.</summary>
    public bool _drawEnd;
}
