namespace VYRClient;

/// <summary>Knows where the login server is.</summary>
public class LoginServerConnecter
{
    /// <summary>Where the login server of this machine listens.</summary>
    public static int LocalPort { get; set; } = 30001;

    public static LoginServerConnecter MakeConnecter(object? idInput) => new();

    public virtual string GetStandardIP() => "127.0.0.1";

    public virtual int GetPort() => LocalPort;
}
