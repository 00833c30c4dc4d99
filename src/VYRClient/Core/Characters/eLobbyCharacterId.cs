namespace VYRClient;

/// <summary>The races of player characters. Each race has one class: warrior, assassin, archer or sorcerer.</summary>
public enum eLobbyCharacterId : byte
{
    None = 0,
    Rivaduve = 1,
    Zeruv = 2,
    Human = 3,
    Enn = 4,
    Last = 4,
}
