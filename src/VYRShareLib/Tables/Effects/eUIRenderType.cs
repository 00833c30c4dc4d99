namespace VYRShareLib;

/// <summary>Where an effect is drawn that plays on a widget.</summary>
public enum eUIRenderType
{
    FRONT = 0,
    BACK = 1,
}
