namespace VYRShareLib;

/// <summary>Who killed whom: the player the target, or the other way round.</summary>
public enum eRecordType
{
    None = 0,
    Kill = 1,
    Death = 2,
    Help = 3,
}
