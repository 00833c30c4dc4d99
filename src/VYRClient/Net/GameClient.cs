namespace VYRClient;

/// <summary>A bare client for tools that only need a connection.</summary>
public class GameClient : NetClient
{
    public static GameClient Instance => field ??= new GameClient();
}
