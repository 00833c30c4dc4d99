namespace VYRShareLib;

/// <summary>Kind of a marker on a map.</summary>
public enum eMapUIDataType
{
    position = 1, // a character
    customPosition = 5, // a teleport destination
}
