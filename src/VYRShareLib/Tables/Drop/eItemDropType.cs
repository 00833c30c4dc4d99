namespace VYRShareLib;

/// <summary>Where a dropped item goes.</summary>
public enum eItemDropType : byte
{
    Backpack = 0,
    Ground = 1,
    PKLog = 2,
    ToAttacker = 3,
}
