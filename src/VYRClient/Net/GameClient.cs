namespace VYRClient;

/// <summary>A bare client for tools that only need a connection.</summary>
public class GameClient : NetClient
{
    static GameClient? instance;

    public static GameClient Instance => instance ??= new GameClient();
}
