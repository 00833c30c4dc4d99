namespace VYRShareLib;

/// <summary>Destination of a dropped item.</summary>
public enum eItemDropType : byte
{
    Backpack = 0,
    Ground = 1,
    PKLog = 2,
    ToAttacker = 3,
}
