namespace LocalServer;

/// <summary>How a bot answers requests and invitations.</summary>
public enum BotAttitude
{
    Willing,
    Refusing,
    Silent,
}
