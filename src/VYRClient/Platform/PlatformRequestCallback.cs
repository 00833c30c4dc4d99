namespace VYRClient;

/// <summary>Ends a request to the publisher's platform. 0 is success; the message of a login is the account's serial number.</summary>
public delegate void PlatformRequestCallback(int errorCode, string msg);
