namespace VYRShareLib;

/// <summary>The outline of an emblem.</summary>
public enum eEmblemLayerType
{
    None = 0,
    Round = 1,
    Diamond = 2,
}
