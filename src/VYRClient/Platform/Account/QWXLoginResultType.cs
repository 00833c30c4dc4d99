namespace VYRClient;

/// <summary>What a login did to the account.</summary>
public enum QWXLoginResultType
{
    Login = 0,
    Link = 1,
    Change = 2,
}
