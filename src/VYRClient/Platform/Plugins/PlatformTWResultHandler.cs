/*
 * Keeps the sign-in flags and last result as plain properties, and reduces the flags to one
 * numeric code.
 */
namespace VYRClient;

/// <summary>The last result of the Taiwanese edition's account platform. Not used in this edition.</summary>
public sealed class PlatformTWResultHandler
{
    const int ServiceId = 1000, FacebookAndGoogle = 200, Facebook = 101, Google = 103, Email = 201, Guest = 9999, Member = 202;

    public bool _requestRunning { get; set; }
    public int _errorCode { get; set; }
    public string _msg { get; set; } = "";
    public string _errMsg { get; set; } = "";
    public bool _isAuthFacebook { get; set; }
    public bool _isAuthGoogle { get; set; }
    public bool _isAuthEmail { get; set; }
    public bool _isGuest { get; set; } = true;

    [PublicAPI] public int GetServiceID(string productType) => ServiceId;

    [PublicAPI]
    public int GetPlatformAuthType()
    {
        // Tests Facebook first because 200 needs both it and Google. Email counts only without
        // those two, and the guest flag only when all three are false, so a new object returns
        // 9999.
        if (_isAuthFacebook)
            return _isAuthGoogle ? FacebookAndGoogle : Facebook;
        if (_isAuthGoogle)
            return Google;
        if (_isAuthEmail)
            return Email;
        return _isGuest ? Guest : Member;
    }

    [PublicAPI] public void PrintLog(string msg) { }
    [PublicAPI] public void OnResultFromNative(string json) { }
}
