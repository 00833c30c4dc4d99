using VYRShareLib;

namespace VYRClient;

/// <summary>A server group, and whether the server list already has its card.</summary>
class ServerGroupInfoUI(ServerGroupInfo data)
{
    public readonly ServerGroupInfo _data = data;

    /// <summary>Whether the server list already contains a card for this server group.</summary>
    public bool _drawEnd;
}
