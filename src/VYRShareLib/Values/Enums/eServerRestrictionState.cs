namespace VYRShareLib;

/// <summary>Whether new characters may be created on a server group.</summary>
[WireEnum(705)]
public enum eServerRestrictionState
{
    None = 0,
    CreateCharacterRestriction = 1,
    FullyCreateCharacterRestriction = 2,
}
