namespace VYRClient;

/// <summary>Effect of a login on the account.</summary>
public enum QWXLoginResultType
{
    Login = 0,
    Link = 1,
    Change = 2,
}
