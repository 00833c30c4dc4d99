namespace VYRClient;

public enum eTimerDirection
{
    /// <summary>Shows the time that is left.</summary>
    Forward,

    /// <summary>Shows the time that has passed.</summary>
    Backward,
}
