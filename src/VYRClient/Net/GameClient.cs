namespace VYRClient;

/// <summary>A network client without message handlers, for tools that only need a connection.</summary>
public class GameClient : NetClient
{
    public static GameClient Instance => field ??= new GameClient();
}
