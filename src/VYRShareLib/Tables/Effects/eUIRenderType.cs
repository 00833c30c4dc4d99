namespace VYRShareLib;

/// <summary>Whether an effect is drawn in front of its widget or behind it.</summary>
public enum eUIRenderType
{
    FRONT = 0,
    BACK = 1,
}
