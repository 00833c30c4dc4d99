namespace VYRShareLib;

/// <summary>Sender of a mail. Mail of the cash shop (<see cref="BM"/>) has a list of its own.</summary>
public enum eMailType
{
    None = 0,
    User = 1,
    System = 2,
    GM = 3,
    BM = 4,
}
