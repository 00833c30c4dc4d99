namespace VYRShareLib;

/// <summary>Whom something belongs to.</summary>
public enum eBelongType
{
    Account = 0,
    Character = 1,
}
