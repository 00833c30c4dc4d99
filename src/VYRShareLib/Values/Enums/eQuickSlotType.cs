namespace VYRShareLib;

/// <summary>Content of a quick slot.</summary>
[WireEnum(693)]
public enum eQuickSlotType
{
    None = 0,
    Item = 1,
    Skill = 2,
}
