namespace VYRShareLib;

/// <summary>Who may enter a raid.</summary>
public enum eRaidType
{
    Solo = 1,
    Party = 2,
}
