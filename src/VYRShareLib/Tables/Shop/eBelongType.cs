namespace VYRShareLib;

/// <summary>Whether a value belongs to the account or the character.</summary>
public enum eBelongType
{
    Account = 0,
    Character = 1,
}
