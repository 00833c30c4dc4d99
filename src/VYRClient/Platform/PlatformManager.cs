namespace VYRClient;

/// <summary>The publisher's account platform. Without one a login id is all there is.</summary>
public partial class PlatformManager : SingletonComponentDontDestroyEx<PlatformManager>
{
    const int GuestAuthType = 9999;
    const int DefaultServiceID = 1291;

    public bool IsDummyPlatform() => true;
    public bool IsGuestAccount() => GetPlatformAuthType() == GuestAuthType;

    public int GetPlatformAuthType() =>
        GameManager.UserLoginID.EndsWith("_GUEST", StringComparison.OrdinalIgnoreCase) ? GuestAuthType : 0;

    public int GetServiceID(string productType) => DefaultServiceID;
    public string GetUserID_SN() => GameManager.UserLoginID;
    public string GetUserID_Code() => GameManager.UserLoginID;
    public string GetSessionToken() => "";
    public string GetCountry() => "kr_dummy";
}
