namespace VYRShareLib;

/// <summary>The equipment parts that are visible on a character.</summary>
[Flags]
public enum eEquipVisibilityFlag : short
{
    None = 0,
    Helm = 1,
    Costume = 2,
}
