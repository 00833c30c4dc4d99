using VYRShareLib;

namespace VYRClient;

/// <summary>Tracks whether a server group already has its card in the server list.</summary>
class ServerGroupInfoUI(ServerGroupInfo data)
{
    public readonly ServerGroupInfo _data = data;

    /// <summary>Whether the server list already contains a card for this server group.</summary>
    public bool _drawEnd;
}
