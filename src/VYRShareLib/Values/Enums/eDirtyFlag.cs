namespace VYRShareLib;

/// <summary>Changed values of a character. Some flags include another one, such as <see cref="Level"/> with <see cref="HP"/>.</summary>
[Flags]
public enum eDirtyFlag
{
    None = 0,
    HP = 0x1,
    MoveSpeed = 0x2,
    AttackSpeed = 0x4,
    Level = 0x8 | HP,
    Chao = 0x10,
    Purple = 0x20,
    Equip = 0x40,
    State = 0x80,
    StatusEffect = 0x100,
    MaxHP = 0x200 | HP,
    GuildEmblem = 0x400 | Equip,
    Guild = 0x800 | Equip,
    Party = 0x1000 | Equip,
    ManorTitle = 0x2000 | Equip,
    RideId = 0x4000,
    EquipView = 0x8000,
    CharacterAwaken = 0x10000,
}
