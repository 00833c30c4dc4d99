namespace VYRClient;

/// <summary>What a login has done: signed in, linked an account, or changed to another account.</summary>
public enum QWXLoginResultType
{
    Login = 0,
    Link = 1,
    Change = 2,
}
