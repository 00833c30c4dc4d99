namespace VYRClient;

public enum eTimerDirection
{
    /// <summary>Counts down, despite its name: shows the time that is left.</summary>
    Forward,

    /// <summary>Counts up, despite its name: shows the time that has passed.</summary>
    Backward,
}
