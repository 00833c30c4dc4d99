namespace VYRClient;

/// <summary>A network client without message handlers.</summary>
public class GameClient : NetClient
{
    public static GameClient Instance => field ??= new GameClient();
}
