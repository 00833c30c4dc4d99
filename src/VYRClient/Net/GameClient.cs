namespace VYRClient;

/// <summary>Not used. The game connects with <see cref="EngineNetClient"/>.</summary>
public class GameClient : NetClient
{
    public static GameClient Instance => field ??= new GameClient();
}
