namespace VYRClient;

/// <summary>Runs when a request to the publisher's platform ends.</summary>
/// <param name="errorCode">0 for success</param>
/// <param name="msg">the account's serial number, or the authentication status of the second password</param>
public delegate void PlatformRequestCallback(int errorCode, string msg);
