namespace VYRClient;

/// <summary>
/// Runs when a request to the publisher's platform ends. Error code 0 means success. After a login, the message is the account's
/// serial number.
/// </summary>
public delegate void PlatformRequestCallback(int errorCode, string msg);
