namespace VYRClient;

/// <summary>Knows where the login server is.</summary>
public class LoginServerConnecter
{
    public static LoginServerConnecter MakeConnecter(object? idInput) => new();

    public virtual string GetStandardIP() => "127.0.0.1";

    public virtual int GetPort() => 30001;
}
