namespace VYRShareLib;

/// <summary>The type of a shader's property. Effects can drive the first four.</summary>
public enum ePropertyDataType
{
    INT = 0,
    FLOAT = 1,
    COLOR = 2,
    VECTOR = 3,
    MATRIX = 4,
    BUFFER = 5,
    TEXTURE = 6,
    __MAX__ = 7,
}
