namespace VYRClient;

/// <summary>Login servers. All except StandardServer are for developers.</summary>
public enum eLoginServerType
{
    CustomAdress = 0,
    StandardServer = 1,
    Sub1 = 2,
    Sub2 = 3,
    Sub3 = 4,
}
