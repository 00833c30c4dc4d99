namespace VYRShareLib;

/// <summary>Whether the player killed the target, or was killed by it.</summary>
public enum eRecordType
{
    None = 0,
    Kill = 1,
    Death = 2,
    Help = 3,
}
