namespace LocalServer;

/// <summary>How a resident answers requests and invitations.</summary>
public enum Temper
{
    Willing,
    Refusing,
    Silent,
}
