namespace VYRShareLib;

/// <summary>What a marker on a map stands for.</summary>
public enum eMapUIDataType
{
    position = 1, // a character
    customPosition = 5, // a place to travel to
}
