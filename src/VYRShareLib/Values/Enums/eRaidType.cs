namespace VYRShareLib;

/// <summary>Whether a raid is for one player or for a party.</summary>
public enum eRaidType
{
    Solo = 1,
    Party = 2,
}
