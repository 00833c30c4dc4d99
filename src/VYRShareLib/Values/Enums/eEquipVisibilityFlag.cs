namespace VYRShareLib;

/// <summary>The parts of the equipment that show on a character.</summary>
[Flags]
public enum eEquipVisibilityFlag : short
{
    None = 0,
    Helm = 1,
    Costume = 2,
}
