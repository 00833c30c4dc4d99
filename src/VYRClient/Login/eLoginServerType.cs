namespace VYRClient;

/// <summary>The login servers that a login can go to. All but the standard one are developers'.</summary>
public enum eLoginServerType
{
    CustomAdress = 0,
    StandardServer = 1,
    Sub1 = 2,
    Sub2 = 3,
    Sub3 = 4,
}
