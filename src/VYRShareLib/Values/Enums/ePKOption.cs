namespace VYRShareLib;

/// <summary>Whom a player chooses to fight.</summary>
[WireEnum(654)]
public enum ePKOption : byte
{
    None = 0,
    Guild = 1,
}
