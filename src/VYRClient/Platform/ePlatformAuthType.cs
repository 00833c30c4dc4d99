namespace VYRClient;

/// <summary>How the player signed in to the publisher's platform.</summary>
public enum ePlatformAuthType
{
    none = 0,
    facebook = 101,
    google = 103,
    apple = 110,
    guest = 9999,
}
