namespace VYRShareLib;

/// <summary>A player's option for PK. <see cref="Guild"/> spares members of the own and allied guilds.</summary>
[WireEnum(654)]
public enum ePKOption : byte
{
    None = 0,
    Guild = 1,
}
