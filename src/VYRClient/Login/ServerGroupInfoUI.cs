using VYRShareLib;

namespace VYRClient;

/// <summary>Records whether a server group has a card, while the cards of the server list are created.</summary>
class ServerGroupInfoUI(ServerGroupInfo data)
{
    public readonly ServerGroupInfo _data = data;

    /// <summary>Whether the server list already contains a card for this server group.</summary>
    public bool _drawEnd;
}
